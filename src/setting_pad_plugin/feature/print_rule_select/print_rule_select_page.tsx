/*
 * Lets a clerk tick the rules for one printer, tab by tab, and save them together. The state works
 * out the open tab and the ticked ids; the view filters the loaded list by that tab and sends each
 * press back as an action. Ticks belong to rule ids and not to tabs, so switching tabs loses none
 * of them. The finish button needs a loaded list, so it can't be pressed before there is one.
 */
import { LoadedView } from '@/common_plugin/load';
import { KQButton, KQEmptyView, KQIndicator } from '@/qelkitplugins_ui';
import { SettingGlobal } from '@/setting_common_plugin/common/definition/setting_global';
import { page, type ViewProps } from '@/toolkit/page_store';
import { NO_TAG_ABILITY } from '../../common/print_rules/print_rule_kinds';
import { PrintRuleRow } from '../../common/print_rules/print_rule_row';
import { RulesCard } from '../../common/print_rules/rules_card';
import { SettingPage } from '../../common/widget/setting_page';
import { printRuleSelectEffects } from './print_rule_select_effect';
import {
  PrintRuleSelectAction,
  PrintRuleSelectState,
  printRuleSelectReducers,
  rules,
} from './print_rule_select_state';

const PrintRuleSelectView = ({ state, dispatch }: ViewProps<PrintRuleSelectState>) => {
  const { pageType, tabs, selected } = state;
  return (
    <SettingPage
      title="选择规则"
      trailingItems={[{ text: '新建', onPressed: () => dispatch(PrintRuleSelectAction.openRule(null)) }]}
      foot={
        state.rules.value && (
          <KQButton
            title="完成"
            size="large"
            type="fill"
            expanded
            onPressed={() => dispatch(PrintRuleSelectAction.saveSelectRule())}
          />
        )
      }
    >
      <RulesCard
        segments={tabs}
        selected={pageType}
        onSelect={(kind) => {
          // The index serves the two log lines alone; the reducer gets the kind itself.
          const index = tabs.findIndex(([one]) => one === kind);
          SettingGlobal.logI('printRuleSelectData', `当前选项卡正在切换到索引 ${index}`);
          dispatch(PrintRuleSelectAction.cutTab(kind));
          SettingGlobal.logI('printRuleSelectData', `选项卡切换到索引 ${index}`);
        }}
      >
        <LoadedView of={state.rules} dispatch={dispatch} empty={<WhyEmpty state={state} />}>
          {(all) => {
            // A loaded list can still leave a tab bare: with three common rules and no transfer
            // rule, all has 3 entries and shown has none, so the tab needs an empty view of its
            // own besides the one given to LoadedView.
            const shown = all.filter(({ kind }) => kind === pageType);
            if (shown.length === 0) return <KQEmptyView assetType="search" title="暂无数据" />;
            return shown.map((rule) => (
              <PrintRuleRow
                key={rule.key}
                name={rule.name}
                tickets={rule.tickets}
                isSelected={selected.has(rule.id)}
                onSelect={() => dispatch(PrintRuleSelectAction.selectChange(rule.id))}
                onOpen={() => dispatch(PrintRuleSelectAction.openRule(rule))}
              />
            ));
          }}
        </LoadedView>
      </RulesCard>
    </SettingPage>
  );
};

/** Nothing is loaded before the abilities of the shop are known, or without the one for labels. */
function WhyEmpty({ state: { abilities, isTagPrint } }: { state: PrintRuleSelectState }) {
  // This check comes first because abilities starts as null, and reading its tag below would
  // throw.
  if (!abilities) return <KQIndicator type="light" size="large" />;
  // Only a label printer gets the special text; for other printers a missing label ability doesn't
  // matter.
  const isMissing = isTagPrint && !abilities.tag;
  return <KQEmptyView assetType="search" title={isMissing ? NO_TAG_ABILITY : '暂无数据'} />;
}

/** The rules that a printer prints by. */
export const PrintRuleSelectPage = page({
  initState: ({ args }) => new PrintRuleSelectState(args),
  view: PrintRuleSelectView,
  loads: [rules],
  reducers: printRuleSelectReducers,
  effects: printRuleSelectEffects,
});
