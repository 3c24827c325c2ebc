import { expect, it } from 'vitest';
import { EditableLotCode, toEditableLotCode } from '../../product/model/editable_lot_code';
import { StockLotCodeInfo } from '../../product/model/lot_code';
import { countedLines } from '../service/counted_lines';
import { CheckOrderGoods } from './check_goods';

const lot = (lotCode: string, appLotCodeAmount: number | null) =>
  new EditableLotCode({ lotCode, appLotCodeAmount });
const inLots = (...lotCodeInfos: EditableLotCode[]) =>
  new CheckOrderGoods({ isLotCodeItem: true, lotCodeInfos });

it.each([
  ['nothing yet', new CheckOrderGoods(), ['', 0, false]],
  ['none', new CheckOrderGoods({ appCheckAmount: 0 }), ['0', 0, true]],
  ['a weight', new CheckOrderGoods({ appCheckAmount: 2.01 }), ['2.01', 2010, true]],
  ['serial numbers', new CheckOrderGoods({ isSerialItem: true, serialNos: ['A', 'B'] }), ['2', 2000, true]],
  ['no serial numbers', new CheckOrderGoods({ isSerialItem: true }), ['0', 0, true]],
  ['lots', inLots(lot('L1', 0.1), lot('L2', 0.2)), ['0.3', 300, true]],
  ['one of two lots', inLots(lot('L1', 3), lot('L2', null)), ['3', 3000, false]],
  ['no lot', inLots(lot('L1', null)), ['', 0, false]],
  ['a goods in lots of which none is chosen', inLots(), ['', 0, false]],
])('a line in which was counted: %s', (_, line, expected) => {
  const { realAmountStr, appAmount, isCounted } = line;
  expect([realAmountStr, appAmount, isCounted]).toEqual(expected);
  const read = CheckOrderGoods.fromJson(line.toJson());
  for (const same of [line.copy(), read]) expect(same).toMatchObject({ realAmountStr, appAmount, isCounted });
});

it('the total follows when a lot is taken away, and a count can be taken back', () => {
  const milk = inLots(lot('L1', 3), lot('L2', 4));
  milk.appLotCodes = milk.appLotCodes.slice(0, 1);
  expect(milk.appCheckAmount).toBe(3);
  milk.appLotCodes = [toEditableLotCode(new StockLotCodeInfo({ lotCode: 'L3', stockNumStr: '9' }))];
  expect(milk).toMatchObject({ isCounted: false, appLotCodes: [{ lotCode: 'L3', appLotCodeAmount: 0 }] });
  const apples = new CheckOrderGoods({ appCheckAmount: 5 });
  apples.appAmount = null;
  expect([apples.isCounted, apples.appCheckAmount]).toEqual([false, 0]);
});

it('lots that the server tells one by one are one line, which nobody has counted when none of them was', () => {
  const lineOf = (...counts: string[]) => {
    const [line] = countedLines(
      counts.map((real_amount_str, index) =>
        CheckOrderGoods.fromJson({
          ...{ sku_id: 1, is_lot_code_item: 1, lot_code: `L${index}` },
          ...{ real_amount_str, old_amount_str: '5', lot_code_infos: index > 0 ? [] : null },
        }),
      ),
    );
    return line;
  };
  expect(lineOf('', '')).toMatchObject({ realAmountStr: '', oldAmountStr: '10', isCounted: false });
  expect(lineOf('2', '', '1.5')).toMatchObject({ realAmountStr: '3.5', isCounted: false });
  expect(lineOf('0', '0')).toMatchObject({ realAmountStr: '0', isCounted: true });
});

it('a row that a new one has moved to the next page counts once, as it was read last', () => {
  const row = (lot_code: string, real_amount_str: string, more: object = {}) =>
    CheckOrderGoods.fromJson({
      ...{ sku_id: 1, is_lot_code_item: 1, old_amount_str: '5', lot_code, real_amount_str },
      ...more,
    });
  const [milk, ...others] = countedLines([row('L1', '2'), row('L2', '4'), row('L1', '3')]);
  expect(others).toEqual([]);
  expect(milk).toMatchObject({
    ...{ realAmountStr: '7', oldAmountStr: '10', stockNum: 10_000 },
    lotCodeInfos: [
      { lotCode: 'L1', appLotCodeAmount: 3 },
      { lotCode: 'L2', appLotCodeAmount: 4 },
    ],
  });

  // Things in several lots are counted by their numbers alone.
  const things = (lot: string, ...serial_nos: string[]) =>
    row(lot, String(serial_nos.length), { is_serial_item: 1, serial_nos });
  const [bracelets] = countedLines([things('L1', 'A'), things('L2', 'B', 'C'), things('L1', 'A', 'D')]);
  expect(bracelets).toMatchObject({
    ...{ isLotCodeItem: false, isCounted: true, realAmountStr: '4', oldAmountStr: '10' },
    serialNos: ['A', 'D', 'B', 'C'],
  });
});
