import { KQLoading, KQToast } from '@/qelkitplugins_ui';
import type { Anchor } from '@/toolkit/page_container';
import type { KQTradeListDataModel } from '../order/model/list/kq_trade_list_data_model';
import { OrderCommonService, type PrivacyInfo } from '../order/service/order_common_service';

/** The buyer's data; null when the clerk has left, or has been told that there are none. */
export const decrypt = (
  anchor: Anchor,
  encryptStr: string,
  failure = '解密失败，请重新操作',
): Promise<PrivacyInfo | null> =>
  KQLoading.reading(anchor, () => OrderCommonService.queryDecryptBackInfoAPI(encryptStr)).catch(() => {
    KQToast.show(anchor, failure);
    return null;
  });

/** The order of a list with its address in clear, and nothing left to open. */
export function withAddress(order: KQTradeListDataModel, { orderAddressInfo }: PrivacyInfo) {
  const shown = order.copy();
  shown.encryptStr = null;
  if (shown.orderAddressInfo) shown.orderAddressInfo.deliveryStreet = orderAddressInfo.deliveryStreet;
  return shown;
}
