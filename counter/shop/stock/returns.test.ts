/*
 * Takes customer returns through the app's own services, from the notice to the booked stock.
 * linesOf makes lines from the returned items, receive creates a receipt from them, and open reads
 * that receipt back by the number receive gave. Stock is counted in thousandths, while texts such
 * as '5' are in whole units. The last test compares two lists of lines and needs no host.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { StockOrderBizType } from '@/stock_common_plugin/common/definition/business_order_enum';
import { StockSyncReceivingOrderType } from '@/stock_common_plugin/feature/inout_order/model/inout_order_request';
import { StockInOutOrderService } from '@/stock_common_plugin/feature/inout_order/service/inout_order_service';
import type { SaleReturnInOrderModel } from '@/stock_common_plugin/feature/sale_return_in/model/sale_return_in_order_detail';
import { SaleReturnInOrderDiffUtil } from '@/stock_common_plugin/feature/sale_return_in/model/sale_return_in_order_diff';
import {
  ReturnedLotCode,
  SaleReturnInOrderGoods,
} from '@/stock_common_plugin/feature/sale_return_in/model/sale_return_in_order_goods';
import {
  SaleReturnInOrderDetailRequest,
  SaleReturnInOrderDetailStatus,
  SaleReturnInOrderSearchRequest,
  SaleReturnInOrderStatus,
} from '@/stock_common_plugin/feature/sale_return_in/model/sale_return_in_search';
import { SaleReturnInService } from '@/stock_common_plugin/feature/sale_return_in/service/sale_return_in_service';
import { moves } from './moves';
import { stockOf } from './stock_of';

const HERE = 41001;
const [CRACKERS, MILK, HEADPHONES] = [800020, 800012, 800026];
const { buildCommonSubmitItemsParam, buildUpdateSubmitItemsParam } = SaleReturnInOrderDiffUtil;
const SERIALS = 'korvex.retail.stock.biz.returnorder.serialno/1.0.0/query';

/** All that was returned, taken as good. */
const linesOf = (order: SaleReturnInOrderModel | null) =>
  (order?.returnOrderItems ?? []).map(
    ({ skuId, unit, isLotCodeItem, returnNumStr }) =>
      new SaleReturnInOrderGoods({
        ...{ skuId, unit, isLotCodeItem, goodAmountStr: returnNumStr ?? '0' },
      }),
  );

/**
 * A commitStatus of 1 books the goods at once, while 0 only saves a receipt that can still be
 * edited. It resolves to the number of the receipt.
 */
const receive = (sourceOrderNo: string, lines: SaleReturnInOrderGoods[], commitStatus: 0 | 1) =>
  StockInOutOrderService.syncCreateReceivingOrder(
    {
      orderType: StockSyncReceivingOrderType.saleReturn,
      discrepancyConfig: false,
      sourceOrderNo,
      businessTime: '2026-05-01 08:30:00',
      warehouseId: String(HERE),
      commitStatus,
      check: false,
    },
    buildCommonSubmitItemsParam(lines),
  );

const open = (billNo: string) => SaleReturnInService.requestInoutOrderInfo(billNo, String(HERE));

// One line is split into a good and a lost part, and both have to show in stock, in the moves and
// in the lists.
it('of five that come back three are good, and two are written off', async () => {
  demoHost();
  const { waitingIn, finished } = SaleReturnInOrderStatus;
  const listed = async (status: SaleReturnInOrderStatus) => {
    const request = SaleReturnInOrderSearchRequest('TH0002', 1, { status });
    return (await SaleReturnInService.searchSaleReturnInOrder(request)).items?.length;
  };
  expect([await listed(waitingIn), await listed(finished)]).toEqual([1, 0]);
  const [line] = linesOf(await SaleReturnInService.requestNotifyOrderInfo('TH0002'));
  if (!line) expect.fail('no line');
  // linesOf took all five as good, so the good amount has to come down to 3000 as the loss goes up
  // to 2000.
  Object.assign(line, { goodAmount: 3000, lossAmount: 2000 });
  const billNo = await receive('TH0002', [line], 1);
  // 33,000 were there, 5000 came back and 2000 were written off, which leaves 36,000.
  expect(stockOf(HERE, CRACKERS)).toBe(36_000);
  // All five come in first and the lost two go out after that, so the moves chain: the second
  // starts from the 38,000 the first ended with.
  expect(moves.rows.slice(-2)).toMatchObject([
    { billNo, business: 31, before: 33_000, after: 38_000 },
    { business: 43, before: 38_000, after: 36_000 },
  ]);
  expect([await listed(waitingIn), await listed(finished)]).toEqual([0, 1]);
  const shown = await SaleReturnInService.requestSaleReturnInOrderDetail(
    SaleReturnInOrderDetailRequest('TH0002'),
  );
  // Only the good ones count as actually in, 3 of the 5 expected.
  expect(shown).toMatchObject({
    status: SaleReturnInOrderDetailStatus.finished,
    items: [{ estimateInNumStr: '5', actualInAmountStr: '3' }],
  });
});

