/*
 * Shows a refused code from the arguments that the page is opened with: a title by type, a
 * headline, an explanation and the code itself. The two buttons only dispatch actions. The effect
 * table turns one into a push of the history page with the same type, and the other into closing
 * this page by its anchor.
 */
import { QelNavigator } from '@/qel_route_plugin';
import { KQNavigationBar } from '@/qelkitplugins_ui';
import { codeOf, text } from '@/toolkit/model';
import { closePage } from '@/toolkit/page_container';
import { actionTypes, effectTable, page, pageState, payload, type ViewProps } from '@/toolkit/page_store';
import { VerifyType } from '@/verify_common_plugin/feature/scan_verify/model/verify_result_model';
import { VerifyResult } from '@/verify_common_plugin/widget/verify_result';

/**
 * A Record over the whole enum makes the compiler demand an entry as soon as a VerifyType is
 * added.
 */
const titles: Record<VerifyType, string> = {
  [VerifyType.selfFetch]: '到店自提核销',
  [VerifyType.virtualOrder]: '虚拟商品核销',
  [VerifyType.virtualTicket]: '电子卡券核销',
  [VerifyType.couponCode]: '券码核销',
  [VerifyType.benefitCard]: '权益卡券核销',
  [VerifyType.blindBox]: '盲盒核销',
  [VerifyType.speaker]: '唱单宝',
  [VerifyType.selfFetchSimple]: '到店自提核销',
  [VerifyType.tiktok]: '',
  [VerifyType.thirdPartyCoupon]: '三方券核销',
  [VerifyType.kqTimesCard]: '卡项核销',
};

/**
 * Neither action carries a payload: the effects take the type from the state and the page from the
 * anchor.
 */
export const VerifyErrorAction = actionTypes('VerifyErrorAction', {
  verifyHistory: payload(),
  done: payload(),
});

/** A type that we don't know leaves the page without a title. */
class VerifyErrorState extends pageState('VerifyErrorPage', {
  verifyType: codeOf(VerifyType, null),
  errorContent: text,
  errorSub: text,
  code: text,
}) {}

/**
 * The type can be null, which is no key of `titles`, so it is checked before the lookup. A missing
 * `errorContent` gives an empty headline.
 */
const VerifyHomeWidget = ({ state, dispatch }: ViewProps<VerifyErrorState>) => (
  <VerifyResult
    navigationBar={<KQNavigationBar title={state.verifyType ? titles[state.verifyType] : ''} />}
    isSuccess={false}
    headline={state.errorContent ?? ''}
    code={state.code}
    buttons={[
      { title: '查看核销记录', onPressed: () => dispatch(VerifyErrorAction.verifyHistory()) },
      { title: '完成', onPressed: () => dispatch(VerifyErrorAction.done()) },
    ]}
  >
    <p style={{ color: 'var(--kq-text-secondary)', fontSize: 17 }}>{state.errorSub}</p>
  </VerifyResult>
);

/** Says why a code can't be verified. */
export const VerifyErrorPage = page({
  // The keys read here are the ones that `openVerifyError` sends: verifyType, errorContent,
  // errorSub and code. Renaming one means changing both sides.
  initState: ({ args }) => new VerifyErrorState(args),
  view: VerifyHomeWidget,
  effects: effectTable<VerifyErrorState>()
    .on(VerifyErrorAction.verifyHistory, ({ state }) =>
      QelNavigator.push('//verify/verify_history', { verifyType: state.verifyType }, true),
    )
    .on(VerifyErrorAction.done, ({ anchor }) => closePage(anchor)),
});
