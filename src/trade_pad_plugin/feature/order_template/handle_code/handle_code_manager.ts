import type { OrderOperations } from '@/trade_common_plugin/feature/order/widget/detail_iii/order_detail_page';
import { historyAddress, seeTel } from './contact_operations';
import { itemProcess } from './item_process';

/** What the app does itself for orders that are sent, and on small devices; the host does all else. */
export const HandleCodeManager: OrderOperations = {
  see_tel: seeTel,
  history_address: historyAddress,
  process_manufacture_begin: itemProcess,
  process_manufacture_done: itemProcess,
  process_allot_begin: itemProcess,
  process_allot_out: itemProcess,
  process_allot_in: itemProcess,
};
