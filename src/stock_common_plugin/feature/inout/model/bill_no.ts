import { eitherKeys, model, text } from '@/toolkit/model';

const CreatedOrder = model('CreatedOrder', eitherKeys({ biz_bill_no: text }));

/** The number of an order that the server has just made, if its answer names it. It may also answer with nothing. */
export const readBillNo = (result: unknown): string | null => CreatedOrder.fromJson(result ?? {}).biz_bill_no;
