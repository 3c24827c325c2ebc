/*
 * Holds what the page knows of a call and how it changes. Three loads, built by one helper, query
 * the server by phone number: member, bookings and marketing group. The state starts each of them
 * from its own number, and the reducer replaces number, status and duration together when a
 * telephone message comes in.
 */
import { loads } from '@/common_plugin/load';
import { sayError } from '@/common_plugin/utils/say_reply';
import { lastFour } from '@/toolkit/host_link';
import { int, text } from '@/toolkit/model';
import {
  actionTypes,
  copyWith,
  type EffectContext,
  pageState,
  payload,
  reducerTable,
} from '@/toolkit/page_store';
import { Salelobal } from '../../common/definition/sale_global';
import type { OperationStatus } from './definition/operation_status';
import { PhoneStatus, type TelephoneMessageData } from './model/telephone_message_data';
import { TelephoneService } from './service/telephone_service';

/** Something that the shop knows of the caller. Why it has not come is said only while he is still on the line. */
const ofCaller = <Name extends string, Value>(
  name: Name,
  failed: string,
  query: (phone: string) => Promise<Value>,
) =>
  loads(name, async (context: EffectContext<{ phoneNumber: string }>, phone: string) => {
    // The server would find the bookings of everybody.
    if (!phone) return null;
    try {
      // The await keeps a rejected query inside this try; a bare return would skip the catch.
      return await query(phone);
    } catch (error) {
      Salelobal.logI('telephone_effect', `${name} of ${lastFour(phone)}: ${error}`);
      // The query may finish after the page has gone or another number has called, so both are
      // checked before anything is shown.
      if (context.mounted && context.state.phoneNumber === phone) sayError(context.anchor, error, failed);
      // Without the rethrow the load would resolve to undefined, as if the query had succeeded.
      throw error;
    }
  });

export const memberInfo = ofCaller(
  'memberInfo',
  '查询预订数据异常：',
  TelephoneService.queryBookingMemberInfo,
);
export const bookingList = ofCaller(
  'bookingList',
  '查询预订列表异常：',
  TelephoneService.queryBookingListInfo,
);
export const userCrowd = ofCaller('userCrowd', '查询会员营销数据异常：', TelephoneService.queryUsercrowd);

export class TelephoneState extends pageState('TelephoneCallUpPage', {
  phoneNumber: text.or(''),
  phoneStatus: int.or(PhoneStatus.ringing),
}) {
  callDuration = 0;
  /**
   * The base constructor has set phoneNumber before these field initialisers run.
   */
  memberInfo = memberInfo.initial(this.phoneNumber);
  bookingList = bookingList.initial(this.phoneNumber);
  userCrowd = userCrowd.initial(this.phoneNumber);
}

export const TelephoneAction = actionTypes('TelephoneAction', {
  telephoneStatusUpdata: payload<TelephoneMessageData>(),
  operationStatusHandler: payload<OperationStatus>(),
  registerMember: payload(),
});

/**
 * The duration counts only while connected: 75 with that status stays 75, with any other it
 * becomes 0.
 */
export const telephoneReducers = reducerTable<TelephoneState>().on(
  TelephoneAction.telephoneStatusUpdata,
  (state, { status, callDuration, phoneNumber }) =>
    copyWith(state, {
      phoneStatus: status,
      callDuration: status === PhoneStatus.connected ? callDuration : 0,
      phoneNumber,
    }),
);
