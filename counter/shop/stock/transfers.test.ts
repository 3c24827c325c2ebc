/*
 * Runs the app's own transfer services against the demo counter, from the request through the
 * stored records to the parsed answer. Each test starts with a fresh call of `demoHost` and only
 * then picks its transfer from `transfers.rows`, so the tests lean on what the first transfers
 * contain.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { StockAllotStatus } from '@/stock_common_plugin/feature/stock_allot/model/allot_enum';
import { AllotService } from '@/stock_common_plugin/feature/stock_allot/service/allot_service';
import { StockAllotService } from '@/stock_common_plugin/feature/stock_allot/service/stock_allot_service';
import { stockOf } from './stock_of';
import { transfers } from './transfers';

it('a transfer that waits for its review is refused with a reason, and can then be closed', async () => {
  const counter = demoHost();
  // 1 is the status of a transfer waiting for its review; the first transfers have to include one.
  const billNo = transfers.rows.find(({ status }) => status === 1)?.billNo ?? '';
  await StockAllotService.reviewAllotOrder(billNo, false, '门店缺货');
  expect(await AllotService.allotOrderDetail(billNo)).toMatchObject({ status: 4, refusedReason: '门店缺货' });
  await StockAllotService.closeOrder(billNo);
  expect((await AllotService.allotOrderDetail(billNo)).status).toBe(StockAllotStatus.closed);
  // A closed transfer is not among those that can be closed, so the second attempt is refused.
  await expect(StockAllotService.closeOrder(billNo)).rejects.toThrow('请刷新后重试');
  // The numbers of the bills travel as JSON text inside the parameters, which is why `check`
  // parses them.
  expect(await counter.sent('korvex.retail.stock.biz.stockallot.api/1.0.0/check')).toEqual([
    { biz_bill_nos: `["${billNo}"]`, is_ok: false, refused_reason: '门店缺货' },
  ]);
});

it('one row with an unknown status does not hide the others', async () => {
  const counter = demoHost();
  const rows = [
    { bizBillNo: 'DB1', status: 99, createdAt: 1 },
    { bizBillNo: 'DB2', status: 2 },
  ];
  // Replaces the counter's answer with rows it wouldn't give itself: an unknown status, and
  // neither row with an `extInfo`. The unknown one has to come out as `processingOut`, with 0
  // items.
  await counter.answer('korvex.retail.search.biz.stockallot.api/1.0.0/search', { data: { items: rows } });
  const { data } = await AllotService.allotOrderSearch('apply', {});
  expect(data?.items).toMatchObject([
    { status: StockAllotStatus.processingOut, extInfoMap: { itemsNum: 0 } },
    { status: StockAllotStatus.outPending },
  ]);
});

it('what the head office approves is sent at once, where the sender need not confirm it', async () => {
  const counter = demoHost();
  // Has to be off before the approval, since `pass` reads the switch at that moment.
  await counter.set('transferOutNeedConfirm', false);
  // The second of the first transfers; `check` refuses it unless it is waiting.
  const [, waiting] = transfers.rows;
  if (!waiting) expect.fail('no transfer');
  await StockAllotService.reviewAllotOrder(waiting.billNo, true);
  // In thousandths: 264 units are left at the sender, and 24 went out in all.
  expect(stockOf(waiting.fromId, 800015)).toBe(264_000);
  expect(await AllotService.allotOrderDetail(waiting.billNo)).toMatchObject({
    status: StockAllotStatus.inPending,
    extInfoMap: { totalActualOutAmount: 24_000 },
  });
});
