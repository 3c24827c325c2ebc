import type { CustomType } from '@/stock_common_plugin/feature/inout/model/custom_type';
import type { Goods } from '@/stock_common_plugin/feature/product/model/goods';
import { text } from '@/toolkit/model';
import { actionTypes, copyWith, pageState, payload, reducerTable } from '@/toolkit/page_store';

export class StockLossShotCutCreateState extends pageState('StockLossShotCutCreatePage', {
  /** The barcode of the goods. */
  skuNo: text,
}) {
  goods: Goods | null = null;
  reasons: readonly CustomType[] = [];
  reason: CustomType | null = null;
  /** Whether a manager reviews losses; null as long as the shop's settings are not known. */
  lossOutCheck: boolean | null = null;
  /** In units. */
  amount = '0';
}

export const StockLossShotcutAction = actionTypes('StockLossShotcutAction', {
  update: payload<Partial<StockLossShotCutCreateState>>(),
  confirm: payload(),
});

export const lossShotCutReducers = reducerTable<StockLossShotCutCreateState>().on(
  StockLossShotcutAction.update,
  (state, changes) => copyWith(state, changes),
);

/** Why this goods cannot be written off here, or null. */
export function problemOf(goods: Goods | null): string | null {
  if (!goods) return null;
  if (goods.isSerialItem) return '唯一码商品暂不支持快捷操作';
  if (goods.isLotCodeItem) return '批号商品暂不支持快捷操作';
  return goods.unavailableTag || (goods.skuLock ? '该商品盘点中，无法报损' : null);
}
