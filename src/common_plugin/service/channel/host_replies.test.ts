/*
 * Checks how answers of the host are turned into values for the caller, and what is sent to it.
 * The first table gives a fake host one answer for one method, asks through the channel and
 * compares the value or the kind of error. Some calls fall back to a default when the host fails,
 * while others pass the error on, so the table fixes this call by call. The remaining tests look
 * at the choice dialog, the arguments sent and an event that the host starts itself.
 */
import { expect, it, onTestFinished } from 'vitest';
import { fakeHost } from '@/toolkit/host_link/fake_host';
import { SelectOption } from '../../model/select_option';
import { QelEventBus } from '../../qel_event_bus';
import { EventTracker } from './event_tracker';
import { RetailPrinterChannel } from './retail_printer_channel';
import { RetailPrinterSettingChannel } from './retail_printer_setting_channel';
import { RetailSaleChannel, RetailSaleModelPageHalfMode } from './retail_sale_channel';
import { RetailVerifyChannel } from './retail_scanner_channel';
import { RetailShopCartChannel } from './retail_shop_cart_channel';
import { RetailStaff } from './retail_staff';

/**
 * Given as an answer, this function is run when the host is called, so the call fails with its
 * error.
 */
const refuse = () => {
  throw new Error('The host is busy.');
};

const printer = RetailPrinterSettingChannel;
const cart = RetailShopCartChannel;
/**
 * Both coupon rows ask with this same query, so their results 0 and 2 come from the length of the
 * host's list alone; numbers and texts in it count alike.
 */
const use = { code: '1', thirdSubCouponInfo: null, thirdOrderId: null };

/** What the host answers, and what the caller gets; an error stands for a call that must fail. */
it.each<[string, string, unknown, () => Promise<unknown>, unknown]>([
  ['a missing handover switch', 'hand_over_switch', null, RetailStaff.getHandOverSwitch, true],
  ['a handover switch that is off', 'hand_over_switch', false, RetailStaff.getHandOverSwitch, false],
  ['a missing report switch', 'daily_report_switch', null, RetailStaff.getDailyReportSwitch, true],
  ['a report switch that fails', 'daily_report_switch', refuse, RetailStaff.getDailyReportSwitch, Error],
  ['missing voucher support', 'supportTikTokVerify', null, RetailVerifyChannel.supportTikTok, false],
  ['a tracking answer of another kind', 'trackEvent', 1, () => EventTracker.trackEvent('open'), TypeError],

  ['a test print without answer', 'test_Print', null, () => printer.testPrint({}), false],
  ['a test print that fails', 'test_Print', refuse, () => printer.testPrint({}), false],
  ['a print flow in words', 'print_new_process', 'yes', printer.newPrintFlow, false],
  ['a missing camera', 'is_back_camera', null, printer.isHasBackCamera, null],
  [
    'whatever the network page answers',
    'jump_network_connect_page',
    null,
    () => printer.jumpNetworkConnectPage({}),
    null,
  ],
  [
    'a connection',
    'change_printer_connect_status',
    '{"succeed":true}',
    () => printer.changePrinterConnectStatus('7'),
    { succeed: true },
  ],
  [
    'a connection as a map',
    'change_printer_connect_status',
    {},
    () => printer.changePrinterConnectStatus('7'),
    TypeError,
  ],
  ['a task that is no map', 'cancel_printer_task', '[]', () => printer.cancelPrinterTask('7'), TypeError],

  ['a colour', 'industryThemeColor', '#1989FA', RetailSaleChannel.getIndustryThemeColor, '#1989fa'],
  [
    'a colour with alpha',
    'industryThemeColor',
    '#801989FA',
    RetailSaleChannel.getIndustryThemeColor,
    '#1989fa80',
  ],
  [
    'a colour as an integer',
    'industryThemeColor',
    -15103494,
    RetailSaleChannel.getIndustryThemeColor,
    '#1989fa',
  ],
  [
    'a colour without its mark',
    'industryThemeColor',
    '1989FA',
    RetailSaleChannel.getIndustryThemeColor,
    null,
  ],
  ['a short colour', 'industryThemeColor', '#19F', RetailSaleChannel.getIndustryThemeColor, null],
  ['a colour that is a fraction', 'industryThemeColor', 1.5, RetailSaleChannel.getIndustryThemeColor, null],
  [
    'a colour that is none',
    'industryThemeColor',
    '#19Z9FA',
    RetailSaleChannel.getIndustryThemeColor,
    TypeError,
  ],

  [
    'the platforms in the cart',
    'usedGroupCouponPlatforms',
    '[1,3]',
    cart.getUsedGroupCouponPlatforms,
    [1, 3],
  ],
  [
    'platforms that are texts',
    'usedGroupCouponPlatforms',
    '["1"]',
    cart.getUsedGroupCouponPlatforms,
    TypeError,
  ],
  ['platforms outside a text', 'enabledCouponTypeList', [1], cart.getEnabledCouponTypeList, TypeError],
  ['no use of a coupon', 'usedActivityIds', '[]', () => cart.getUsedActivityIds(use), 0],
  ['two uses of a coupon', 'usedActivityIds', '[4,"5"]', () => cart.getUsedActivityIds(use), 2],
  [
    'a conflict check that fails',
    'getMeituanCouponConflictMessage',
    refuse,
    () => cart.getMeituanCouponConflictMessageInCart(true),
    null,
  ],
  [
    'a cart check that fails',
    'isShopCartModeSupportGoodsCouponVerify',
    refuse,
    cart.isShopCartModeSupportGoodsCouponVerify,
    true,
  ],
])('%s', async (_, method, answer, ask, expected) => {
  // Only the method under test gets an answer. For colours, the text form has alpha first:
  // '#801989FA' becomes '#1989fa80'. The integer -15103494 is FF1989FA as 32 unsigned bits, and
  // its full alpha is dropped, which gives '#1989fa'.
  fakeHost({ [method]: answer });
  // An error class as the expected value means that the call must reject. `Error` accepts an error
  // of any kind, `TypeError` only an answer of the wrong shape.
  if (typeof expected === 'function') await expect(ask()).rejects.toThrow(expected as ErrorConstructor);
  else expect(await ask()).toEqual(expected);
});

