/*
 * Shows whether a verification succeeded, and below that the record, where one can be asked for.
 * The state decides both from the page arguments: isSuccess picks the headline, the code and the
 * button's title, while verifyInfo says whether there is a record to load. A failure shows its
 * reason instead, if one was handed over. The button dispatches close, and the page's effect then
 * closes the page.
 */
import { LoadedView } from '@/common_plugin/load';
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { KQNavigationBar } from '@/qelkitplugins_ui';
import { closePage } from '@/toolkit/page_container';
import { actionTypes, effectTable, page, payload, type ViewProps } from '@/toolkit/page_store';
import { InfoRows } from '../../widget/info_rows';
import { VerifyResult } from '../../widget/verify_result';
import { recordValue, verifyTypeText } from './coupon_texts';
import style from './verify_coupon_result_page.module.css';
import { VerifyCouponResultState, verifyInfo } from './verify_coupon_result_state';

const VerifyCouponResultAction = actionTypes('VerifyCouponResultAction', { close: payload() });

export const VerifyCouponResultView = ({ state, dispatch }: ViewProps<VerifyCouponResultState>) => (
  <VerifyResult
    navigationBar={<KQNavigationBar title="验证卡券" hasBack />}
    isSuccess={state.isSuccess}
    size={42}
    headline={state.isSuccess ? '验证成功' : '验证失败'}
    code={state.isSuccess ? state.verifyCode : null}
    buttons={[
      {
        title: state.isSuccess ? '完成' : '关闭',
        // The view has no anchor to close the page with, so it leaves that to the effect.
        onPressed: () => dispatch(VerifyCouponResultAction.close()),
      },
    ]}
  >
    {!state.isSuccess && state.errorMsg !== null && <p>失败原因：{state.errorMsg}</p>}
    {state.verifyInfo.asked && <Record state={state} dispatch={dispatch} />}
  </VerifyResult>
);

/**
 * Used only when verifyInfo was asked, which takes a verifyId above 0. That already means success,
 * so the current state can be a fixed text. The usage limit comes from the coupon that was handed
 * over, not from the loaded record, and the number falls back to 1 when the record has none.
 */
const Record = ({ state, dispatch }: Pick<ViewProps<VerifyCouponResultState>, 'state' | 'dispatch'>) => (
  <div className={style.record}>
    <LoadedView of={state.verifyInfo} dispatch={dispatch}>
      {(record) => (
        <>
          <InfoRows
            grey
            none=""
            rows={[
              ['名称', record.title],
              ['面值', recordValue(record)],
              ['张数', `${record.verifyNum ?? 1}张`],
              ['使用限制', state.couponInfo?.promotionDesc],
              ['补充说明', record.description],
            ]}
          />
          <InfoRows
            grey
            none=""
            rows={[
              ['当前状态', '核销成功'],
              ['交易号', record.tradeNo],
              ['交易时间', DateFormatUtils.toDateAndTime(record.createdAt)],
              ['验证方式', verifyTypeText(record)],
              ['操作人员', record.adminAccount],
            ]}
          />
        </>
      )}
    </LoadedView>
  </div>
);

/** Shows how the verification of a coupon ended, with its record. The tablet has a page of its own. */
export const VerifyCouponResultPage = page({
  initState: ({ args }) => new VerifyCouponResultState(args),
  view: VerifyCouponResultView,
  loads: [verifyInfo],
  effects: effectTable<VerifyCouponResultState>().on(VerifyCouponResultAction.close, ({ anchor }) =>
    closePage(anchor),
  ),
});
