import { callServer } from '@/qel_net_plugin';
import { bool, int, listOf, model, number, text } from '@/toolkit/model';

/** A line of an order whose price can be changed. Amounts are texts of whole fen. */
export class GoodsItem extends model('GoodsItem', {
  itemId: text,
  price: text,
  /** In units: 1.3 of what is weighed. */
  num: number.or(0),
  discount: text,
  title: text,
  imgUrl: text,
}) {}

/** What of an order's price can be changed, in fen. */
export class ChangePriceWindow extends model('ChangePriceWindow', {
  postage: text,
  editPriceType: int,
  /** What was added to the whole order before; less than 0 when it was taken off. */
  changePrice: text,
  /** The goods before any change. */
  editOriginalItemsPrice: text,
  items: listOf(() => GoodsItem).or([]),
  /** What the buyer has to pay now. */
  realPrice: text,
}) {}

export interface ModifiedPriceDetail {
  orderItemId: string;
  deltaModifiedPrice: number | null;
}

/** Changes count from the original price, and replace those of before. */
export interface ChangePriceRequest {
  order_no: string;
  /** Of the whole order. */
  delta_modified_price?: number;
  delta_modified_price_detail_json?: ModifiedPriceDetail[];
  /** Null where nobody knows it: the postage then stays. */
  modified_postage: string | null;
}

export const ChangePriceService = {
  queryChangePriceWindow: (order_no: string) =>
    callServer('korvex.retail.trade.seller.order.changepricewindow/1.0.0', { order_no }, (result) =>
      ChangePriceWindow.fromJson(result),
    ),

  /** False when the server has left the price as it was. */
  queryChangePrice: (request: ChangePriceRequest) =>
    callServer('korvex.retail.trade.seller.order.changeprice/1.0.0', { ...request }, (result) =>
      bool.required.read(result, 'changed'),
    ),
};
