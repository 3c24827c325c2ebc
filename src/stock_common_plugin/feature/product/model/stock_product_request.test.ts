/*
 * Pins the text that goods queries send: lists travel as JSON text inside the body, with only
 * positive warehouse ids in the detail query.
 */
import { expect, it } from 'vitest';
import { StockAbilityCode } from '../../../common/definition/stock_ability_code';
import { StockGoodsAttribute } from '../../../common/definition/stock_goods_attribute';
import { CustomJsonSerialize } from '../../../common/model/custom_json_serialize';
import { stockProductRequest, stockSpuGoodsDetailRequest } from './stock_product_request';

/**
 * Turns null into undefined, so fields without a value drop out and the expectations need not list
 * them.
 */
const sent = (request: object) => JSON.parse(JSON.stringify(request, (_, value) => value ?? undefined));

it('sends lists as the server takes them, and leaves out what it must not get', () => {
  const { baseInfo, stock } = StockGoodsAttribute;
  const request = { attributes: [baseInfo, stock], warehouseIds: [], productType: 0, scanNo: '690' };
  expect(sent(stockProductRequest({ ...request, abilityCode: StockAbilityCode.stockOut }))).toEqual({
    attributes: '[1, 4]',
    ability_code: 'stock_out',
    scan_no: '690',
  });
  // As a plain number, 2 to the 60th would print as 1152921504606847000 and name another
  // warehouse.
  expect(sent(stockProductRequest({ warehouseIds: [2n ** 60n, 5], productType: 2 }))).toEqual({
    warehouse_ids: '[1152921504606846976, 5]',
    product_type: 2,
  });
  // Matches loosely because idempotent_no is not part of the expectation.
  expect(stockSpuGoodsDetailRequest(7, [3, null, 0, -1, 5], [])).toMatchObject({
    ...{ spu_id: 7, warehouse_ids: '[3, 5]', attributes: '[]' },
  });
  expect([CustomJsonSerialize.toListJsonString([1, 2]), CustomJsonSerialize.toListJsonString(null)]).toEqual([
    '[1,2]',
    null,
  ]);
});
