/*
 * Runs `countScan` on lines of goods going out and checks two things for each case: the outcome
 * that it returns and the amount that the line has afterwards. The table gives stock and
 * quantities as decimal strings but expects the final amount in thousandths, so '1.5' in stock
 * ends as 1500.
 */
import { expect, it } from 'vitest';
import { InOutLotCode } from '@/stock_common_plugin/feature/inout/model/in_out_lot_code';
import { StockOutOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_out_order_goods';
import { StockInfo } from '@/stock_common_plugin/feature/stock/model/stock_info';
import { otherOutRules } from '../../feature/other_out_edit/other_out_rules';
import { countScan } from './count_scan';

/**
 * By default 3 of the lot can go out: a quantity of '1' leaves room for one more, while '3' is
 * full.
 */
const lot = (stockNumStr: string, surplusNumStr: string | null = '3', lotCode: string | null = 'L1') =>
  new InOutLotCode({ lotCode, stockNumStr, surplusNumStr });

const plain = (inSaleStockStr: string, amountStr: string) => ({
  appStockInfo: new StockInfo({ inSaleStockStr }),
  amountStr,
});
const inLots = (...appLotCodes: InOutLotCode[]) => ({ isLotCodeItem: true, appLotCodes });
const things = (...appSerialNos: string[]) => ({ isSerialItem: true, appSerialNos });

// Each case scans 's2': a line holding 's1' gains a second number and ends at 2000, while one that
// holds 's2' stays at 1000.
it.each([
  ['one more', plain('3', '1'), { added: '1' }, 2000],
  ['only what is left', plain('1.5', '1'), { added: '0.5' }, 1500],
  ['no more than there is', plain('3.000', '3'), { refused: '商品数量已达到最大可出库数量 3' }, 3000],
  ['nothing to take', plain('0', '0'), { refused: '库存不足，无法出库' }, 0],
  ['the last lot', inLots(lot('1', '3', 'L0'), lot('1')), { added: '1' }, 3000],
  ['a lot that is used up', inLots(lot('3')), { refused: '批号数量已达到最大可出库数量 3' }, 3000],
  [
    'a lot whose 20 瓶 have become 箱 of 6',
    inLots(lot('3.333333333333333', '3.3333333333333335')),
    { refused: '批号数量已达到最大可出库数量 3.333' },
    3333.333333333333,
  ],
  ['no lot chosen', inLots(), { refused: '请先选择一个批号' }, 0],
  ['a lot without a code', inLots(lot('1', '3', null)), { refused: '请先选择一个批号' }, 0],
  ['a new thing', things('s1'), { added: '1' }, 2000],
  ['the same thing', things('s2'), { refused: '唯一码已存在，无需重复添加', isKnown: true }, 1000],
])('out of stock: %s', (_, values, outcome, amount) => {
  const line = new StockOutOrderGoods({ skuId: 1, ...values });
  // `countScan` changes the line itself, so the amount is compared only after this call.
  expect(countScan(line, 's2', otherOutRules)).toEqual(outcome);
  expect(line.appAmount).toBe(amount);
});
