/*
 * Shows the record of a coupon that was verified earlier, with a button to revoke it. The record
 * is loaded into `detail`; `LoadedView` hands it to the rows once it is there. A tap on the button
 * dispatches `openOrder` or `revoke`, which the effects carry out, and after a revocation the
 * fresh record comes back the same way.
 */
import { LoadedView } from '@/common_plugin/load';
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { KQButton } from '@/qelkitplugins_ui';
import { page, type ViewProps } from '@/toolkit/page_store';
import { InfoRows } from '../../widget/info_rows';
import { RecordPage } from '../../widget/record_page';
import { platformOf } from '../scan_verify/model/third_party_platform';
import { ThirdPartyVerifyScene } from '../scan_verify/model/third_party_verify_detail_model';
import { countText, priceText } from './record_texts';
import { thirdPartyVerifyDetailEffects } from './third_party_verify_detail_effect';
import {
  detail,
  ThirdPartyVerifyDetailAction,
  ThirdPartyVerifyDetailState,
} from './third_party_verify_detail_state';

/**
 * The button stands outside `LoadedView`, so it has to look at the value itself. While the record
 * is loaded anew the value is gone and the button with it, which keeps a tap from working on the
 * old codes.
 */
const ThirdPartyVerifyDetailView = ({ state, dispatch }: ViewProps<ThirdPartyVerifyDetailState>) => (
  <RecordPage button={state.detail.value && <RevokeButton state={state} dispatch={dispatch} />}>
    <LoadedView of={state.detail} dispatch={dispatch}>
      {(record) => (
        <>
          <InfoRows
            title="核销信息"
            rows={[
              ['核销员', record.verifyOperatorName],
              ['核销时间', DateFormatUtils.toDateAndTime(record.verifyTime)],
              ['核销方式', ThirdPartyVerifyScene.descriptionOf(record.verifyScene)],
            ]}
          />
          <InfoRows
            title="权益信息"
            rows={[
              ['渠道', platformOf(record.platform)?.recordName ?? '其他'],
              ['卡券名称', record.couponName],
              ['次数', countText(record)],
              ['有效期', record.expireTime && `${record.expireTime}到期`],
              ['金额', priceText(record)],
            ]}
          />
        </>
      )}
    </LoadedView>
  </RecordPage>
);

/** A coupon that was verified with an order is revoked there. */
function RevokeButton({
  state,
  dispatch,
}: Pick<ViewProps<ThirdPartyVerifyDetailState>, 'state' | 'dispatch'>) {
  // An order is enough to enable the button, even with no codes listed, as the tap then only opens
  // that order. Without one, at least one code must be left: a missing list or a length of 0
  // disables it.
  const canRevoke = state.orderNo || state.detail.value?.canRevertCouponCodes?.length;
  const Action = ThirdPartyVerifyDetailAction;
  return (
    <KQButton
      title="撤销核销，原路退款"
      size="large"
      type="fill"
      state={canRevoke ? 'normal' : 'disable'}
      onPressed={() => dispatch(state.orderNo ? Action.openOrder() : Action.revoke())}
    />
  );
}

/** The record of a verified coupon of another platform, from which it can be revoked. */
export const ThirdPartyVerifyDetailPage = page({
  // A `recordId` of '9001' becomes 9001, an empty text null. With null the detail stays idle and
  // the effect on `initState` closes the page.
  initState: ({ args }) => new ThirdPartyVerifyDetailState(args),
  view: ThirdPartyVerifyDetailView,
  loads: [detail],
  effects: thirdPartyVerifyDetailEffects,
});
