/*
 * Checks how presentOf finds a SKU of the form again in the server's present list: by a code that
 * is unique there, otherwise by its value ids.
 */
import { expect, it } from 'vitest';
import { StockModel } from '@/goods_common_plugin/feature/sku_create_model/model/sku_goods_info_model';
import { presentOf } from './present_of';

type Sku = [code: string | null, valueId: number];

const skuOf = ([code, id]: Sku) => StockModel.fromJson({ code, sku_specs: [{ spec_value: { id } }] });

it.each<[how: string, sku: Sku, now: Sku[], found: number]>([
  [
    'by its code, whatever its value is by now',
    ['A', 1],
    [
      ['B', 1],
      ['A', 2],
    ],
    1,
  ],
  [
    'by its value where SKUs share a code',
    ['A', 2],
    [
      ['A', 1],
      ['A', 2],
    ],
    1,
  ],
  [
    'by its value where it has no code',
    [null, 2],
    [
      [null, 1],
      [null, 2],
    ],
    1,
  ],
  ['not at all once it is gone', ['A', 1], [['B', 1]], -1],
])('finds a SKU %s', (_, sku, now, found) => {
  const skus = now.map(skuOf);
  // An index of -1 reads undefined, which is also what presentOf gives when nothing fits; toBe
  // asks for the very object from the list.
  expect(presentOf(skuOf(sku), skus)).toBe(skus[found]);
});
