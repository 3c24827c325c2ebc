/**
 * An order with what it was asked for by, where the reply leaves that out: all that is sent about it needs its number
 * and its store.
 */
export function withAsked<Order extends object>(order: Order, asked: Partial<Order>): Order {
  for (const key of Object.keys(asked) as (keyof Order)[]) order[key] ??= asked[key] as Order[typeof key];
  return order;
}
