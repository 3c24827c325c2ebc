import { setting } from '../../host/settings';
import { currentStore } from '../organisation/stores';
import { keptToday, type Params, refuse } from '../shop';
import { type Good, goods, nameOf } from '../stock/goods';
import { stockOf } from '../stock/stock_of';
import { amountOf } from '../stock/texts';
import { setStock } from './set_stock';

const column = (name: string, title: string) => setting({ name, title, domain: '可售库存', initial: false });

/** Which kinds of stock the shop tells apart. Goods have no planned or outside stock where it doesn't. */
export const stockColumns = {
  spot: column('spotStock', '区分现货库存'),
  plan: column('planStock', '区分计划库存'),
  outer: column('outerStock', '区分店外供货库存'),
};

/** By the beginnings of their names, in units. */
const amountsOf = (units: Record<string, number>) =>
  Object.fromEntries(
    Object.entries(units).flatMap(([name, amount]) =>
      goods.rows.filter((good) => nameOf(good).startsWith(name)).map(({ id }) => [String(id), amount * 1000]),
    ),
  );

/** What will be made or delivered, and can be sold already, by SKU; in thousandths. */
const planned = keptToday<Record<string, number>>('planned_stock', () =>
  amountsOf({ 水果拼盘: 8, 抽纸: 10 }),
);

/** What others have of it, and send when it is sold. */
const outside = keptToday<Record<string, number>>('outside_stock', () =>
  amountsOf({ 矿泉水: 240, 抽纸: 60 }),
);

export const isPlanned = ({ id }: Good) => stockColumns.plan.value && String(id) in planned.value;
export const isSuppliedFromOutside = ({ id }: Good) =>
  stockColumns.outer.value && String(id) in outside.value;

export interface Sellable {
  /** What stands on the shelf. */
  spot: number;
  plan: number;
  outer: number;
}

/** What the store can sell of a goods, in thousandths. */
export const sellableOf = (good: Good): Sellable => ({
  spot: stockOf(currentStore().id, good.id),
  plan: isPlanned(good) ? (planned.value[String(good.id)] ?? 0) : 0,
  outer: isSuppliedFromOutside(good) ? (outside.value[String(good.id)] ?? 0) : 0,
});

export const totalOf = ({ spot, plan, outer }: Sellable) => spot + plan + outer;

/** Takes over the figures that a line names, and leaves the others. */
export function setSellable(good: Good, line: Params) {
  if (line.plan_stock_num_str != null) {
    if (!isPlanned(good)) refuse(400, '商品未开启计划库存');
    planned.value[String(good.id)] = amountOf(line.plan_stock_num_str);
  }
  if (line.spot_stock_num_str != null) setStock(good, amountOf(line.spot_stock_num_str));
  const { plan, outer } = sellableOf(good);
  if (line.stock_num_str != null) setStock(good, amountOf(line.stock_num_str) - plan - outer);
}
