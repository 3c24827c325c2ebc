/*
 * Holds the two pages on which a voucher verification can end, one for a full success and one for
 * all else. They share a navigation bar, the actions and one table of effects, and each view
 * dispatches just the actions of its own buttons. The success page is given no more than the code;
 * the error page gets the result, from which it draws the reason and, after a partial success, the
 * voucher.
 */
import { RetailHomeChannel } from '@/common_plugin/service/channel/retail_home_channel';
import { QelNavigator } from '@/qel_route_plugin';
import { KQButton, KQNavigationBar } from '@/qelkitplugins_ui';
import { text } from '@/toolkit/model';
import { openPage } from '@/toolkit/page_container';
import { actionTypes, effectTable, page, pageState, payload, type ViewProps } from '@/toolkit/page_store';
import { VerifyType } from '@/verify_common_plugin/feature/scan_verify/model/verify_result_model';
import {
  VerifyTikTokResult,
  VerifyTikTokStatus,
} from '@/verify_common_plugin/feature/scan_verify/model/verify_tik_tok_result';
import { backToVerifyHome, VERIFY_HOME } from '@/verify_common_plugin/utils/back_to_verify_home';
import { InfoRows } from '@/verify_common_plugin/widget/info_rows';
import { VerifyResult } from '@/verify_common_plugin/widget/verify_result';
import { expiredDate } from './tik_tok_texts';

const ResultAction = actionTypes('VerifyTikTokResultAction', {
  verifyHistory: payload(),
  goOn: payload(),
  finish: payload(),
  verifyAgain: payload(),
});

/**
 * Typed for a plain `object`, since no effect here reads the state; that lets both pages use the
 * table. `verifyAgain` first tries to go back to a verify home that is already open, and opens one
 * only when `popUntil` reports none.
 */
const effects = effectTable<object>()
  .on(ResultAction.verifyHistory, () =>
    QelNavigator.push('//verify/verify_history', { verifyType: VerifyType.tiktok }, true),
  )
  .on(ResultAction.goOn, ({ anchor }) => backToVerifyHome(anchor))
  .on(ResultAction.finish, () => RetailHomeChannel.closeModal())
  // Above this page, a coupon that goes into the cart would bring back its "核销失败".
  .on(
    ResultAction.verifyAgain,
    ({ anchor }) => QelNavigator.popUntil(VERIFY_HOME) || openPage(anchor, VERIFY_HOME),
  );

const Bar = () => <KQNavigationBar title="抖音核销" />;

class VerifyTikTokSuccessState extends pageState('VerifyTikTokSuccessPage', { code: text }) {}

/**
 * `VerifyResult` fills the last of its buttons, so their order makes "完成" the main one. The code
 * is handed on so that the page can make way when the next one is scanned.
 */
const VerifyTikTokSuccessWidget = ({ state, dispatch }: ViewProps<VerifyTikTokSuccessState>) => (
  <VerifyResult
    navigationBar={<Bar />}
    isSuccess
    headline="核销成功"
    code={state.code}
    buttons={[
      { title: '继续核销', onPressed: () => dispatch(ResultAction.goOn()) },
      { title: '完成', onPressed: () => dispatch(ResultAction.finish()) },
    ]}
  >
    <KQButton
      title="查看核销记录"
      size="normal"
      type="text"
      onPressed={() => dispatch(ResultAction.verifyHistory())}
    />
  </VerifyResult>
);

/**
 * Wraps a result that is already a `VerifyTikTokResult`; turning the page's argument into one is
 * left to `initState`.
 */
class VerifyTikTokErrorState {
  constructor(readonly result: VerifyTikTokResult) {}
}

/**
 * No `code` is passed to `VerifyResult`, which then takes null: the page stays when another code
 * is scanned, and the failure is seen.
 */
function VerifyTikTokErrorWidget({ state: { result }, dispatch }: ViewProps<VerifyTikTokErrorState>) {
  const { successCount, failCount, failMessage, title, remainCount, expireTime } = result;
  // Only a partial success names counts: with 2 verified and 1 failed the headline reads
  // "核销成功2张，核销失败1张". A count that is missing shows as "-".
  const isPartialSuccess = result.verifyStatus === VerifyTikTokStatus.some;
  // The reason has its row in both cases, with "-" when there is none. What is left of the voucher
  // and until when it is good is added only after a partial success.
  return (
    <VerifyResult
      navigationBar={<Bar />}
      isSuccess={false}
      headline={
        isPartialSuccess ? `核销成功${successCount ?? '-'}张，核销失败${failCount ?? '-'}张` : '核销失败'
      }
      buttons={[
        { title: '查看核销记录', onPressed: () => dispatch(ResultAction.verifyHistory()) },
        { title: '重新核销', onPressed: () => dispatch(ResultAction.verifyAgain()) },
      ]}
    >
      <div style={{ width: 400 }}>
        <InfoRows
          grey
          rows={[
            ['失败原因', failMessage],
            ...(isPartialSuccess
              ? ([
                  ['商品名称', title],
                  ['剩余数量', `${remainCount ?? '-'}张`],
                  ['有效期', `${expiredDate(expireTime)}到期`],
                ] as const)
              : []),
          ]}
        />
      </div>
    </VerifyResult>
  );
}

export const VerifyTikTokSuccessPage = page({
  initState: ({ args }) => new VerifyTikTokSuccessState(args),
  view: VerifyTikTokSuccessWidget,
  effects,
});

/** Says what failed, also when some of the vouchers were verified. */
export const VerifyTikTokErrorPage = page({
  // A result handed over as an object of its class is kept as it is. Anything else goes through
  // `fromJson`, with an empty object in place of a missing one, so that the view has a result to
  // read.
  initState: ({ args }) => {
    const { tikTokVerifyResult: result } = args;
    return new VerifyTikTokErrorState(
      result instanceof VerifyTikTokResult ? result : VerifyTikTokResult.fromJson(result ?? {}),
    );
  },
  view: VerifyTikTokErrorWidget,
  effects,
});
