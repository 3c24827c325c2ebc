import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { callServer } from '@/qel_net_plugin';
import { keepSecret } from '@/toolkit/host_link';
import { any, record, text } from '@/toolkit/model';
import { BookingListResponse } from '../model/booking_list_response';
import { TelephoneMemberResponse } from '../model/telephone_member_response';

const CUSTOMER = 'korvex.retail.booking.query.userinfo/1.0.0';
const BOOKINGS = 'korvex.retail.booking.list/1.0.0';
const CROWD = 'korvex.retail.booking.query.usercrowd/1.0.0';
keepSecret(CUSTOMER, 'phone');
keepSecret(BOOKINGS, 'phone_or_name');
keepSecret(CROWD, 'phone');

/** An object without any key is a caller of no group. */
function groupIn(result: unknown) {
  const { user_crowd_name: name = '' } = record(any).required.read(result, 'user crowd');
  return text.required.read(name, 'user_crowd_name');
}

/** What the shop knows of a caller, by the number. */
export const TelephoneService = {
  queryBookingMemberInfo: (phone: string) =>
    callServer(CUSTOMER, { phone }, (result) => TelephoneMemberResponse.fromJson(result)),

  /** The bookings from today on. */
  queryBookingListInfo: (phone: string) => {
    const booking_start_time = `${DateFormatUtils.toDate(new Date())} 00:00:00`;
    const request = { phone_or_name: phone, page_no: 1, page_size: 100, booking_start_time };
    return callServer(BOOKINGS, request, (result) => BookingListResponse.fromJson(result).items);
  },

  /** The marketing group of the caller; an empty text for none. */
  queryUsercrowd: (phone: string) => callServer(CROWD, { phone }, groupIn),
};
