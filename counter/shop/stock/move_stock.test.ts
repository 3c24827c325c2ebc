/*
 * Tests `moveStock` directly on the stock of the first day: the ledger must lead to the stock, a
 * refused bill must leave both untouched, and lots and serial numbers must be taken by their
 * rules. `out` builds leaving lines, and `refusal` books a bill that has to fail and hands back
 * its error. Quantities are in thousandths.
 */
import { afterEach, expect, it } from 'vitest';
import { resetKept } from '../../host/kept';
import { BUSINESS } from './business';
import { goods, nameOf } from './goods';
import { moveStock } from './move_stock';
import { moves } from './moves';
import type { StockLine } from './stock_line';
import { lotsOf, stockOf } from './stock_of';

const [HERE, THERE] = [41001, 41002];
/**
 * The start of the name is enough, as in 矿泉水 for 矿泉水 550ml; the first match counts, and an unknown
 * name gives 0.
 */
const idOf = (name: string) => goods.rows.find((good) => nameOf(good).startsWith(name))?.id ?? 0;
const out = (name: string, quantity: number, more: Partial<StockLine> = {}): StockLine => ({
  warehouseId: HERE,
  skuId: idOf(name),
  quantity: -quantity,
  ...more,
});
const movesOf = (name: string) =>
  moves.rows.filter(({ skuId, warehouseId }) => skuId === idOf(name) && warehouseId === HERE);

/** What a refused bill answers. */
function refusal(lines: StockLine[]) {
  // Taken before the call, to show that a refused bill has added no entry and changed no stock of
  // its SKUs.
  const was = JSON.stringify([moves.rows.length, lines.map(({ skuId }) => stockOf(HERE, skuId))]);
  try {
    moveStock({ billNo: 'X1', business: BUSINESS.otherOut }, lines);
  } catch (error) {
    expect(JSON.stringify([moves.rows.length, lines.map(({ skuId }) => stockOf(HERE, skuId))])).toBe(was);
    return error;
  }
  throw new Error('It was booked.');
}

afterEach(resetKept);

it('the ledger leads to the stock, without a gap', () => {
  for (const name of ['红富士苹果', '矿泉水', '海盐苏打饼干']) {
    const entries = movesOf(name);
    // With a single entry the loop below would compare nothing.
    expect(entries.length).toBeGreaterThan(1);
    for (const [index, { before }] of entries.entries())
      if (index > 0) expect(before).toBe(entries[index - 1]?.after);
    expect(entries.at(-1)?.after).toBe(stockOf(HERE, idOf(name)));
  }
});

it('books all lines of a bill or none, and names those that are too many', () => {
  // The two lines of water fit one by one, but together they make 289 000 of the 288 000 there.
  // The beer alone could be booked, and still isn't.
  const lines = [out('矿泉水', 280_000), out('精酿啤酒', 1000), out('矿泉水', 9000)];
  expect(refusal(lines)).toMatchObject({
    message: '矿泉水 550ml：库存不足',
    errorData: {
      totalSize: 1,
      errorItems: [{ skuId: idOf('矿泉水'), productName: '矿泉水 550ml', unit: '瓶' }],
    },
  });
  expect(refusal([out('银色中性笔', 1000)])).toMatchObject({ message: expect.stringContaining('盘点中') });
  expect(refusal([out('红富士苹果', 0.5)])).toMatchObject({ message: expect.stringContaining('三位小数') });
  // Together exactly 288 000, which empties the stock; both lines share one ledger entry.
  moveStock({ billNo: 'X2', business: BUSINESS.otherOut }, [out('矿泉水', 8000), out('矿泉水', 280_000)]);
  expect(stockOf(HERE, idOf('矿泉水'))).toBe(0);
  expect(movesOf('矿泉水').at(-1)).toMatchObject({ billNo: 'X2', before: 288_000, after: 0 });
});

it('takes from the named lot, else from those that expire first', () => {
  const milk = idOf('鲜牛奶');
  const amounts = () => lotsOf(HERE, milk).map(({ quantity }) => quantity);
  expect(amounts()).toEqual([12_000, 12_000]);
  expect(refusal([out('鲜牛奶', 13_000, { lotCode: 'NN2402' })])).toMatchObject({
    errorData: { errorItems: [{ lotCode: 'NN2402', errorMsg: '库存不足' }] },
  });
  // The line with a lot goes first and leaves 2000 in NN2402; the other then takes 13 000 of the
  // 14 000 left in both lots.
  moveStock({ billNo: 'X3', business: BUSINESS.loss }, [
    out('鲜牛奶', 13_000),
    out('鲜牛奶', 10_000, { lotCode: 'NN2402' }),
  ]);
  expect(amounts()).toEqual([0, 1000]);
});

it('moves a thing with a serial number from one store to another, and takes it in only once', () => {
  const serialNo = 'SH-0001';
  const leaves = out('智能手环', 1000, { serialNo });
  const enters = { ...leaves, warehouseId: THERE, quantity: 1000 };
  const counts = () => [HERE, THERE].map((store) => stockOf(store, idOf('智能手环')));
  expect(refusal([enters])).toMatchObject({ message: expect.stringContaining('唯一码已存在') });
  // The copy is a line of its own, as problems are kept by line object.
  expect(refusal([leaves, { ...leaves }, enters])).toMatchObject({
    errorData: { errorItems: [{ serialNo }] },
  });
  expect(refusal([out('智能手环', 1000)])).toMatchObject({ message: expect.stringContaining('唯一码') });
  // Listed the wrong way round on purpose: what leaves is booked before what enters.
  moveStock({ billNo: 'X4', business: BUSINESS.transferOut }, [enters, leaves]);
  expect(counts()).toEqual([2000, 1000]);
  expect(refusal([leaves])).toMatchObject({ message: expect.stringContaining('不在库') });
});
