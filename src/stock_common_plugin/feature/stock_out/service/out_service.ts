import type { Sender } from '@/common_plugin/service/open_requests';
import { type Id, text } from '@/toolkit/model';
import { postOrder } from '../../../common/service/post_order';

/** One line of what a transfer sends, or one lot or serial number of it. */
export interface StockOutGoods {
  sku_id: Id;
  /** The unit that the line was ordered in, and how much is sent in that. */
  order_unit: string | null;
  order_unit_actual_out_num_str: string | null;
  unit: string | null;
  stock_out_num_str: string | null;
  lot_code: string | null;
  serial_no: string | null;
}

/** The goods that leave for another store. */
export interface StockOutRequest extends Sender {
  from_lpn_id: Id | null;
  to_lpn_id: Id | null;
  warehouse_id: Id | null;
  order_type: number;
  /** The transfer order. */
  source_order_no: string | null;
  /** The day of sending. */
  sending_goods_time: string | null;
  items: StockOutGoods[];
  attachment_photos?: string[] | null;
  logistics_company_id?: Id | string | null;
  logistics_company_name?: string | null;
  logistics_order_no?: string | null;
  logistics_type?: number | null;
  remark?: string | null;
}

export const StockOutService = {
  /** Sends the goods of a transfer, and gives the server's answer for the new order. */
  createSyncSendOrder: ({ openRequests, ...request }: StockOutRequest) =>
    postOrder(
      'korvex.retail.stock.sending.create.sync/1.1.0',
      request,
      (result) => text.required.read(result, 'send order'),
      { openRequests },
    ),
};
