import { type Id, idsOf, type Params } from '../shop';
import { goods, nameOf } from './goods';
import { timeOf } from './texts';

interface Named {
  billNo: string;
  lines: readonly { skuId: Id }[];
}

/** Whether an order is the one that was searched for, by its number or one of its goods. */
export const isNamed = ({ billNo, lines }: Named, word: string) =>
  billNo.includes(word) ||
  lines.some(({ skuId }) => {
    const good = goods.get(skuId);
    return nameOf(good).includes(word) || good.barcode === word || good.skuNo === word;
  });

/** Whether something happened in the period that a list asks for. */
export const isBetween = (at: number, { start_time, end_time }: Params) =>
  at >= (timeOf(start_time) ?? 0) && at <= (timeOf(end_time) ?? Number.POSITIVE_INFINITY);

export const among = (list: unknown, value: number) => {
  const wanted = idsOf(list).map(Number);
  return wanted.length === 0 || wanted.includes(value);
};
