/*
 * Starts a new purchase-in order once the permission for purchase prices has been asked for.
 */
import { KQLoading, KQToast } from '@/qelkitplugins_ui';
import { StockDataPermissionUtils } from '@/stock_common_plugin/common/utils/stock_data_permission_utils';
import type { Anchor } from '@/toolkit/page_container';
import { beginOrder } from '../../common/widget/stock_receipt/create/begin_order';
import { PurchaseInConvert } from './purchase_in_convert';

/** Only who may see what goods cost can buy some. */
export async function createPurchaseIn(anchor: Anchor) {
  const { updatePurchasePriceDataPermission } = StockDataPermissionUtils;
  const isAllowed = await KQLoading.reading(anchor, updatePurchasePriceDataPermission);
  // The toast needs an explicit false: when the reading brings no answer, neither branch runs, and
  // the clerk isn't told that he lacks a permission.
  if (isAllowed) await beginOrder(anchor, PurchaseInConvert, '//stock/purchase_in_order_edit');
  else if (isAllowed === false) KQToast.show(anchor, '缺少采购价数据权限，请联系管理员开通');
}
