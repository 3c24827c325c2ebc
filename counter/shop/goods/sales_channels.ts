import type { Sellable } from './sellable';

/** How much of the stock each sales channel may sell, in percent. */
export const salesChannels = [
  { channel: 1, name: '门店', spot: 100, plan: 100 },
  { channel: 0, name: '网店', spot: 50, plan: 0 },
  { channel: 200, name: '美团外卖', spot: 30, plan: 30 },
  { channel: 204, name: '京东外卖', spot: 20, plan: 10 },
];

type SalesChannel = (typeof salesChannels)[number];

/** What a channel may sell of a goods, in thousandths; of goods that are counted only whole ones. */
export function shareOf({ spot, plan }: SalesChannel, stock: Sellable, isWeighed: boolean) {
  const share = ((stock.spot + stock.outer) * spot + stock.plan * plan) / 100;
  const step = isWeighed ? 1 : 1000;
  return Math.floor(share / step) * step;
}
