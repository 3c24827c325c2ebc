/*
 * Plays telephone events to the call page through a demo host and checks whose data the page then
 * holds. `openCall` starts the page as if a number were ringing, and its helpers send an event,
 * wait for the three loads and return the latest booking request. The cases turn on order: replies
 * that come late, calls that overlap, and events without a number.
 */
import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { startPage } from '@/toolkit/page_store';
import { wait } from '@/toolkit/wait';
import { OperationStatus } from './definition/operation_status';
import { TelephoneCallUpPage } from './telephone_page';
import { TelephoneAction } from './telephone_state';

const CUSTOMER = 'korvex.retail.booking.query.userinfo/1.0.0';
const BOOKINGS = 'korvex.retail.booking.list/1.0.0';
const SENT = 'retail_sale_telephone_channel/operationStatusKey';
const CHEN = '13800138000';
const WANG = '13800138001';

function openCall(phoneNumber: string) {
  const counter = demoHost();
  const page = startPage(TelephoneCallUpPage, { phoneNumber, phoneStatus: 2 });
  // Loaded means that none of the three is on its way; a list that has failed counts as well.
  const isLoaded = () =>
    vi.waitFor(() => {
      const { memberInfo, bookingList, userCrowd } = page.state;
      expect([memberInfo, bookingList, userCrowd].map(({ isLoading }) => isLoading)).not.toContain(true);
    });
  // Waits for the loads that the event may have started. A test that needs two events to overlap
  // leaves out the await.
  const line = async (status: 1 | 2 | 3 | 4, number: string, callDuration = 0) => {
    await counter.telephone({ status, callDuration, phoneNumber: number });
    await isLoaded();
  };
  const name = () => page.state.memberInfo.value?.tableBookingUserInfoResponse?.userName;
  // Returns the last request sent to the host, not its answer.
  const book = async (operation: OperationStatus = OperationStatus.NEW_BOOKING) => {
    await page.dispatch(TelephoneAction.operationStatusHandler(operation));
    return (await counter.sent(SENT)).at(-1);
  };
  return { counter, page, isLoaded, line, name, book };
}

it('shows the data of whoever the line names, also when somebody has rung during a call', async () => {
  const { counter, page, line, isLoaded, name, book } = openCall(CHEN);
  await isLoaded();
  await line(3, CHEN, 7);
  // Connecting is no new call and the number is the same, so the data from the start are kept
  // without a second request.
  expect(await counter.sent(CUSTOMER)).toHaveLength(1);
  await line(2, WANG);
  expect(name()).toBe('王海涛');
  expect(page.state.callDuration).toBe(0);
  // Status 3 starts no call, yet the number differs from the one on show, and that alone makes the
  // page load again.
  await line(3, CHEN, 9);
  expect(name()).toBe('陈静');
  expect(page.state.callDuration).toBe(9);
  expect(await book()).toMatchObject({ bookingPhone: CHEN, bookingName: '陈静', sex: 2 });
  await line(1, CHEN);
  expect(name()).toBe('陈静');
});

it('keeps the caller when the line doesn’t name him again, and waits for no answer to a booking', async () => {
  const { counter, page, line, isLoaded, name, book } = openCall(CHEN);
  await isLoaded();
  await line(3, '', 7);
  // Here the key is missing altogether. It is read as an empty text, and the known number is
  // filled in as it is for the event before.
  await counter.telephone('{"status":1,"callDuration":0}');
  expect(page.state).toMatchObject({ phoneNumber: CHEN, phoneStatus: 1 });
  expect(name()).toBe('陈静');
  // With an answer a minute away, `book` returns in time only if the effect doesn't await the
  // host.
  await counter.delay(SENT, 60_000);
  expect(await book()).toMatchObject({ bookingPhone: CHEN });
  // The action has long ended when the refusal comes, so the error must reach the clerk as a
  // toast.
  await counter.refuse(SENT, { code: 1, message: '收银台忙' });
  await book();
  await vi.waitFor(async () => expect(await counter.toasts()).toEqual(['收银台忙']));
  // A ringing call without a number is a new, unknown caller, so the old number must not be filled
  // in.
  await line(2, '');
  expect(name()).toBeUndefined();
});

