import { showModalPopup } from '@/qelkitplugins_ui';
import type { Anchor } from '@/toolkit/page_container';
import { PageView } from '@/toolkit/page_store';
import { UniqueCodePage } from './unique_code_input_page';
import type { UniqueCodeEntry } from './unique_code_input_state';

export const UniqueCodeInputPage = {
  /**
   * Lets a clerk type or scan the serial numbers of an order line; null when he leaves them as they are.
   *
   *     const serialNos = await UniqueCodeInputPage.showModalPopup(cell, { skuId, serialNos, allSerialNos });
   *     if (serialNos) row.change((now) => copyWith(now, { serialNos }));
   */
  showModalPopup: (anchor: Anchor, entry: UniqueCodeEntry) =>
    showModalPopup<string[]>(anchor, () => <PageView page={UniqueCodePage} args={{ entry }} />, {
      dismissible: 'back',
    }),
};
