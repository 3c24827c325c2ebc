/*
 * Checks the lookups between tickets, their templates and the server's print source keys, and from
 * equipment type to brand.
 */
import { expect, it } from 'vitest';
import { euumFromDesc, euumFromScene, PrintSceneEnum, PrintSceneUtil } from './print_scene_enum';
import { PrintDeviceTypeUtils } from './printer_definitions';

// Two keys may share one ticket, as SUB_RECEIPT and SEPARATE_TOTAL do. Unknown keys and the empty
// one come back unchanged.
it.each([
  ['SHOPPING', '购物小票', 'shopping-receipt-v1'],
  ['SUB_RECEIPT', '分单汇总小票', 'separate-total-receipt-v2'],
  ['SEPARATE_TOTAL', '分单汇总小票', 'separate-total-receipt-v2'],
  ['SEPARATE_MEAL_SUB', '分单加菜拆分小票', 'separate-meal-sub-receipt'],
  ['TAG', 'TAG', 'TAG'],
  ['', '', ''],
])('the print source %s is the ticket %s, printed by %s', (key, name, scene) => {
  expect([PrintSceneUtil.getTicketNameByScene(key), PrintSceneUtil.getSceneByApiDesc(key)]).toEqual([
    name,
    scene,
  ]);
});

// The lookups differ on a miss: an unknown ticket name throws, an unknown equipment type gives
// null.
it('finds a ticket by its template and by its name, and a brand by its equipment type', () => {
  expect(euumFromScene('pend-order-receipt')).toBe(PrintSceneEnum.hangOrder);
  expect(euumFromDesc('挂单小票')).toBe(PrintSceneEnum.hangOrder);
  expect(() => euumFromDesc('none')).toThrow(RangeError);
  expect(PrintDeviceTypeUtils.getDeviceTypeById(1001004)).toEqual({ brandName: '佳博' });
  expect(PrintDeviceTypeUtils.getDeviceTypeById(2010)).toBeNull();
});
