/*
 * Pins down the pure functions that turn bookings, member data and call seconds into what the
 * telephone page shows. Small builders make the customers and bookings, and the tables list one
 * case per row.
 */
import { expect, it } from 'vitest';
import { BookingListItemResponse, BookingStatus } from './model/booking_list_response';
import { TableBookingUserInfoResponse } from './model/telephone_member_response';
import {
  formatTime,
  getBookingTime,
  getMemberMarketingClassify,
  getOperationContent,
} from './telephone_state_data';

const { notReviewed, notArrived } = BookingStatus;
const member = new TableBookingUserInfoResponse({ isMember: true });
const guest = new TableBookingUserInfoResponse({ userName: '周先生' });
/**
 * The start time is the booking's index as text, so an expected time tells which booking was
 * picked.
 */
const booked = (...statuses: number[]) =>
  statuses.map(
    (bookingStatus, index) => new BookingListItemResponse({ bookingStatus, bookingStartTime: `${index}` }),
  );

// In the last row the booking to review comes first, yet the one not arrived decides: the kind
// outranks the order.
it.each<[string, number[], TableBookingUserInfoResponse | null, boolean, string[]]>([
  ['an unknown caller', [], null, true, ['注册会员', '新建预订']],
  ['a guest whose bookings are over', [60], guest, true, ['注册会员', '新建预订']],
  ['a member', [], member, true, ['新建预订']],
  ['whoever is still looked for', [], null, false, ['新建预订']],
  ['a booking to review', [notReviewed], guest, true, ['新建预订', '去审核']],
  ['a booking of each kind', [notReviewed, notArrived], member, true, ['新建预订', '查看预订']],
])('offers for %s', (_, statuses, customer, isKnown, texts) => {
  expect(getOperationContent(booked(...statuses), customer, isKnown).map(({ text }) => text)).toEqual(texts);
});

it('takes the time of the first open booking', () => {
  // Times are '0', '1' and '2'; status 60 is not open, so the second booking wins.
  expect(getBookingTime(booked(60, notArrived, notReviewed))).toBe('1');
  expect(getBookingTime(booked(60))).toBe('');
});

// 3725 is 1 hour, 2 minutes and 5 seconds; hours may grow past two digits.
it.each([
  [0, '00:00'],
  [75, '01:15'],
  [3725, '01:02:05'],
  [360_000, '100:00:00'],
])('shows %i seconds as %s', (seconds, text) => expect(formatTime(seconds)).toBe(text));

// Null stays blank even for a known non-member, while an empty group gives the text for winning
// him.
it.each<[string | null, TableBookingUserInfoResponse | null, boolean, string]>([
  [null, null, true, ''],
  ['', null, true, '需要留存客户'],
  ['高价值客户', null, false, '高价值客户'],
  ['高价值客户', member, true, '高价值客户'],
  ['null', member, true, ''],
])('shows the group %s', (crowd, customer, isKnown, text) =>
  expect(getMemberMarketingClassify(crowd, customer, isKnown)).toBe(text),
);
