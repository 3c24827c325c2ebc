/*
 * Runs the page of applications against the demo host, without drawing it. The tests send actions
 * straight to the page, past the buttons and their enabled state, so it is the checks inside the
 * effects that are tested. Each test opens an application by its number and then reads the state
 * or the last toast.
 */
import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { DemandApplyOrderPaymentStatus } from '@/stock_common_plugin/feature/demand_apply/model/demand_apply_order_status';
import { startPage } from '@/toolkit/page_store';
import { OrderDisplayAction } from '../../../common/definition/order_display_action';
import { OrderListAction } from '../../../common/widget/stock_receipt/display_main/order_display_state';
import { DemandApplyDisplayAction } from './demand_apply_effect';
import { DemandApplyOrderDisplayPage } from './demand_apply_order_display_page';

const EDIT = 'PERM_DEMAND_NEW_DEMAND_ORDER_EDIT';
const CLOSE = 'PERM_DEMAND_NEW_DEMAND_ORDER_CLOSE';
const ADD = 'PERM_DEMAND_NEW_DEMAND_ORDER_ADD';

/** The page with one application; by default for a clerk who may not make one, so that none begins above it. */
async function open(billNo: string, settings: Record<string, unknown> = {}) {
  const counter = demoHost();
  // Has to be done before the page starts, since that asks for the permissions as it begins. The
  // given settings are spread last, so a test can turn ADD on again.
  for (const [name, value] of Object.entries({ [ADD]: false, ...settings })) await counter.set(name, value);
  const page = startPage(DemandApplyOrderDisplayPage, {});
  // Lets the first load of the page end before the search starts another one. After the search it
  // is not enough that some order is open: it has to be the one with the number asked for.
  await vi.waitFor(() => expect(page.state.order.value).not.toBeNull());
  await page.dispatch(OrderListAction.submitSearch(billNo));
  await vi.waitFor(() => expect(page.state.order.value?.bizBillNo).toBe(billNo));
  const lastToast = async () => (await counter.toasts()).at(-1);
  return { counter, page, lastToast };
}

it('asks for the payment of a reviewed application, which its row then says', async () => {
  const { counter, page, lastToast } = await open('YH0003');
  expect(page.state.list.items[0]?.paymentStatus).toBe(DemandApplyOrderPaymentStatus.waitPay);
  // The answer is laid ready before the question comes up, because the dispatch below is awaited
  // until the dialog has been dealt with.
  await counter.press('提交');
  await page.dispatch(DemandApplyDisplayAction.onOrderPayApply());
  expect(await lastToast()).toBe('提交成功，请等待财务付款');
  // Looks at the detail and at the row: the row is not loaded again by a search but takes its
  // paymentStatus over from the refreshed detail.
  for (const one of [page.state.order.value, page.state.list.items[0]])
    expect(one?.paymentStatus).toBe(DemandApplyOrderPaymentStatus.paying);
});

// Each case takes away one thing. The second needs ADD, since otherwise the missing permission
// would be named first; no new order begins by itself there, as that takes a supplier too. The
// payment needs no order that is waiting for one, because the permission is checked before
// anything else.
it.each([
  ['a new one', OrderDisplayAction.createOrder(), {}, '暂无此操作权限'],
  [
    'a new one',
    OrderDisplayAction.createOrder(),
    { [ADD]: true, hasSupplier: false },
    '请联系总部配置配送仓库',
  ],
  ['a change', OrderDisplayAction.onOrderEdit(), { [EDIT]: false }, '暂无此操作权限'],
  ['the end of one', OrderDisplayAction.onOrderCancel(), { [CLOSE]: false }, '暂无此操作权限'],
  ['a payment', DemandApplyDisplayAction.onOrderPayApply(), { [EDIT]: false }, '暂无此操作权限'],
])('says why nothing comes of %s', async (_, action, settings, message) => {
  const { page, lastToast } = await open('YH0002', settings);
  await page.dispatch(action);
  expect(await lastToast()).toBe(message);
});
