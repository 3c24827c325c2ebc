/*
 * Takes goods out of stock through the app's services and checks the requests, the stock and the
 * moves that follow. Amounts in code are thousandths of the stock unit, while requests carry them
 * as text in whole units, such as 2010 and '2.01'. `demoHost()` starts a test with the same stock
 * again, which is why 42_500 and 288_000 recur. The comparison of a saved order with its edited
 * lines needs no host, as it only works on objects.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import { InOutLotCode } from '@/stock_common_plugin/feature/inout/model/in_out_lot_code';
import { StockOutOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_out_order_goods';
import { OtherOutBatchDiffManager } from '@/stock_common_plugin/feature/other_out/definition/other_out_batch_diff_manager';
import {
  LOSS_OUT_API,
  StockOtherOutService,
} from '@/stock_common_plugin/feature/other_out/service/other_out_service';
import { Goods } from '@/stock_common_plugin/feature/product/model/goods';
import { StockLossShotCutEffect } from '@/stock_common_plugin/feature/stock_loss/widget/stock_loss_shot_cut_effect';
import { StockOutService } from '@/stock_common_plugin/feature/stock_out/service/out_service';
import { moment } from '../shop';
import { moves } from './moves';
import { stockOf } from './stock_of';
import { stockOrders } from './stock_orders';

const [APPLES, WATER] = [800001, 800015];
const [HERE, THERE] = [41001, 41002];
const OTHER_OUT = 'korvex.retail.stock.create.otherout/1.0.0';
const { toStockAmount } = StockNumberConvert;

/**
 * The amount is in thousandths: 24_000 stands for 24 bottles.
 */
const lineOf = (skuId: number, amount: number) => {
  const line = new StockOutOrderGoods({ skuId });
  line.appStockOutAmount = amount;
  return line;
};

it('a quick loss is booked to the gram, here alone', async () => {
  const counter = demoHost();
  const lose = (kilos: string) =>
    StockLossShotCutEffect.stockLossCommit(new Goods({ skuId: APPLES }), 201, false, toStockAmount(kilos));
  // Read beforehand, since the loss must leave the stock of the other store as it was.
  const before = stockOf(THERE, APPLES);
  await lose('2.01');
  // The whole list is compared, so exactly one request may have gone out. Its number is 36
  // characters, a colon and digits; the unit is null because the goods were made from a SKU id
  // alone.
  expect(await counter.sent(LOSS_OUT_API)).toEqual([
    {
      custom_type: 201,
      check: false,
      idempotent_no: expect.stringMatching(/^.{36}:\d+$/),
      items: [{ sku_id: APPLES, unit: null, stock_num_str: '2.01' }],
    },
  ]);
  // 42_500 less 2010 is 40_490. Rounding to hundredths of a kilo or coarser steps along the way
  // could hide a lost gram.
  expect([stockOf(HERE, APPLES), stockOf(THERE, APPLES)]).toEqual([40_490, before]);
  expect(moves.rows.at(-1)).toMatchObject({ business: 43, before: 42_500, after: 40_490 });
  // Half a gram is less than one thousandth of a kilo and is refused as zero. The count below
  // still being 1 shows that this happens before a request is sent.
  await expect(lose('0.0005')).rejects.toThrow('报损数量不能为0');
  expect(await counter.sent(LOSS_OUT_API)).toHaveLength(1);
});

it('an order whose answer was lost is booked once, the next equal one again', async () => {
  const counter = demoHost();
  const send = () =>
    StockOtherOutService.createOrder({ customType: 401, commitStatus: 1, items: [lineOf(WATER, 24_000)] });
  // The order arrives and is booked, but its reply is dropped, so the app sees a network error and
  // cannot know that it went through.
  await counter.lose(OTHER_OUT);
  await expect(send()).rejects.toThrow('网络');
  expect(await send()).toMatch(/^CK/);
  // Two requests, one booking: 288_000 less 24_000 once.
  expect(stockOf(HERE, WATER)).toBe(264_000);
  await send();
  expect(stockOf(HERE, WATER)).toBe(240_000);
  const numbers = (await counter.sent(OTHER_OUT)).map(
    (params) => (params as { idempotent_no: string }).idempotent_no,
  );
  // The repeat carries the number of the failed attempt, and that is how it is recognised. After a
  // success a new number is used, so an order with equal contents is booked as another one.
  expect(numbers[1]).toBe(numbers[0]);
  expect(numbers[2]).not.toBe(numbers[0]);
});

