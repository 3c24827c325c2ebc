import { callServer } from '@/qel_net_plugin';
import { bool, type Id, int, listOf, model, text } from '@/toolkit/model';

/** A lot that goods of an order can be taken from. Quantities are whole units. */
export class LotCodeItem extends model('LotCodeItem', {
  lotCode: text.or('').key('lot_code'),
  stockNum: int.or(0).key('num'),
  isSelected: bool.or(false).key('is_selected'),
  /** How many are taken from it. */
  checkedNum: int.or(0).key('checked_num'),
}) {}

interface OrderLine {
  goodsId: Id;
  skuId: Id;
  orderNo: string;
  itemId: string;
  lpnId: Id;
}

export const LotCodeListService = {
  queryLotCodeList: ({ goodsId, skuId, orderNo, itemId, lpnId }: OrderLine) =>
    callServer(
      'korvex.retail.trade.lot.query.inventory/1.0.1',
      { item_id: goodsId, sku_id: skuId, order_no: orderNo, order_item_id: itemId, order_lpn_id: lpnId },
      (result) =>
        listOf(() => LotCodeItem)
          .or([])
          .read(result, 'lots'),
    ),
};
