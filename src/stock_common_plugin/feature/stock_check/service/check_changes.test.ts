/*
 * Pins down which items a check sends, in a table of saved line, current line and expected items.
 * The three builders make the kinds of line that are diffed differently: by amount, by serial
 * number and by lot. A null on one side stands for a line that is new or removed.
 */
import { expect, it } from 'vitest';
import { EditableLotCode } from '../../product/model/editable_lot_code';
import { CheckOrderGoods } from '../model/check_goods';
import { checkChanges } from './check_changes';

/**
 * A null amount leaves the line uncounted, while 0 is a count and must be sent.
 */
const plain = (appCheckAmount: number | null, remark: string | null = null) =>
  new CheckOrderGoods({ skuId: 1, appCheckAmount, remark });
/**
 * Without arguments the list is empty, not null: the line counts as "0", and its removal has no
 * serial number to name.
 */
const serials = (...serialNos: string[]) => new CheckOrderGoods({ skuId: 2, isSerialItem: true, serialNos });
/**
 * Lot codes with their counts, null for a lot that nobody has counted.
 */
const lots = (counted: Record<string, number | null>) =>
  new CheckOrderGoods({
    skuId: 3,
    isLotCodeItem: true,
    lotCodeInfos: Object.entries(counted).map(
      ([lotCode, appLotCodeAmount]) => new EditableLotCode({ lotCode, appLotCodeAmount }),
    ),
  });

// The order of the expected items matters: serial numbers that are gone precede new ones, but lots
// go new, kept, gone. With L1 going from 2 to 3, L2 new and L3 missing, that gives L2 as 1, L1 as
// 2 with "3", and L3 as 3 with its saved count "1".
it.each<[string, CheckOrderGoods | null, CheckOrderGoods | null, object[]]>([
  ['a new line', null, plain(12.5, '散'), [{ operate_type: 1, real_amount_str: '12.5', remark: '散' }]],
  ['another remark', plain(2), plain(2, '散'), [{ operate_type: 2, real_amount_str: '2', remark: '散' }]],
  ['nothing', plain(2), plain(2), []],
  [
    'new serial numbers',
    null,
    serials('A', 'B'),
    [
      { operate_type: 1, serial_no: 'A', real_amount_str: '1' },
      { operate_type: 1, serial_no: 'B', real_amount_str: '1' },
      { operate_type: 1, real_amount_str: '0', is_delete_sku: false },
    ],
  ],
  [
    'a further serial number',
    serials('A'),
    serials('A', 'B'),
    [{ operate_type: 1, serial_no: 'B', real_amount_str: '1' }],
  ],
  [
    'one serial number for another',
    serials('A', 'B'),
    serials('B', 'C'),
    [
      { operate_type: 3, serial_no: 'A', real_amount_str: '1', is_delete_sku: false },
      { operate_type: 1, serial_no: 'C', real_amount_str: '1' },
    ],
  ],
  [
    'a removed line with serial numbers',
    serials('A'),
    null,
    [{ operate_type: 3, serial_no: 'A', real_amount_str: '1', is_delete_sku: true }],
  ],
  [
    'a removed line without',
    serials(),
    null,
    [{ operate_type: 3, real_amount_str: '0', is_delete_sku: true }],
  ],
  [
    'another count of a lot, a new one and a missing one',
    lots({ L1: 2, L3: 1 }),
    lots({ L1: 3, L2: 1 }),
    [
      { operate_type: 1, lot_code: 'L2', real_amount_str: '1' },
      { operate_type: 2, lot_code: 'L1', real_amount_str: '3' },
      { operate_type: 3, lot_code: 'L3', real_amount_str: '1' },
    ],
  ],
  ['nothing of what nobody has counted', null, plain(null, '散'), []],
  ['nothing of what is still not counted', plain(null), plain(null, '散'), []],
  ['a count of 0', plain(null), plain(0), [{ operate_type: 2, real_amount_str: '0' }]],
  ['a removed line that nobody has counted', plain(null), null, [{ operate_type: 3, real_amount_str: '0' }]],
  [
    'only the lots that were counted',
    lots({ L1: null, L2: null }),
    lots({ L1: null, L2: 0, L3: null }),
    [{ operate_type: 2, lot_code: 'L2', real_amount_str: '0' }],
  ],
])('a check sends %s', (_, saved, current, items) => {
  const of = (line: CheckOrderGoods | null) => (line ? [line] : []);
  // A removed line has no current side, so its SKU comes from the saved one.
  const sku_id = (current ?? saved)?.skuId;
  // The SKU is added here to spare the table from repeating it. An unexpected field with a value,
  // such as a remark, fails the row.
  expect(checkChanges(of(saved), of(current))).toEqual(items.map((item) => ({ sku_id, ...item })));
});