it('more than there is: the failure names the lines, and nothing is booked', async () => {
  demoHost();
  // The apples would be enough, but the water is one bottle more than the 288 there are.
  const items = [lineOf(APPLES, 1000), lineOf(WATER, 289_000)];
  await expect(StockOtherOutService.createOrder({ items })).rejects.toMatchObject({
    code: 400,
    errorDataInfo: { errorItems: [{ skuId: WATER, productName: '矿泉水 550ml', errorMsg: '库存不足' }] },
  });
  // The apples have not moved either: one line that fails holds back the whole order.
  expect([stockOf(HERE, APPLES), stockOf(HERE, WATER)]).toEqual([42_500, 288_000]);
});

it('what a transfer sends leaves one store and enters the other, where nobody confirms that', async () => {
  const counter = demoHost();
  // Without the need to confirm, sending also books the receipt, so both stores change in one
  // call.
  await counter.set('transferInNeedConfirm', false);
  const before = stockOf(THERE, WATER);
  const billNo = await StockOutService.createSyncSendOrder({
    from_lpn_id: HERE,
    to_lpn_id: THERE,
    warehouse_id: HERE,
    order_type: 3,
    source_order_no: 'DB0003',
    sending_goods_time: null,
    items: [
      {
        sku_id: WATER,
        unit: '瓶',
        stock_out_num_str: '24',
        order_unit: '箱',
        order_unit_actual_out_num_str: '1',
        lot_code: null,
        serial_no: null,
      },
    ],
  });
  expect(billNo).toMatch(/^CK/);
  // One 箱 holds 24 瓶, so 24_000 leaves here and the same amount arrives there.
  expect([stockOf(HERE, WATER), stockOf(THERE, WATER)]).toEqual([264_000, before + 24_000]);
});

it('a saved order sends only the lots and serial numbers that have changed', () => {
  const lots = (amounts: Record<string, string>) =>
    new StockOutOrderGoods({
      skuId: 1,
      isLotCodeItem: true,
      appLotCodes: Object.entries(amounts).map(
        ([lotCode, stockNumStr]) => new InOutLotCode({ lotCode, stockNumStr }),
      ),
    });
  const serials = (...appSerialNos: string[]) =>
    new StockOutOrderGoods({ skuId: 2, isSerialItem: true, appSerialNos });
  // The edited lines come first and the saved ones second; swapped, additions would turn into
  // deletions.
  const changes = OtherOutBatchDiffManager.diffOrderItemsForSubmit(
    [lots({ L1: '3' }), serials('s2', 's3'), lineOf(3, 3000), lineOf(5, 1000), lineOf(4, 1000)],
    [lots({ L1: '2', L2: '1' }), serials('s1', 's2'), lineOf(3, 2000), lineOf(6, 1000), lineOf(4, 1000)],
  );
  // Lines found on one side only come first, then the changes within lots, serial numbers and
  // amounts. A change carries the new amount, as L1 goes from 2 to 3, and a deletion the old one.
  // SKU 4 and serial number s2 are the same on both sides and are not sent.
  expect(changes).toMatchObject([
    { sku_id: 5, operate_type: 1, stock_num_str: '1' },
    { sku_id: 6, operate_type: 3, stock_num_str: '1' },
    { sku_id: 1, operate_type: 2, lot_code: 'L1', stock_num_str: '3' },
    { sku_id: 1, operate_type: 3, lot_code: 'L2', stock_num_str: '1' },
    { sku_id: 2, operate_type: 3, serial_no: 's1', stock_num_str: '1' },
    { sku_id: 2, operate_type: 1, serial_no: 's3' },
    { sku_id: 3, operate_type: 2, stock_num_str: '3' },
  ]);
  expect(changes).toHaveLength(7);
});

it('the first orders are none of the future, also just after midnight', () => {
  demoHost();
  // Comparing with an empty list, rather than counting, makes a failure print the orders that are
  // too late.
  expect(stockOrders.rows.filter(({ createdAt }) => createdAt > moment(0))).toEqual([]);
});
