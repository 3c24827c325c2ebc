import { RetailTelephoneChannel } from '@/common_plugin/service/channel/retail_telephone_channel';
import { sayError } from '@/common_plugin/utils/say_reply';
import { QelNavigator } from '@/qel_route_plugin';
import { keepSecret, lastFour, readJson } from '@/toolkit/host_link';
import { type EffectContext, effectTable, Lifecycle } from '@/toolkit/page_store';
import { Salelobal } from '../../common/definition/sale_global';
import { RetailSaleTelephoneChannel } from './definition/retail_sale_telephone_channel';
import { PhoneStatus, TelephoneMessageData } from './model/telephone_message_data';
import { bookingList, memberInfo, TelephoneAction, type TelephoneState, userCrowd } from './telephone_state';
import { getBookingTime } from './telephone_state_data';

keepSecret('page_container', 'mobile', 'phoneNumber');

const callerData = [memberInfo, bookingList, userCrowd];

function readEvent(event: string) {
  try {
    return TelephoneMessageData.fromJson(readJson(event));
  } catch {
    // The channel has written the event down. The error would tell the whole number.
    Salelobal.logI('telephone_view', 'onTelephoneResult(); 处理异常');
    return null;
  }
}

/** Another number is another customer, also where his call has begun unseen, as while somebody else was talking. */
function onTelephoneResult({ state, dispatch }: EffectContext<TelephoneState>, event: string) {
  const message = readEvent(event);
  if (!message) return;
  const { status } = message;
  const isNewCall = status === PhoneStatus.ringing || status === PhoneStatus.callingOut;
  // The line need not say again who is on it.
  if (!isNewCall) message.phoneNumber ||= state.phoneNumber;
  const { phoneNumber } = message;
  const isOther = phoneNumber !== state.phoneNumber;
  dispatch(TelephoneAction.telephoneStatusUpdata(message));
  if (isNewCall || isOther) for (const data of callerData) void dispatch(data.load(phoneNumber));
}

export const telephoneEffects = effectTable<TelephoneState>()
  .on(Lifecycle.initState, (context) => {
    const { phoneNumber, phoneStatus } = context.state;
    Salelobal.logI('telephone_TelephoneState', `initState(); ${lastFour(phoneNumber)}, ${phoneStatus}`);
    RetailTelephoneChannel.register(context, (event) => onTelephoneResult(context, event));
  })
  .on(TelephoneAction.operationStatusHandler, async ({ anchor, dispatch, state }, { key }) => {
    const customer = state.memberInfo.value?.tableBookingUserInfoResponse;
    const sent = RetailSaleTelephoneChannel.operationStatusHandler({
      operationStatus: key,
      bookingPhone: customer?.phone || state.phoneNumber,
      bookingName: customer?.userName ?? '',
      sex: customer?.sex ?? 0,
      bookingTime: getBookingTime(state.bookingList.value ?? []),
    });
    // The host may answer only when its page closes: by then the next customer may be on the line.
    sent.then(() => dispatch(bookingList.reload())).catch((error) => sayError(anchor, error));
  })
  .on(TelephoneAction.registerMember, async ({ state, dispatch }) => {
    await QelNavigator.push('//member/prepay_fast_membership', {
      mobile: state.phoneNumber,
      isBookingCreate: 'true',
    });
    // Each says itself why it has failed. The button doesn't wait: the next customer may be on the line.
    void Promise.allSettled(callerData.map((data) => dispatch(data.reload())));
  });
