import { any, int, model, snakeKeys, text } from '@/toolkit/model';

/** What a list of orders is searched by; what is absent doesn't restrict it. */
export class KQTradeListRequestModel extends model(
  'KQTradeListRequestModel',
  snakeKeys({
    pageNo: int.or(1),
    pageSize: int.or(20),
    searchField: text,
    startTime: any,
    endTime: any,
    saleWay: any,
    orderState: any,
    buyWay: any,
    expressType: any,
  }),
) {}
