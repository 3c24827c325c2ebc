/*
 * Confirms that a printer has been added and asks how it is to get its print rules. On start the
 * page loads the rules bound earlier to this printId, and the footer offers its buttons only once
 * that answer is there. Linking the earlier rules goes through the service and, if that succeeds,
 * on to the result page; setting up new ones leads to a choice of ticket types or label templates,
 * depending on peripheralType. Both ways end in openNextStep, so this page closes once the page
 * after it has closed.
 */
import { loads } from '@/common_plugin/load';
import { Outcome } from '@/common_plugin/widget/outcome/outcome';
import { KQButton, KQIndicator, KQLoading, KQToast } from '@/qelkitplugins_ui';
import { PrintPurpose, peripheralType } from '@/setting_common_plugin/common/definition/printer_definitions';
import { SettingGlobal } from '@/setting_common_plugin/common/definition/setting_global';
import { HistoryRuleService } from '@/setting_common_plugin/common/service/history_rule_service';
import { needPrinter, printerId } from '@/setting_common_plugin/common/utils/printer_id';
import { type Id, text } from '@/toolkit/model';
import {
  actionTypes,
  effectTable,
  Lifecycle,
  page,
  pageState,
  payload,
  type ViewProps,
} from '@/toolkit/page_store';
import style from './guided.module.css';
import { GuidedFrame } from './guided_frame';
import { openNextStep, openRuleResult } from './next_step';

/** The rules that the shop has had for this printer. */
const history = loads('history', async (_, printId: Id) => {
  const tag = 'ai_add_print_succeed_effect';
  const rules = await HistoryRuleService.queryHistoryRule(printId).catch(
    SettingGlobal.failed(tag, '_queryHistoryRule; 查询到历史绑定的规则数-异常；'),
  );
  SettingGlobal.logI(tag, `_queryHistoryRule; 查询到历史绑定的规则-结束：${rules.length}`);
  return rules;
});

class AiAddPrintSucceedState extends pageState('AiAddPrintSucceedPage', {
  printerName: text,
  model: text,
  statusDesc: text,
  peripheralType,
  printId: printerId,
}) {
  history = history.idle();
}

const AiAddPrintSucceedAction = actionTypes('AiAddPrintSucceedAction', {
  setHistoryRule: payload(),
  boundRule: payload(),
});

/**
 * Without a printId nothing is dispatched, so no query goes out for a printer that cannot be
 * named.
 */
const effects = effectTable<AiAddPrintSucceedState>()
  .on(Lifecycle.initState, ({ dispatch, state: { printId } }) => printId && dispatch(history.load(printId)))

  .on(AiAddPrintSucceedAction.setHistoryRule, async ({ anchor, state: { printId } }) => {
    if (!needPrinter(anchor, printId)) return;
    const isDone = await KQLoading.during(
      anchor,
      () => HistoryRuleService.setHistoryRule(printId),
      '加载中...',
    );
    KQToast.show(anchor, isDone ? '设置历史规则成功' : '设置历史规则失败');
    // Only a success leads on. After a false the page stays open, so the user can tap again or
    // take the other button.
    if (isDone) await openRuleResult(anchor, printId);
  })

  .on(AiAddPrintSucceedAction.boundRule, ({ anchor, state: { printId, peripheralType } }) => {
    // Whatever is not a receipt printer takes the label route, a missing peripheralType included.
    const isReceiptPrinter = peripheralType === PrintPurpose.receipt;
    const route = isReceiptPrinter ? '//device/ai_select_ticket_type' : '//device/ai_tag_template_select';
    return openNextStep(anchor, route, { printId });
  });

/**
 * A type without an entry here gets the plain 添加成功 as its headline.
 */
const titles: Record<number, string> = {
  [PrintPurpose.receipt]: '云打印机添加成功',
  [PrintPurpose.label]: '标签打印机添加成功',
};

type Props = ViewProps<AiAddPrintSucceedState>;

const AiAddPrintSucceedView = (props: Props) => {
  const { printerName, model: name, statusDesc, peripheralType } = props.state;
  // The labels serve as row keys too, so they have to differ; the rows appear in the order written
  // here.
  const facts = { '名称:': printerName, '型号:': name, '状态:': statusDesc };
  return (
    <GuidedFrame hasClose={false} foot={<Operations {...props} />}>
      <Outcome isSuccess headline={titles[peripheralType ?? 0] ?? '添加成功'} />
      <dl className={style.facts}>
        {Object.entries(facts).map(([title, value]) => (
          <div key={title}>
            <dt>{title}</dt>
            <dd>{value}</dd>
          </div>
        ))}
      </dl>
    </GuidedFrame>
  );
};

/** What the printer is to print by: the rules that it has had, if any, or new ones. */
function Operations({ state: { history: rules }, dispatch }: Props) {
  // Tested before the value, so an error hides the rule buttons and leaves only the retry.
  if (rules.error)
    return (
      <>
        <p role="alert">查询历史规则失败: {rules.error.message}</p>
        <KQButton title="重试" size="large" type="ghost" onPressed={() => dispatch(history.reload())} />
      </>
    );
  // An empty list is truthy and goes past this line; only an absent value ends here, with the
  // indicator while the query runs.
  if (!rules.value) return rules.isLoading && <KQIndicator type="light" size="large" />;
  // With 0 rules there is one filled button; with 2, that button turns minor and the filled one
  // links the earlier rules.
  const hasHistory = rules.value.length > 0;
  return (
    <>
      <KQButton
        title="一键设定打印规则"
        size="large"
        type={hasHistory ? 'minor' : 'fill'}
        width={370}
        onPressed={() => dispatch(AiAddPrintSucceedAction.boundRule())}
      />
      {hasHistory && (
        <KQButton
          title="自动关联已有规则"
          size="large"
          type="fill"
          width={370}
          onPressed={() => dispatch(AiAddPrintSucceedAction.setHistoryRule())}
        />
      )}
    </>
  );
}

/** The host has added a printer from its photo: how is it to get its print rules? */
export const AiAddPrintSucceedPage = page({
  initState: ({ args }) => new AiAddPrintSucceedState(args),
  view: AiAddPrintSucceedView,
  loads: [history],
  effects,
});
