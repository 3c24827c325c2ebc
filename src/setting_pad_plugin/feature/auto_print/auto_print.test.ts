/*
 * Starts the switch page against the demo host and checks its status after reads and writes, and
 * what the till is told. Each test waits for the first read before it goes on. The page reports to
 * the till when it is deactivated, so closeStarted has to come before the sent calls are counted.
 */
import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { startPage } from '@/toolkit/page_store';
import { closeStarted } from '@/toolkit/page_store/start_page';
import { AutoPrintAndRandomNoAction, AutoPrintAndRandomNoPage } from './auto_print_and_random_no_page';
import { NOT_SET } from './print_rule_set_service';

const AUTO_PRINT = '//device/setting/hang_order_receipt_auto_print';
const RANDOM_NO = '//device/setting/random_serial_no';
const TOLD = 'retail_printer_setting_channel/update_shop_config_keys';
const { setSwitchStatus } = AutoPrintAndRandomNoAction;

it('tells the till what the server has accepted, and nothing that it didn’t say', async () => {
  const counter = demoHost();
  const page = startPage(AutoPrintAndRandomNoPage, {}, AUTO_PRINT);
  await vi.waitFor(() => expect(page.state.status.value).toBe(0));
  await page.dispatch(setSwitchStatus(true));
  // Closing sets off the report. The expected value is the text '1' because the page sends
  // String(status).
  closeStarted();
  expect(await counter.sent(TOLD)).toEqual([{ hang_order_receipt_auto_print: '1' }]);

  // With the query failing, status carries an error and closing reports nothing, so the count
  // stays at the one call from the first page.
  counter.fail('korvex.retail.shop.global.config.query.one/2.0.0');
  const unread = startPage(AutoPrintAndRandomNoPage, {}, AUTO_PRINT);
  await vi.waitFor(() => expect(unread.state.status.error).not.toBeNull());
  closeStarted();
  expect(await counter.sent(TOLD)).toHaveLength(1);
});

it.each([
  [AUTO_PRINT, 'korvex.retail.shop.global.config.query.one/2.0.0', null],
  [RANDOM_NO, 'korvex.retail.shopsetting.get.randomserialno/1.0.0', null],
  [RANDOM_NO, 'korvex.retail.shopsetting.get.randomserialno/1.0.0', {}],
])('%s shows as off what nobody has set, and tells the till nothing of it', async (route, api, reply) => {
  const counter = demoHost();
  // The reply must be in place before the page starts, since starting it sets off the query. Both
  // null and {} lack the field that is read, so the status falls back to NOT_SET.
  counter.answer(api, reply);
  const page = startPage(AutoPrintAndRandomNoPage, {}, route);
  await vi.waitFor(() => expect(page.state.status.value).toBe(NOT_SET));
  closeStarted();
  expect(await counter.sent(TOLD)).toEqual([]);
});

it('asks again how it stands when nobody has answered', async () => {
  const counter = demoHost();
  const page = startPage(AutoPrintAndRandomNoPage, {}, AUTO_PRINT);
  await vi.waitFor(() => expect(page.state.status.value).toBe(0));
  // The answer is lost but the change has been made: the dispatch rejects, and the reload that it
  // leaves running then brings 1, hence the wait.
  counter.lose('korvex.retail.shop.global.config.set/1.0.0');
  await expect(page.dispatch(setSwitchStatus(true))).rejects.toThrow();
  await vi.waitFor(() => expect(page.state.status.value).toBe(1));
});

it('leaves the switch off that the server has not turned', async () => {
  const counter = demoHost();
  // A false answer is no error: the dispatch resolves, and the status simply isn't updated.
  counter.answer('korvex.retail.shopsetting.update.randomserialno/1.0.0', false);
  const page = startPage(AutoPrintAndRandomNoPage, {}, RANDOM_NO);
  await vi.waitFor(() => expect(page.state.status.value).toBe(0));
  await page.dispatch(setSwitchStatus(true));
  expect(page.state.status.value).toBe(0);
});