it('a saved receipt of 130 lines opens whole', async () => {
  demoHost();
  const lines = linesOf(await SaleReturnInService.requestNotifyOrderInfo('TH0004'));
  // Saved with 0 and not booked, so that the receipt can be opened as the clerk left it.
  const receipt = await open(await receive('TH0004', lines, 0));
  expect(receipt).toMatchObject({ sourceOrderNo: 'TH0004', status: 6 });
  // The count and the last line together show that no part of a long receipt is cut off on the way
  // back.
  expect(receipt.goods).toHaveLength(130);
  expect(receipt.goods.at(-1)).toMatchObject({ goodAmountStr: '6', estimateNumStr: '6' });
});

it('lots and serial numbers come back one by one', async () => {
  const counter = demoHost();
  const order = await SaleReturnInService.requestNotifyOrderInfo('TH0003');
  // The server finds lots by the number on the customer's side, so TH0003 has to be exchanged for
  // that one first.
  const number = await SaleReturnInService.queryReturnOrderNo('TH0003');
  const lots = await SaleReturnInService.loopQuerySaleReturnLotCodes(number);
  expect(lots).toMatchObject([{ lotCode: 'NN2401', stockNumStr: '2' }, { lotCode: 'NN2402' }]);
  const lines = linesOf(order);
  const milk = lines.find(({ skuId }) => skuId === MILK);
  if (!milk) expect.fail('no milk');
  milk.appLotCodes = lots.map((lot) => new ReturnedLotCode(lot));
  // Takes each lot as good in full. The amount of the line then follows from its lots: 2 of NN2401
  // and 1 of NN2402 make 3000.
  for (const lot of milk.appLotCodes) lot.goodStockNumStr = lot.stockNumStr;
  expect(milk.appAmount).toBe(3000);
  const billNo = await receive('TH0003', lines, 0);

  const { goods: saved } = await open(billNo);
  // Edits go to copies, because saved must stay as the server gave it: the update is the
  // difference between the two.
  const edited = saved.map((line) => line.copy());
  const [first] = edited.find(({ skuId }) => skuId === MILK)?.lotCodeInfos ?? [];
  // If the lot isn't found, the change lands on a throwaway object and the check of the items
  // below fails.
  Object.assign(first ?? {}, { goodStockNumStr: '1', lossStockNumStr: '1' });
  const items = buildUpdateSubmitItemsParam(edited, saved);
  // Only the lot that was changed is sent. NN2402 and the headphones are as they were saved, so
  // they are left out.
  expect(items).toEqual([
    {
      ...{ sku_id: MILK, unit: '盒', lot_code: 'NN2401', operate_type: 2 },
      ...{ stock_num_str: '2', good_num_str: '1', loss_num_str: '1' },
    },
  ]);
  await StockInOutOrderService.updateInoutOrder(
    {
      ...{ bizBillNo: billNo, businessDetailType: StockOrderBizType.saleReturnIn, warehouseId: HERE },
      ...{ commitStatus: 1, check: false },
    },
    items,
  );
  // Both lots end one up: NN2401 gets 2 and loses 1, NN2402 gets 1.
  expect(['NN2401', 'NN2402'].map((lot) => stockOf(HERE, MILK, lot))).toEqual([13_000, 13_000]);
  expect(stockOf(HERE, HEADPHONES)).toBe(5000);

  const request = SaleReturnInOrderDetailRequest('TH0003');
  const detail = await SaleReturnInService.requestSaleReturnInOrderDetail(request);
  expect(detail.serialNosMap?.[HEADPHONES]).toEqual(['EJ2399']);
  // When the query for serial numbers fails, the detail must still open, with null in place of the
  // map.
  await counter.refuse(SERIALS, { code: 500, message: '忙' });
  expect((await SaleReturnInService.requestSaleReturnInOrderDetail(request)).serialNosMap).toBeNull();
});

it('only the lots that differ are sent, those that are gone first', () => {
  const lot = (lotCode: string, goodStockNumStr: string) => new ReturnedLotCode({ lotCode, goodStockNumStr });
  const lineOf = (...lotCodeInfos: ReturnedLotCode[]) =>
    new SaleReturnInOrderGoods({ skuId: 1, isLotCodeItem: true, lotCodeInfos });
  // The edited lines come first and the saved ones second; swapped, lots that were added would
  // look as if they were gone.
  const changes = SaleReturnInOrderDiffUtil.fetchDiffData(
    [lineOf(lot('B', '2'), lot('C', '1'), lot('', '1'), lot('D', '1.0'))],
    [lineOf(lot('A', '1'), lot('B', '1'), lot('D', '1'))],
  );
  // A is only in the saved lines, C only in the edited ones, and B went from 1 to 2. D is left out
  // because '1.0' and '1' are the same amount, and so is the lot with no code.
  expect(changes.map(({ lotCode, operateType }) => [lotCode, operateType])).toEqual([
    ['A', 3],
    ['C', 1],
    ['B', 2],
  ]);
});
