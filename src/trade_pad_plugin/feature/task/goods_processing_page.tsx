/*
 * Shows the processing steps of one order item as a timeline of operator, status and time. The
 * page arguments become the state, the steps load sends the three numbers in it to TaskService,
 * and LoadedView draws either the list or the empty view. The cancel button goes through an action
 * whose effect closes the page.
 */
import { LoadedView, loads } from '@/common_plugin/load';
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { KQCupertinoPageScaffold, KQEmptyView, KQNavigationBar } from '@/qelkitplugins_ui';
import { text } from '@/toolkit/model';
import { closePage } from '@/toolkit/page_container';
import {
  actionTypes,
  type EffectContext,
  effectTable,
  page,
  pageState,
  payload,
  type ViewProps,
} from '@/toolkit/page_store';
import { KQSteps } from '@/trade_common_plugin/common/widget/kq_steps';
import { TaskService } from '@/trade_common_plugin/feature/task/task_service';

/**
 * The request takes its numbers from the state, which is why initial() is called without arguments
 * below.
 */
const steps = loads('steps', ({ state }: EffectContext<GoodsProcessingState>) =>
  TaskService.requestGoodsProcessingLogList(state.fulfillNo, state.orderNo, state.orderItemId),
);

class GoodsProcessingState extends pageState('GoodsProcessingPage', {
  orderNo: text.or(''),
  orderItemId: text.or(''),
  fulfillNo: text.or(''),
}) {
  steps = steps.initial();
}

const { cancel } = actionTypes('GoodsProcessingAction', { cancel: payload() });

/**
 * A step without an operator or status keeps its colon with that side blank, and a createdAt of
 * null gives a blank time. The key is the position in the list, so it tells steps apart only
 * within one answer.
 */
const GoodsProcessingView = ({ state, dispatch }: ViewProps<GoodsProcessingState>) => (
  <KQCupertinoPageScaffold
    backgroundColor="var(--kq-white)"
    navigationBar={
      <KQNavigationBar
        title="操作状态"
        leadingItems={[{ text: '取消', onPressed: () => dispatch(cancel()) }]}
      />
    }
  >
    <LoadedView
      of={state.steps}
      dispatch={dispatch}
      empty={<KQEmptyView assetType="data" title="暂无数据" />}
    >
      {(all) => (
        <KQSteps
          steps={all.map(({ operatorName, processStatusDesc, createdAt }, key) => ({
            key,
            mainTitle: `${operatorName ?? ''}: ${processStatusDesc ?? ''}`,
            timeTitle: createdAt === null ? '' : DateFormatUtils.toDateAndTime(createdAt),
          }))}
        />
      )}
    </LoadedView>
  </KQCupertinoPageScaffold>
);

/** Who has taken which step in making the goods of an order. */
export const GoodsProcessingPage = page({
  initState: ({ args }) => new GoodsProcessingState(args),
  view: GoodsProcessingView,
  loads: [steps],
  effects: effectTable<GoodsProcessingState>().on(cancel, ({ anchor }) => closePage(anchor)),
});
