import { codeOf, eitherKeys, int, model, snakeKeys, text } from '@/toolkit/model';
import { StockOrderBizType } from '../../../common/definition/business_order_enum';
import { orderHeaderFields } from '../../inout/model/stock_in_out_order_detail_model';

/** The header of what was received for a sale's return. */
export class StockInoutOrderDetailModel extends model(
  'StockInoutOrderDetailModel',
  eitherKeys(
    snakeKeys({
      ...orderHeaderFields,
      totalWithoutTaxAmountStr: text,
      returnOrderType: int,
      orderBizType: codeOf(StockOrderBizType, StockOrderBizType.unknown),
      statusStr: text,
      status: int,
    }),
  ),
) {}
