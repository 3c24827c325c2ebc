/*
 * Shows how the verification of a coupon ended: its name and code after a success, the reason
 * after a failure. The view reads the state that `verifyInfo` loads, and its single button leads
 * through the `done` action to the effect that goes back to the verify home.
 */
import { KQNavigationBar } from '@/qelkitplugins_ui';
import { actionTypes, effectTable, page, payload, type ViewProps } from '@/toolkit/page_store';
import {
  VerifyCouponResultState,
  verifyInfo,
} from '@/verify_common_plugin/feature/coupon/verify_coupon_result_state';
import { backToVerifyHome } from '@/verify_common_plugin/utils/back_to_verify_home';
import { InfoRows } from '@/verify_common_plugin/widget/info_rows';
import { VerifyResult } from '@/verify_common_plugin/widget/verify_result';

const VerifyResultAction = actionTypes('VerifyResultAction', { done: payload() });

/**
 * The code is handed on only after a success; null marks a page that stays when another code is
 * scanned, so that the failure is seen. A null `errorMsg` leaves out the line with the reason.
 */
const VerifyResultView = ({ state, dispatch }: ViewProps<VerifyCouponResultState>) => (
  <VerifyResult
    navigationBar={<KQNavigationBar title="验证卡券" leadingItems={[]} />}
    isSuccess={state.isSuccess}
    size={180}
    headline={state.isSuccess ? '核销成功（仅做核销记录不扣库）' : '核销失败'}
    code={state.isSuccess ? state.verifyCode : null}
    buttons={[
      { title: state.isSuccess ? '完成' : '关闭', onPressed: () => dispatch(VerifyResultAction.done()) },
    ]}
  >
    {state.isSuccess ? (
      <div style={{ width: 320 }}>
        <InfoRows
          grey
          none=""
          rows={[
            ['卡券名称', state.couponInfo?.name],
            ['券码', state.verifyCode],
          ]}
        />
      </div>
    ) : (
      state.errorMsg !== null && <p>失败原因：{state.errorMsg}</p>
    )}
  </VerifyResult>
);

/** Says whether a coupon of the shop is now used up. */
export const VerifyResultPage = page({
  initState: ({ args }) => new VerifyCouponResultState(args),
  view: VerifyResultView,
  loads: [verifyInfo],
  effects: effectTable<VerifyCouponResultState>().on(VerifyResultAction.done, ({ anchor }) =>
    backToVerifyHome(anchor),
  ),
});
