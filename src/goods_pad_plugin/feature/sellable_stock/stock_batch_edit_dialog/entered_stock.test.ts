/*
 * Checks the sums and comparisons of entered stock on one SKU: what would be sent after a series
 * of entries, and which total is shown meanwhile. The figures as they came add up: 60 outer + 10
 * planned + 28 spot = 98.
 */
import { expect, it } from 'vitest';
import { GoodsSkuModel } from '@/goods_common_plugin/feature/goods_manager/model/goods_sku_model';
import type { SellableStockType } from '@/goods_common_plugin/feature/goods_manager/model/shop_stock_models';
import { changesOf, enter, stockTexts } from './entered_stock';

const sku = (json: object = {}) =>
  GoodsSkuModel.fromJson({
    item_id: 1,
    sku_id: 2,
    name: '抽纸',
    price: 2990,
    stock_num: 28_000,
    stock_num_str: '98',
    inner_plan_stock_str: '10',
    inner_spot_stock_str: '28',
    spot_stock_num_str: '88',
    outer_stock_str: '60',
    can_edit_stock: true,
    can_edit_plan_stock: true,
    lpn_id: 3,
    barcode: '',
    picture: '[]',
    has_out_stock: true,
    ...json,
  });

it.each([
  ['', {}, '98'],
  ['spot 20', { spot: '20' }, '90'],
  ['plan 1.5, spot 2.0004', { plan: '1.5', spot: '2.0004' }, '63.5'],
  ['total 50', { total: '50' }, '50'],
  ['total 50, plan 12', { plan: '12' }, '100'],
  ['spot 29, spot 28.0', {}, '98'],
])('entering %j sends %j, and shows %s in all', (entries, sent, total) => {
  const entered = [...entries.matchAll(/(\w+) ([\d.]+)/g)].reduce(
    (all, [, type, value]) => enter(all, type as SellableStockType, value ?? ''),
    {},
  );
  expect(changesOf(sku(), entered)).toEqual(sent);
  expect(stockTexts(sku(), entered).total).toBe(total);
});

it('takes the spot stock of a shop that others supply from its own shelves', () => {
  expect(stockTexts(sku(), {}).spot).toBe('28');
  expect(stockTexts(sku({ has_out_stock: false }), {}).spot).toBe('88');
  // A missing outer stock and an unreadable 'x' count as 0 in the sum, which leaves 28.
  expect(stockTexts(sku({ outer_stock_str: null }), { plan: 'x' }).total).toBe('28');
});