// The reply may be JSON text or a map, and an empty map gives the defaults 0 and ''. Null, a list
// or a failing host means that nothing was chosen.
it.each([
  ['{"id":3,"name":"A"}', [3, 'A']],
  [{ id: 3.0, name: 'A' }, [3, 'A']],
  [{}, [0, '']],
  [null, null],
  ['[]', null],
  [refuse, null],
])('a choice answered with %j', async (reply, chosen) => {
  const host = fakeHost({ showSelectDialog: reply });
  // Stays null unless the callback runs. In the failing case the call must also resolve, or the
  // `await` below would throw.
  let seen: unknown = null;
  await printer.showSelectDialog(
    '纸张间隙',
    [new SelectOption({ id: 1, name: '1mm' })],
    0,
    ({ id, name }) => {
      seen = [id, name];
    },
  );
  expect(seen).toEqual(chosen);
  // The third entry of a recorded call holds its arguments: the option went out as a plain map of
  // id and name.
  expect(host.calls[0]?.[2]).toEqual({
    title: '纸张间隙',
    options: [{ id: 1, name: '1mm' }],
    initialIndex: 0,
  });
});

it('sends every key, with null for what is not known', async () => {
  const host = fakeHost({ trackEvent: true, sync_business_print: '打印成功', connect_wifi_device_v2: null });
  await EventTracker.trackEvent('close_page', { type: 'custom' });
  // `buLpnId` is left out on purpose; the host must still get the key, with null. `toEqual` tells
  // null from a missing key, so the comparison below would notice.
  await RetailPrinterChannel.printDailyReport({
    type: '1',
    billNo: null,
    queryDate: '2024-05-06',
    isLoginOut: '1',
  });
  // The type is not given here and goes out as an empty text, not as null.
  await printer.connectWifiPrinterActionV2('c', 'k', 'n');
  expect(host.calls.map((call) => call[2])).toEqual([
    { eventId: 'close_page', eventName: null, eventParam: {}, pageType: null, type: 'custom' },
    { params: { type: '1', billNo: null, queryDate: '2024-05-06', buLpnId: null, isLoginOut: '1' } },
    { code: 'c', key: 'k', name: 'n', type: '' },
  ]);
});

it('posts each change of the half-screen mode on the event bus', async () => {
  const host = fakeHost();
  const seen: boolean[] = [];
  // The bus outlives the test, so the function returned by `on` is run as cleanup, even when an
  // expectation fails.
  onTestFinished(
    QelEventBus.eventBus.on(RetailSaleModelPageHalfMode, (event) => seen.push(event.isHalfMode)),
  );
  // Only `true` itself switches the mode on; the number 1 is read as false, but still posts an
  // event.
  for (const value of [true, 1]) host.callApp('RetailSaleChannel', 'reload_page_modal_half_mode', value);
  // The bus delivers in microtasks, so the list would still be empty without this pause.
  await Promise.resolve();
  expect(seen).toEqual([true, false]);
});
