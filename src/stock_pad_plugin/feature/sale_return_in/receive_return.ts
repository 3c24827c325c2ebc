/*
 * Takes a return from the list to the editor. Reasons to refuse come first, then the question
 * whether a receipt has been begun: if so it is opened, otherwise a new one is created. Each
 * waiting step can come back empty, and then nothing more happens.
 */
import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import { KQLoading, KQToast } from '@/qelkitplugins_ui';
import { StockPermUtils } from '@/stock_common_plugin/common/utils/stock_perm_utils';
import { StockServiceImpl } from '@/stock_common_plugin/feature/product/service/stock_service';
import type { SaleReturnInOrderDetailResult } from '@/stock_common_plugin/feature/sale_return_in/model/sale_return_in_search';
import { SaleReturnInService } from '@/stock_common_plugin/feature/sale_return_in/service/sale_return_in_service';
import { id } from '@/toolkit/model';
import { type Anchor, openPage } from '@/toolkit/page_container';
import { StockReceiptCreate } from '../../common/widget/stock_receipt/create';
import { SaleReturnInConvert } from './sale_return_in_convert';
import { basicInfoOf, basicInfoOfDraft, SALE_RETURN_IN_EDIT } from './sale_return_in_order';

const MAX_LINES = 500;

/** Whether a thing with a serial number is among the lines; those of a long return are not all there yet. */
async function hasSerialItem({ bizBillNo, items, itemsNum }: SaleReturnInOrderDetailResult) {
  if (items.some(({ isSerialItem }) => isSerialItem)) return true;
  // A missing count is taken as 0, so the items at hand pass for all of them. The full return is
  // only requested when the count says that there are more.
  if ((itemsNum ?? 0) <= items.length) return false;
  const all = await SaleReturnInService.requestNotifyOrderInfo(bizBillNo ?? '');
  return !!all?.returnOrderItems?.some(({ isSerialItem }) => isSerialItem);
}

/** Why a return cannot be received here; null when it can. */
async function refusalOf(order: SaleReturnInOrderDetailResult): Promise<string | null> {
  // Permission and size are checked before the serial numbers, which may need another request.
  if (!(await StockPermUtils.hasPermissionAndAbility('PERM_STOCK_IN_MANAGE_ADD'))) return '暂无权限';
  // Exactly 500 lines still pass.
  if ((order.itemsNum ?? order.items.length) > MAX_LINES)
    return '商品明细数量超过500条，请用电脑操作退货入库';
  return (await hasSerialItem(order)) ? '该单据包含唯一码商品，请用电脑操作退货入库' : null;
}

/** Begins to receive a return, or goes on with it. */
export async function receiveReturn(anchor: Anchor, order: SaleReturnInOrderDetailResult) {
  // The refusal is wrapped in an object, so that null for no refusal differs from an empty result
  // of the reading itself, which ends the action without a message.
  const checked = await KQLoading.reading(anchor, async () => ({ refusal: await refusalOf(order) }));
  if (!checked) return;
  if (checked.refusal) return KQToast.showError(anchor, checked.refusal);
  const { bizBillNo, toLpnInfo } = order;
  // The store of the order goes first; the account's own is read only where the order names none.
  const lpnId = order.lpnId ?? id.required.read(await RetailAccount.getLpnId(), 'the store');
  const draft = await KQLoading.reading(anchor, () =>
    StockServiceImpl.checkNotifyOrder(bizBillNo ?? '', lpnId),
  );
  if (!draft) return;
  // A number means that a receipt exists, and creating another would leave two for one return.
  const basicInfo = draft.bizBillNo
    ? basicInfoOfDraft(draft, lpnId)
    : await StockReceiptCreate.create(anchor, SaleReturnInConvert, {
        basicInfo: basicInfoOf({
          returnOrderNo: bizBillNo,
          warehouseId: String(toLpnInfo?.toLpnId ?? lpnId),
          warehouseName: toLpnInfo?.toLpnName ?? null,
        }),
      });
  if (basicInfo) await openPage(anchor, SALE_RETURN_IN_EDIT, { basicInfo });
}
