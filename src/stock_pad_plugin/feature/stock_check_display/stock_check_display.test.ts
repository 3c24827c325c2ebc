/*
 * Drives the page of stock checks against a demo host. open sets the clerk's rights, starts the
 * page and waits for an order to be shown; the tests then scan or dispatch and look at the
 * requests sent, the last toast or the state of the page.
 */
import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { callServer } from '@/qel_net_plugin';
import { StockCheckStatus } from '@/stock_common_plugin/feature/stock_check/model/check_enum';
import { startPage } from '@/toolkit/page_store';
import { OrderDisplayAction } from '../../common/definition/order_display_action';
import { StockCheckOrderDisplayPage } from './stock_check_order_display_page';

const SEARCH = 'korvex.retail.product.search.stocktask.api/1.0.0/search';
const DETAIL = 'korvex.retail.stock.check.query.orderanditems/1.0.0';
const CREATE = 'korvex.retail.stock.biz.check.order.save.base/1.0.0';
const EDITOR = 'PERM_STOCK_CHECK_EDIT';

/** The page for a clerk who may not begin a check, so that none opens above it. */
async function open(rights: Record<string, boolean> = {}) {
  const counter = demoHost();
  // The rights are set one after another before the page starts, because the page asks for them as
  // it opens. A test's own rights are spread last and win over the default.
  for (const [name, value] of Object.entries({ [EDITOR]: false, ...rights })) await counter.set(name, value);
  // Who asks for it knows the number.
  await counter.alter(DETAIL, (check) => void delete check.biz_bill_no);
  const page = startPage(StockCheckOrderDisplayPage, {});
  // Edit and void act on the opened order, so no test may go on before there is one.
  await vi.waitFor(() => expect(page.state.order.value).not.toBeNull());
  const lastToast = async () => (await counter.toasts()).at(-1);
  return { counter, page, lastToast };
}

it('looks for a scanned code in all checks', async () => {
  const { counter, page } = await open();
  await counter.scan('6907120000016');
  // The first search is that of the opening page, the second that of the scan.
  await vi.waitFor(async () => expect(await counter.sent(SEARCH)).toHaveLength(2));
  const [all, scanned] = await counter.sent(SEARCH);
  expect(all).toEqual({ page_no: 1, page_size: 20, task_level: 2, type: 2 });
  // Building on the first request proves that a scan adds name_or_no and changes nothing else.
  expect(scanned).toEqual({ ...(all as object), name_or_no: '6907120000016' });
  expect(page.state.search.text).toBe('6907120000016');
});

it.each([
  ['a new check', OrderDisplayAction.createOrder(), '日常盘点单创建开关已关闭'],
  ['a change', OrderDisplayAction.onOrderEdit(), '暂无此操作权限'],
  ['the end of one', OrderDisplayAction.onOrderCancel(), '暂无此操作权限'],
])('says why nothing comes of %s', async (_, action, message) => {
  // The right to void is needed for the third case only. The first two are refused because open
  // withholds the right to edit, without which canCreate is false as well.
  const { page, lastToast } = await open({ PERM_STOCK_CHECK_CANCEL: false });
  await page.dispatch(action);
  expect(await lastToast()).toBe(message);
});

it('keeps a check open whose end was not answered, and shows what has become of it', async () => {
  const { counter, page } = await open();
  // Kept before anything else happens, so that the check can be told from the colleague's newer
  // one.
  const bizBillNo = page.state.order.value?.bizBillNo;
  // A colleague has begun another, which is now the first in the list.
  await callServer(CREATE, {}, () => {});
  // The answer to the dialog and the loss of the reply are both arranged ahead, since the dispatch
  // below runs through to its end.
  await counter.press('作废');
  await counter.lose('korvex.retail.stock.biz.stockcheck.subtask/1.0.0/close');
  await expect(page.dispatch(OrderDisplayAction.onOrderCancel())).rejects.toThrow('网络');
  const voided = { bizBillNo, status: StockCheckStatus.canceled };
  // A list loaded anew would begin with the colleague's check. The old number in first place, with
  // its new status, shows that the row was renewed where it stood.
  await vi.waitFor(() => expect(page.state.list.items[0]).toMatchObject(voided));
  expect(page.state.order.value).toMatchObject(voided);
});
