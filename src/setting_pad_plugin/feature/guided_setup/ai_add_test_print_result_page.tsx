/*
 * Follows a test print until its outcome is known or the wait is over. Opening the page starts an
 * interval and a time limit and asks the server at once; each tick runs ask, which turns an answer
 * into updateTasks and perhaps finish. The view shows only the getter result, which is null while
 * waiting and otherwise the final or timed-out tasks. Questions can overlap, so ask looks at the
 * state again after its answer has come.
 */
import { Outcome } from '@/common_plugin/widget/outcome/outcome';
import { QelNavigator } from '@/qel_route_plugin';
import { KQButton, KQIndicator } from '@/qelkitplugins_ui';
import { SettingCommonService } from '@/setting_common_plugin/common/service/setting_common_service';
import { idOrText, list } from '@/toolkit/model';
import {
  actionTypes,
  copyWith,
  type EffectContext,
  effectTable,
  Lifecycle,
  page,
  pageState,
  payload,
  reducerTable,
  type ViewProps,
} from '@/toolkit/page_store';
import style from './guided.module.css';
import { GuidedFrame } from './guided_frame';
import { type PrintTaskItem, pendingTask, timedOutTasks, updatedTasks } from './print_tasks';

/** How long the page waits for the printer, and how often it asks, in milliseconds. */
const PATIENCE = 5000;
/**
 * With a limit of 5000 the questions go out at 0, 2000 and 4000 ms; the tick at 6000 finds a
 * result and asks nothing.
 */
const PAUSE = 2000;

class AiAddTestPrintResultState extends pageState('AiAddTestPrintResultPage', {
  task_ids: list(idOrText.required).or([]),
}) {
  /**
   * Field initialisers run after the base constructor, so task_ids is already filled here.
   */
  tasks: PrintTaskItem[] = this.task_ids.map(pendingTask);
  /** The server has said something, be it that it knows nothing yet. */
  isAnswered = false;
  /** The server has said how the test has ended. */
  isFinished = false;
  isTimeUp = false;
  readonly timers: ReturnType<typeof setTimeout>[] = [];

  /** What has become of the test; null while the page waits. */
  get result(): PrintTaskItem[] | null {
    // Comes before the time limit, so a final answer that arrives late still replaces the
    // timed-out view.
    if (this.isFinished) return this.tasks;
    // Worked out on reading; the stored tasks stay pending. Once the server has answered, a
    // failure and a pending task read as failure and success; without an answer both read as
    // failure.
    return this.isTimeUp ? timedOutTasks(this.tasks, this.isAnswered) : null;
  }
}

const AiAddTestPrintResultAction = actionTypes('AiAddTestPrintResultAction', {
  tick: payload(),
  updateTasks: payload<PrintTaskItem[]>(),
  answered: payload(),
  finish: payload(),
  giveUp: payload(),
});

const { tick, updateTasks, answered, finish, giveUp } = AiAddTestPrintResultAction;

const reducers = reducerTable<AiAddTestPrintResultState>()
  .on(updateTasks, (state, tasks) => copyWith(state, { tasks }))
  .on(answered, (state) => copyWith(state, { isAnswered: true }))
  .on(finish, (state) => copyWith(state, { isFinished: true }))
  .on(giveUp, (state) => copyWith(state, { isTimeUp: true }));

async function ask(context: EffectContext<AiAddTestPrintResultState>) {
  // The interval runs until the page is disposed, so ticks after the result end here.
  if (context.state.result) return;
  const ids = context.state.tasks.map(({ taskId }) => taskId);
  // The next question comes soon.
  const answer = await SettingCommonService.queryPrintTestResult(ids).catch(() => undefined);
  // Undefined stands for a failed request, while null is an answer that knows nothing yet. An
  // answer that was overtaken by the final one is dropped, or it would overwrite the outcome.
  if (answer === undefined || context.state.isFinished) return;
  // Nobody asks again once the time is up: only the last word still changes something.
  if (context.state.isTimeUp && !answer?.taskResult) return;
  // Noted before the null check: even an empty answer proves that the server was reached, which
  // decides how pending tasks are counted at the time limit.
  context.dispatch(answered());
  if (!answer) return;
  // Has to precede finish, because result hands out the stored tasks as soon as isFinished is set.
  context.dispatch(updateTasks(updatedTasks(context.state.tasks, answer)));
  if (answer.taskResult) context.dispatch(finish());
}

const effects = effectTable<AiAddTestPrintResultState>()
  .on(Lifecycle.initState, ({ dispatch, state }) => {
    // The limit counts from the opening of the page, not from the first answer. Both timers share
    // one list, as clearTimeout stops an interval too.
    state.timers.push(
      setInterval(() => dispatch(tick()), PAUSE),
      setTimeout(() => dispatch(giveUp()), PATIENCE),
    );
    // The interval fires for the first time only after PAUSE, so the first question is sent by
    // hand.
    return dispatch(tick());
  })
  .on(Lifecycle.dispose, ({ state }) => state.timers.forEach(clearTimeout))
  .on(tick, ask);

const AiAddTestPrintResultView = ({ state }: ViewProps<AiAddTestPrintResultState>) => (
  <GuidedFrame
    foot={
      <KQButton
        title="继续添加设备"
        size="large"
        type="fill"
        width={300}
        onPressed={() => QelNavigator.push('//device/pad_take_photo_add_printer')}
      />
    }
  >
    {state.result ? <Result tasks={state.result} /> : <Waiting />}
  </GuidedFrame>
);

const Waiting = () => (
  <div className={style.waiting} role="status">
    <KQIndicator type="light" size="large" />
    <p>正在打印小票...</p>
  </div>
);

function Result({ tasks }: { tasks: readonly PrintTaskItem[] }) {
  const failed = tasks.filter(({ status }) => status !== 'success');
  // One failure is enough for the failure view: of success, failure, success one ticket is counted
  // and listed.
  if (!tasks.some(({ status }) => status === 'failure'))
    return <Outcome isSuccess headline="打印任务执行完毕，请在打印机出口查收小票" />;
  return (
    <>
      <Outcome isSuccess={false} headline="打印失败" />
      <div className={style.failed}>
        <p>共{failed.length}张小票打印失败</p>
        <dl>
          {failed.map(({ taskId, templateName, failReason }) => (
            <div key={taskId}>
              <dt>{templateName ?? '-'}</dt>
              <dd>{failReason ?? '未知原因'}</dd>
            </div>
          ))}
        </dl>
      </div>
      <p className={style.hint}>排查打印机缺纸、连接断开或PC客户端下线后，请重试打印</p>
    </>
  );
}

/** Whether the test has come out of the printer. */
export const AiAddTestPrintResultPage = page({
  initState: ({ args }) => new AiAddTestPrintResultState(args),
  view: AiAddTestPrintResultView,
  reducers,
  effects,
});
