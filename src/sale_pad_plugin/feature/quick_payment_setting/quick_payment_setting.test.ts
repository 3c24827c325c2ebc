/*
 * Drives the quick payment settings through their state and actions, with a demo host answering
 * the requests. The helper makes the host first and hands back `open` separately, so that a test
 * can switch a payment off, delay a reply or make one fail before the page starts its loads.
 * Titles are read through `selectedPaymentMethods`, so the checks see what a clerk would see and
 * not the raw `chosen` list.
 */
import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { startPage } from '@/toolkit/page_store';
import { PaymentMethodModel } from './model/quick_pay_button_config';
import { QuickPaymentSettingPage } from './quick_payment_setting_page';
import { isLoading, QuickPaymentSettingAction, selectedPaymentMethods } from './quick_payment_setting_state';

const SWITCHES = 'korvex.retail.trade.core.api.service.pay.paytoolswitch.get/1.0.0';
const MARKS = 'korvex.retail.trade.symbolpayconfig.get/1.0.0';

const button = (payType: string, title: string, subTypeId: number | null = null) => ({
  payType,
  title,
  subTypeId,
});
const { togglePaymentMethod, onReorderPaymentMethod } = QuickPaymentSettingAction;

function openSettings(...quickPayConfig: object[]) {
  const counter = demoHost();
  const open = () => {
    const page = startPage(QuickPaymentSettingPage, { quickPayConfig, businessTemplateType: 1 });
    const titles = () => selectedPaymentMethods(page.state).map(({ title }) => title);
    const isLoaded = () => vi.waitFor(() => expect(isLoading(page.state)).toBe(false));
    return { page, titles, isLoaded };
  };
  return { counter, open };
}

it('lets five be chosen and sorted, of those that the shop takes', async () => {
  // The unknown type 'PAY' is dropped when the state is built, cash goes once its switch is read
  // as off, and 9103 is saved without a title but must show as 员工餐.
  const buttons = [button('cash_pay', '现金'), button('PAY', '?'), button('mark_pay', '', 9103)];
  const { counter, open } = openSettings(...buttons);
  counter.set('cash_pay', false);
  const { page, titles, isLoaded } = open();
  await isLoaded();
  expect(titles()).toEqual(['员工餐']);
  // One method is there already, so four of these five fit under the limit of five and 8005 is
  // ignored.
  for (const id of [8001, 8002, 8003, 8004, 8005])
    page.dispatch(togglePaymentMethod(PaymentMethodModel.fromJson(button('coupon_pay', `${id}`, id))));
  expect(titles()).toEqual(['员工餐', '8001', '8002', '8003', '8004']);
  // `newIndex` counts places after the card has been taken out: 员工餐 goes from place 0 to place 2,
  // behind 8001 and 8002.
  page.dispatch(onReorderPaymentMethod({ oldIndex: 0, newIndex: 2 }));
  // Toggling a method that is already chosen takes it out, matched by id although this is a new
  // object.
  page.dispatch(togglePaymentMethod(PaymentMethodModel.fromJson(button('coupon_pay', '8003', 8003))));
  expect(titles()).toEqual(['8001', '8002', '员工餐', '8004']);
});

it('begins without buttons where the host has none yet', () => {
  demoHost();
  const { state } = startPage(QuickPaymentSettingPage, { quickPayConfig: null, businessTemplateType: 2 });
  expect(state).toMatchObject({ chosen: [], businessTemplateType: 2 });
});

it('waits for all that may change the choice, and for nothing that has failed', async () => {
  // No mark payment with the id 1 is among those the host returns, so this button must go once
  // they are there.
  const { counter, open } = openSettings(button('mark_pay', '已删除', 1));
  counter.delay(MARKS, 400);
  counter.fail(SWITCHES);
  const { page, titles, isLoaded } = open();
  await vi.waitFor(() => expect(page.state.paySwitches.error).not.toBeNull());
  await vi.waitFor(() => expect(page.state.coupons.value).not.toBeNull());
  // The switches have failed and the coupons have come, so the delayed mark payments alone keep
  // the page waiting.
  expect(isLoading(page.state)).toBe(true);
  await isLoaded();
  expect(titles()).toEqual([]);
  await page.dispatch(QuickPaymentSettingAction.retry());
  expect(page.state.paySwitches).toMatchObject({ error: null, value: { cashPay: 1 } });
});
