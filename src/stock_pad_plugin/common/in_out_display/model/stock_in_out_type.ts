import { callServer } from '@/qel_net_plugin';
import { bool, int, model, shownListOf, text } from '@/toolkit/model';

/** A kind of orders out of stock; some have reasons of the shop's own. */
export class StockInOutType extends model('StockInOutType', {
  hasCustomType: bool,
  name: text,
  businessDetailType: int,
}) {}

export const StockInOutTypeService = {
  stockOutInTypeQuery: () =>
    callServer(
      'korvex.retail.stock.biz.api.service.custom.type.custom.biztype//1.0.0/query',
      { biz_order_type: '4' },
      (result) => shownListOf(() => StockInOutType).read(result, 'types'),
    ),
};
