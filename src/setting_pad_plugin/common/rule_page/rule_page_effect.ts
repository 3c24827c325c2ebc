/*
 * Runs the asynchronous work of a print-rule page: loading, opening a row's dialog, saving and
 * deleting. Effects leave the state alone and dispatch actions, so the reducers are what replaces
 * ruleModel. A save checks the state first, builds the request from the edited rule and its
 * printers, and then creates or updates. Saving and deleting both end in finish, which closes the
 * page after a success and leaves it open with an error otherwise.
 */
import { createOnce, mayBeDone } from '@/common_plugin/service/unanswered';
import { KQLoading, KQToast } from '@/qelkitplugins_ui';
import { SettingGlobal } from '@/setting_common_plugin/common/definition/setting_global';
import { writeJson } from '@/toolkit/host_link';
import { closePage } from '@/toolkit/page_container';
import { copyWith, effectTable, Lifecycle } from '@/toolkit/page_store';
import { printersOf } from './rule_cells';
import type { AnyRuleState, EditedRule, RuleCellModel, RuleContext } from './rule_page_definition';
import { form, goodsGroupData, printers, RulePageAction, tableGroups } from './rule_page_state';

async function load({ dispatch, state }: RuleContext) {
  const { ruleId, definition } = state;
  // Printers and tables don't depend on the rule, so they start at once and nothing here waits for
  // them.
  void dispatch(printers.reload());
  if (definition.kind.hasTables) void dispatch(tableGroups.reload());
  await dispatch(form.load(ruleId));
  // This has to follow the awaited form: the query reads dataRelList from the ruleModel that the
  // loaded form puts in place. Started earlier, it would see no relations of a stored rule.
  if (definition.kind.goodsGroups) void dispatch(goodsGroupData.reload());
}

/** What is told first when several rows are empty; the others come as they stand. */
const FIRST = ['规则名', '打印设备', '打印来源'];
/**
 * A listed title ranks 0 to 2, any other 3. The sort is stable, so rows of equal rank keep their
 * order on the page.
 */
const importance = ({ title }: RuleCellModel<EditedRule>) =>
  FIRST.includes(title) ? FIRST.indexOf(title) : FIRST.length;

/** Why the rule cannot be saved yet. */
function verify(state: AnyRuleState): string | null {
  if (state.unsupported) return state.unsupported;
  // Printers are waited for as well, since a save works out printerInfos from the page state.
  if (!state.ruleModel || state.printers.isLoading) return '数据加载中请稍后重试';
  const cells = state.definition.convertToCellModel(state) as RuleCellModel<EditedRule>[];
  // Rows without a value property cannot be empty and are passed over. Of the rest, just the most
  // important empty one is told: with the printer (1) and some unlisted row (3) both empty, the
  // printer is named.
  const [empty] = cells
    .filter((cell) => cell.isRequired && !cell.isHidden && 'value' in cell && !cell.value)
    .sort((a, b) => importance(a) - importance(b));
  return empty ? `${empty.title}不能为空` : (state.definition.verify?.(state) ?? null);
}

const track = ({ printBizType }: AnyRuleState['definition']['kind'], type: string, name: string) =>
  SettingGlobal.printRuleTrackEvent({ print_biz_type: printBizType, type }, name);

export const rulePageEffects = effectTable<AnyRuleState>()
  .on(Lifecycle.initState, load)
  .on(RulePageAction.load, load)

  .on(RulePageAction.choose, async (context, cell) => {
    const changes = await cell.choose(context);
    // A falsy result means that nothing was chosen, and the rule stays as it is.
    if (changes) context.dispatch(RulePageAction.updatePrintRule(changes));
  })

  .on(RulePageAction.save, async ({ anchor, dispatch, state }) => {
    // When the form failed to load there is no rule to save, so the button tries the load again.
    if (state.form.error) return dispatch(RulePageAction.load());
    const problem = verify(state);
    if (problem) return KQToast.show(anchor, problem);
    const { definition } = state;
    const rule = copyWith(state.ruleModel, { printerInfos: printersOf(state) });
    const { service, kind } = definition;
    // A null id marks a rule that the server doesn't have yet; it decides the call, the event and
    // the wording below.
    const isNew = rule.id === null;
    const request = definition.convertToUpdateRequest(rule);
    SettingGlobal.logI(kind.printBizType, writeJson(request));
    const isDone = await KQLoading.during(anchor, () =>
      isNew ? createOnce(() => service.createRule(request)) : service.updateRule(request),
    );
    if (isNew) track(kind, 'new', kind.newEvent);
    finish(anchor, isNew ? '新建规则' : '保存规则', isDone);
  })

  .on(RulePageAction.delete, async ({ anchor, state: { definition, ruleModel } }) => {
    const { service, kind } = definition;
    // A rule without an id has nothing on the server to delete.
    if (!ruleModel?.id) return;
    const key = { id: ruleModel.id, type: kind.type };
    const isDone = await KQLoading.during(anchor, () =>
      mayBeDone(service.deleteRule(key), '是否已删除，以列表为准'),
    );
    track(kind, 'delete', kind.deleteEvent);
    finish(anchor, '删除规则', isDone);
  });

function finish(anchor: RuleContext['anchor'], what: string, isDone: boolean) {
  if (!isDone) return KQToast.showError(anchor, `${what}失败`);
  // Shown without the anchor, as the page that it belongs to is closed next.
  KQToast.showSuccess(null, `${what}成功`);
  closePage(anchor);
}
