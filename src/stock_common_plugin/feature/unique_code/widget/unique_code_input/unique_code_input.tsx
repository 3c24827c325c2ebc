import { showModalPush } from '@/common_plugin/widget/ui_kits/modal_push_route';
import { showModalPopup } from '@/qelkitplugins_ui';
import type { Anchor } from '@/toolkit/page_container';
import { PageView } from '@/toolkit/page_store';
import { UniqueCodePage } from './unique_code_input_page';
import type { UniqueCodeEntry } from './unique_code_input_state';

const view = (entry: UniqueCodeEntry) => () => <PageView page={UniqueCodePage} args={{ entry }} />;

/**
 * Lets a clerk type or scan the serial numbers of an order line; null when he leaves them as they are.
 *
 *     const serialNos = await UniqueCodeInputPage.showModalPopup(cell, { skuId, serialNos, allSerialNos });
 *     if (serialNos) row.change((now) => copyWith(now, { serialNos }));
 */
export const UniqueCodeInputPage = {
  /** In a panel as large as the element that asks. */
  showModalPush: (anchor: Anchor, entry: UniqueCodeEntry, options?: Parameters<typeof showModalPush>[2]) =>
    showModalPush<string[]>(anchor, view(entry), options),

  /** In a box in the middle of the screen. */
  showModalPopup: (anchor: Anchor, entry: UniqueCodeEntry) => showModalPopup<string[]>(anchor, view(entry)),
};
