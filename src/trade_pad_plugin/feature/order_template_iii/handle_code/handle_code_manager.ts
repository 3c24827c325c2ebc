import type { OrderOperations } from '@/trade_common_plugin/feature/order/widget/detail_iii/order_detail_page';
import { historyAddress, seeTel } from '../../order_template/handle_code/contact_operations';
import { orderCancel } from './order_cancel';
import { warehouserInfos } from './warehouse_info_dialog';

/** What the app does itself for sale orders; the host does all else. */
export const HandleCodeManager: OrderOperations = {
  see_tel: seeTel,
  history_address: historyAddress,
  cancel: orderCancel,
  warehouse_infos: warehouserInfos,
};
