import type { ManufactureOrderGoods } from '@/stock_common_plugin/feature/manufacture/model/manufacture_order_goods';
import { ManufactureShotCutCreateEffect } from '@/stock_common_plugin/feature/manufacture/widget/shot_cut/manufacture_shot_cut_create_effect';
import { text } from '@/toolkit/model';
import { actionTypes, pageState, payload } from '@/toolkit/page_store';

export class ManufactureShotCutCreateState extends pageState('ManufactureShotCutCreatePage', {
  /** The barcode of the goods. */
  skuNo: text,
}) {
  /** Begun when the page opens, so that a second try sends the same. */
  readonly orderDetail = ManufactureShotCutCreateEffect.newOrder();
  product: ManufactureOrderGoods | null = null;
  remark = '';
}

export const ManufactureCreateAction = actionTypes('ManufactureCreateAction', {
  update: payload<Partial<Pick<ManufactureShotCutCreateState, 'product' | 'remark'>>>(),
  /** Changes the product that is made. */
  updateProduct: payload<(now: ManufactureOrderGoods) => void>(),
  confirm: payload(),
  close: payload(),
});
