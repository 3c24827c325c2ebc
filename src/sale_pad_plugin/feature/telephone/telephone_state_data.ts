import { Salelobal } from '../../common/definition/sale_global';
import { OperationStatus } from './definition/operation_status';
import { type BookingListItemResponse, BookingStatus } from './model/booking_list_response';
import type { TableBookingUserInfoResponse } from './model/telephone_member_response';
import { PhoneStatus } from './model/telephone_message_data';

type Bookings = readonly BookingListItemResponse[];
type Customer = TableBookingUserInfoResponse | null;

const MOST_TAGS = 10;

export const getNotReviewedData = (bookings: Bookings) =>
  bookings.find(({ bookingStatus }) => bookingStatus === BookingStatus.notReviewed);
export const getNotArriveStore = (bookings: Bookings) =>
  bookings.find(({ bookingStatus }) => bookingStatus === BookingStatus.notArrived);

/** The time of the first open booking, whichever kind it is. */
export const getBookingTime = (bookings: Bookings) =>
  bookings.find((booking) => getNotReviewedData([booking]) || getNotArriveStore([booking]))
    ?.bookingStartTime ?? '';

/** What can be done for the caller, one or two things. As long as the customer is on his way, he may be a member. */
export function getOperationContent(bookings: Bookings, customer: Customer, isKnown: boolean) {
  const { NEW_BOOKING, LOOK_BOOKING, REVIEWED, REGISTER_MEMBER } = OperationStatus;
  if (getNotArriveStore(bookings)) return [NEW_BOOKING, LOOK_BOOKING];
  if (getNotReviewedData(bookings)) return [NEW_BOOKING, REVIEWED];
  return isKnown && !customer?.isMember ? [REGISTER_MEMBER, NEW_BOOKING] : [NEW_BOOKING];
}

const twoDigits = (part: number) => String(part).padStart(2, '0');

/** "01:15", and from an hour on "01:02:05" */
export function formatTime(seconds: number) {
  const hours = Math.floor(seconds / 3600);
  const rest = [Math.floor((seconds % 3600) / 60), seconds % 60];
  return (hours > 0 ? [hours, ...rest] : rest).map(twoDigits).join(':');
}

const STATUS: Record<number, string> = {
  [PhoneStatus.ended]: '通话结束',
  [PhoneStatus.ringing]: '客户来电...',
  [PhoneStatus.callingOut]: '正在呼叫...',
};

export const getTelephonStatusDesc = (status: number, callDuration: number) =>
  status === PhoneStatus.connected ? formatTime(callDuration) : (STATUS[status] ?? '');

/** The marketing group. A caller who is no member is one to win, also without a group. */
export const getMemberMarketingClassify = (crowd: string | null, customer: Customer, isKnown: boolean) =>
  crowd !== null && isKnown && !customer?.isMember ? '需要留存客户' : Salelobal.stringEmptyReplace(crowd, '');

export const getTagData = (customer: Customer) => [...new Set(customer?.tags)].slice(0, MOST_TAGS);
