/*
 * Checks the totals and requests of a price change, with amounts typed in yuan and expected in
 * fen. Both ways of changing are covered: line by line, and for the whole order, where a new
 * change takes the place of the one before.
 */
import { expect, it } from 'vitest';
import { ChangePriceWindow } from './change_price_service';
import {
  type ChangeType,
  goodsRequest,
  goodsTotal,
  maxReduction,
  orderRequest,
  orderTotal,
  startingChange,
} from './price_change';

const shirt = ChangePriceWindow.fromJson({
  postage: '500',
  editOriginalItemsPrice: '10000',
  items: [{ itemId: '1', price: '10000', num: 1 }],
});

// Null keeps the postage of 500, while '0' and an empty text make it 0. Reducing by 20 gives 10000
// - 2000 + 500 = 8500. The total isn't held at 0: 10000 - 15000 = -5000.
it.each<[ChangeType, string | null, string | null, number, number]>([
  ['reduce', null, null, 10_500, 0],
  ['reduce', '20', null, 8500, -2000],
  ['add', '20', null, 12_500, 2000],
  ['add', '20', '0', 12_000, 2000],
  ['add', '', '', 10_000, 0],
  ['reduce', '150', '0', -5000, -15_000],
])('%s %s on the goods, postage %s: %i to pay', (changeType, typed, postage, total, delta) => {
  const entered = { change: { 1: { changeType, typed } }, postage };
  expect(goodsTotal(shirt, entered)).toBe(total);
  expect(goodsRequest(shirt, entered).delta_modified_price_detail_json).toEqual([
    { orderItemId: '1', deltaModifiedPrice: delta },
  ]);
});

it('takes no more off what is weighed than it costs', () => {
  const window = ChangePriceWindow.fromJson({
    items: [
      { price: '1598', num: 1.3 },
      { price: '999', num: 2 },
    ],
  });
  // 1598 times 1.3 is 2077.4, rounded to 2077 fen before it becomes yuan.
  expect(window.items.map(maxReduction)).toEqual(['20.77', '19.98']);
});

it('sends no price or postage that it does not know', () => {
  // The first line has no id and is left out of the request; the second goes along with 0 although
  // nothing was typed for it.
  const window = ChangePriceWindow.fromJson({ items: [{ price: '100' }, { itemId: '2', price: '100' }] });
  expect(goodsRequest(window, { change: {}, postage: null })).toEqual({
    delta_modified_price_detail_json: [{ orderItemId: '2', deltaModifiedPrice: 0 }],
    modified_postage: null,
  });
});

/**
 * realPrice already includes the earlier change: without the -300 it would be 10000.
 */
const reduced = ChangePriceWindow.fromJson({ changePrice: '-300', realPrice: '9700', postage: '0' });

it('changes a whole order from what was changed before', () => {
  const change = startingChange(reduced);
  expect([change.changeType, change.typed]).toEqual(['reduce', '3.00']);
  const after = (changeType: ChangeType, typed: string) =>
    orderTotal(reduced, { change: { changeType, typed }, postage: null });
  // The earlier change is taken back before the new one counts: adding 5 gives 9700 + 300 + 500 =
  // 10500.
  expect([after('reduce', '3.00'), after('add', '3.00'), after('add', '5'), after('add', '')]).toEqual([
    9700, 10_300, 10_500, 10_000,
  ]);
  const entered = { change: { changeType: 'add' as const, typed: '5' }, postage: null };
  // The request carries the new change itself, 500, not its distance of 800 from the earlier one.
  expect(orderRequest(reduced, entered)).toEqual({ delta_modified_price: 500, modified_postage: '0' });
});
