/*
 * Draws the page of a call from its state: status line, caller's name, marketing group, bookings,
 * and the member panel for members only. The wording and the choice of operations come from pure
 * functions, so the view only unpacks the loads and passes their values on. Buttons at the bottom
 * send the user's choice back through dispatch.
 */
import { KQButton, KQCupertinoPageScaffold, KQNavigationBar } from '@/qelkitplugins_ui';
import type { Dispatch, ViewProps } from '@/toolkit/page_store';
import { BookingPanel } from './booking_panel';
import { OperationStatus } from './definition/operation_status';
import { MemberPanel } from './member_panel';
import { TelephoneAction, type TelephoneState } from './telephone_state';
import {
  getMemberMarketingClassify,
  getOperationContent,
  getTelephonStatusDesc,
} from './telephone_state_data';
import style from './telephone_view.module.css';

/**
 * For the last button, which is also the only one when a single operation is offered.
 */
const GOLD = { backgroundColor: '#c9a063', highlightBackgroundColor: '#b48c50' };
const TRANSLUCENT = {
  backgroundColor: 'rgba(255, 255, 255, 0.2)',
  highlightBackgroundColor: 'rgba(255, 255, 255, 0.3)',
};

/**
 * The heading takes the first non-empty of user name, customer's phone and calling number; `||` is
 * needed there because `??` would stop at an empty name.
 */
export function TelephoneView({ state, dispatch }: ViewProps<TelephoneState>) {
  const { phoneNumber, phoneStatus, callDuration, memberInfo, bookingList, userCrowd } = state;
  // Null both before the member data is there and when it holds no customer; isKnown tells the two
  // apart.
  const customer = memberInfo.value?.tableBookingUserInfoResponse ?? null;
  const bookings = bookingList.value ?? [];
  // Follows the member load alone. While it runs, registering is not offered, since the caller may
  // turn out to be a member.
  const isKnown = !memberInfo.isLoading;
  // One running load of the three is enough to show the loading note; values already there are
  // drawn meanwhile.
  const isLoading = [memberInfo, bookingList, userCrowd].some((data) => data.isLoading);
  return (
    <div className={style.page}>
      <KQCupertinoPageScaffold
        backgroundColor="transparent"
        navigationBar={
          <KQNavigationBar hasBack backResult={false} backgroundColor="#1f2430" showBorder={false} />
        }
      >
        <div className={style.caller}>
          <p className={style.status}>
            {getTelephonStatusDesc(phoneStatus, callDuration)}
            {isLoading && <small role="status">数据加载取中...</small>}
          </p>
          <h1 className={style.name}>{customer?.userName || customer?.phone || phoneNumber}</h1>
          <p className={style.crowd}>{getMemberMarketingClassify(userCrowd.value, customer, isKnown)}</p>
          <BookingPanel bookings={bookings} />
          {customer?.isMember && (
            <MemberPanel customer={customer} history={memberInfo.value?.tableBookingHistoryInfo ?? null} />
          )}
        </div>
        <Operations operations={getOperationContent(bookings, customer, isKnown)} dispatch={dispatch} />
      </KQCupertinoPageScaffold>
    </div>
  );
}

interface OperationsProps {
  /**
   * Order matters: with registering first and a new booking second, the new booking gets the gold
   * button. Each may occur once, as its key is the React key.
   */
  operations: readonly OperationStatus[];
  dispatch: Dispatch;
}

/** The last one stands out. */
const Operations = ({ operations, dispatch }: OperationsProps) => (
  <div
    className={style.operations}
    data-registers={operations.includes(OperationStatus.REGISTER_MEMBER) || undefined}
  >
    {operations.map((operation) => (
      <KQButton
        key={operation.key}
        title={operation.text}
        size="large2x"
        type="fill"
        width={130}
        customStyle={operation === operations[operations.length - 1] ? GOLD : TRANSLUCENT}
        onPressed={() =>
          dispatch(
            operation === OperationStatus.REGISTER_MEMBER
              ? TelephoneAction.registerMember()
              : TelephoneAction.operationStatusHandler(operation),
          )
        }
      />
    ))}
  </div>
);
