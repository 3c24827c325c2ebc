/*
 * Handles opening, editing and saving on the page that picks print rules for a printer. Opening
 * checks the printer, stores the print abilities and then loads the rules; opening a rule leads to
 * its editor and reloads the list afterwards; saving sends the ticked ids and closes the page on
 * success. The abilities are stored before the rules are loaded, and openRule relies on them.
 */
import { KQLoading, KQToast } from '@/qelkitplugins_ui';
import { SettingGlobal } from '@/setting_common_plugin/common/definition/setting_global';
import { writeJson } from '@/toolkit/host_link';
import { closePage } from '@/toolkit/page_container';
import { effectTable, Lifecycle } from '@/toolkit/page_store';
import {
  NO_TAG_ABILITY,
  openAddRule,
  PintRulePageSelectType,
  queryPrintAbilities,
  trackNewRule,
} from '../../common/print_rules/print_rule_kinds';
import { needRules } from '../../common/print_rules/rule_ticks';
import { openDefaultRule } from '../../common/print_rules/shop_rules';
import { printRuleSelectService } from '../../common/service/print_rule_select_service';
import { logged, PrintRuleSelectAction, type PrintRuleSelectState, rules } from './print_rule_select_state';

const track = (type: string) =>
  SettingGlobal.printRuleTrackEvent({ print_biz_type: 'ruleSelect', type }, '小票规则选择');

export const printRuleSelectEffects = effectTable<PrintRuleSelectState>()
  .on(Lifecycle.initState, async ({ anchor, dispatch, state: { printId, isTagPrint } }) => {
    if (printId <= 0) {
      const problem = `view;initState(); 设备信息异常; printId = ${printId}`;
      SettingGlobal.logI('print_rule_select', problem);
      // Given no anchor, as this page closes in the next step.
      KQToast.show(null, '设备信息异常，请重试');
      return closePage(anchor);
    }
    track('open');
    const abilities = await queryPrintAbilities();
    const found = `hasTagPerm = ${abilities.tag}; hasSubPerm = ${abilities.sub}`;
    SettingGlobal.logI('print_rule_select_effect', `effect.init(); ${found}`);
    dispatch(PrintRuleSelectAction.updatePerm(abilities));
    // Without the ability to print labels the rules are not loaded at all.
    if (isTagPrint && !abilities.tag) return KQToast.show(anchor, NO_TAG_ABILITY);
    await dispatch(rules.reload());
  })

  .on(PrintRuleSelectAction.openRule, async ({ anchor, dispatch, state }, rule) => {
    const { pageType, abilities } = state;
    // Compared with false, so abilities that are not known yet do not block the user.
    if (pageType === PintRulePageSelectType.tagRule && abilities?.tag === false)
      return KQToast.show(anchor, NO_TAG_ABILITY);
    trackNewRule(pageType);
    // A default rule has a page of its own. Without a rule the id is null.
    if (rule?.isDefault) await openDefaultRule(rule.id);
    else await openAddRule(anchor, pageType, rule?.id ?? null);
    // The rules may have changed in the editor, so the ticks are reset before the list is read
    // again. The reload is not awaited.
    dispatch(PrintRuleSelectAction.resetTicks());
    void KQLoading.reading(anchor, async () => dispatch(rules.reload()), '数据加载取中...');
  })

  .on(PrintRuleSelectAction.saveSelectRule, async (context) => {
    const { anchor, state } = context;
    const { printId, selected } = state;
    // An empty selection says something about the user's choice only once the rules are there, so
    // this check comes first.
    if (!needRules(context, state.rules)) return;
    if (selected.size === 0) return KQToast.show(anchor, '至少选择一个规则才可以保存');
    SettingGlobal.logI('printRuleSelectData', `开始保存打印规则；${writeJson([...selected])};`);
    const save = () => logged(printRuleSelectService.setReceiptRule(printId, [...selected]));
    const isDone = await KQLoading.during(anchor, save, '保存中...');
    // Tracked whether or not the save succeeded.
    track('edit');
    // The page stays open with its ticks, so the save can be tried again.
    if (!isDone) return KQToast.show(anchor, '规则保存失败，请重试');
    closePage(anchor);
    KQToast.show(null, '规则保存成功');
  });