it('lets data that come late show under no other number', async () => {
  const { counter, line, isLoaded, name, book } = openCall(CHEN);
  await isLoaded();
  counter.delay(CUSTOMER, 50);
  // Not awaited: the next call comes while this customer's reply is still under way.
  void line(2, CHEN);
  await line(2, '15500001111');
  // Outlasts the delay of 50 ms, so the late reply has arrived before the check.
  await wait(80);
  expect(name()).toBeUndefined();
  expect(await book()).toMatchObject({ bookingPhone: '15500001111', bookingName: '', bookingTime: '' });
});

it('books for the number on the line where the customer has none', async () => {
  const { counter, line, book } = openCall('');
  counter.alter(CUSTOMER, (reply) => {
    // An empty text and not null: the fallback to the number on the line must cover both, while
    // the name still comes from the customer.
    reply.table_booking_user_info_response.phone = '';
  });
  await line(2, CHEN);
  expect(await book()).toMatchObject({ bookingPhone: CHEN, bookingName: '陈静' });
});

it('asks for nobody without a number, and ignores an event that tells too little', async () => {
  const { counter, page, line, isLoaded } = openCall('');
  await isLoaded();
  expect(await counter.sent(BOOKINGS)).toEqual([]);
  await line(2, CHEN);
  expect(page.state.bookingList.value).toHaveLength(2);
  // The required duration is missing, so the whole event is dropped and the caller before it
  // stays.
  await counter.telephone(`{"status":2,"phoneNumber":"${WANG}"}`);
  expect(page.state.phoneNumber).toBe(CHEN);
  await line(2, '');
  expect(page.state.bookingList.value).toBeNull();
  // Still the one request of the known caller: a load for an empty number clears the list without
  // asking the server.
  expect(await counter.sent(BOOKINGS)).toHaveLength(1);
  // Neither the start of the page nor the unreadable event may put a whole number into the log.
  expect(JSON.stringify(await counter.calls('retail_log_channel'))).not.toMatch(/1380013800\d/);
});

it('has a booking reviewed, and shows what has become of it', async () => {
  const { counter, page, isLoaded, book } = openCall(WANG);
  await isLoaded();
  const [booking] = page.state.bookingList.value ?? [];
  expect(await book(OperationStatus.REVIEWED)).toMatchObject({
    operationStatus: 'reviewed',
    bookingTime: booking?.bookingStartTime,
  });
  // Status 40 shows that the list was loaded again after the host had answered.
  const isAccepted = () => expect(page.state.bookingList.value).toMatchObject([{ bookingStatus: 40 }]);
  await vi.waitFor(isAccepted);
  counter.refuse(BOOKINGS, { code: 500, message: '系统繁忙' });
  await book();
  await vi.waitFor(async () => expect((await counter.toasts()).at(-1)).toBe('页面未刷新：系统繁忙'));
  // A reload that fails leaves the old list in place, and the toast says that it wasn't refreshed.
  isAccepted();
});

it('registers the next caller while the data of a new member are late', async () => {
  const { counter, page, isLoaded } = openCall(CHEN);
  await isLoaded();
  counter.answer('page_container/open', null);
  counter.delay(CUSTOMER, 50);
  await page.dispatch(TelephoneAction.registerMember());
  // The action has ended although the customer is still loading, so the button is free for the
  // next caller.
  expect(page.state.memberInfo.isLoading).toBe(true);
  await isLoaded();
});

it('says what has not come, and only of the present caller', async () => {
  const { counter, page, line, isLoaded } = openCall(CHEN);
  await isLoaded();
  const refusal = { code: 500, message: '系统繁忙' };
  counter.delay(CUSTOMER, 30);
  counter.refuse(CUSTOMER, refusal);
  void line(2, CHEN);
  await line(2, WANG);
  // By now the refusal for the first caller has come; it must stay silent, as somebody else is on
  // the line.
  await wait(60);
  expect(await counter.toasts()).toEqual([]);
  counter.refuse(BOOKINGS, refusal);
  // The same number rings again, which loads everything anew. The refused bookings give one toast
  // and leave the customer's data alone.
  await line(2, WANG);
  expect(await counter.toasts()).toEqual(['查询预订列表异常：系统繁忙']);
  expect(page.state.memberInfo.value).not.toBeNull();
});
