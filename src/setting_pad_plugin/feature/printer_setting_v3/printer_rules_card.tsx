/*
 * Lists the shop's rules of one tab and lets the user tick those that the printer is to print by.
 * Tabs, ticks and abilities are all read from the page's state; taps only dispatch actions. A tab
 * that the shop has no ability for is refused with a toast before it gets to the reducer. Ticks
 * are not sent from here: they stay in the state until the page is saved.
 */
import { useRef } from 'preact/compat';
import { LoadedView } from '@/common_plugin/load';
import { KQButton, KQEmptyView, KQToast } from '@/qelkitplugins_ui';
import { PrintPurpose } from '@/setting_common_plugin/common/definition/printer_definitions';
import type { ViewProps } from '@/toolkit/page_store';
import { ruleKey } from '../../common/model/print_rule_item_data';
import {
  NO_SUB_ABILITY,
  NO_TAG_ABILITY,
  PintRulePageSelectType,
  type PrintAbilities,
  ruleTabs,
} from '../../common/print_rules/print_rule_kinds';
import { PrintRuleRow } from '../../common/print_rules/print_rule_row';
import { RulesCard } from '../../common/print_rules/rules_card';
import { ticketNames } from '../../common/print_rules/shop_rules';
import { PrinterSettingAction, type PrinterSettingStateV3 } from './printer_setting_state';

const { commonRule, tagRule } = PintRulePageSelectType;

/** Why the shop has no rules of this kind; null when it can have some. */
function refusalOf(kind: PintRulePageSelectType, { sub, tag }: PrintAbilities) {
  // The tag kind is settled here by `tag` alone; `sub` plays no part in it.
  if (kind === tagRule) return tag ? null : NO_TAG_ABILITY;
  // Common rules are open to any shop, and whatever other kind is left needs `sub`.
  return sub || kind === commonRule ? null : NO_SUB_ABILITY;
}

/** The rules that the printer prints by. */
export function PrinterRulesCard({
  state,
  dispatch,
}: Pick<ViewProps<PrinterSettingStateV3>, 'state' | 'dispatch'>) {
  const card = useRef<HTMLDivElement>(null);
  const { ruleTab, ruleList, selected, abilities, settings } = state;
  // The reducer for `changeRuleTab` takes any kind without asking, so this check has to come
  // before the dispatch.
  const select = (kind: PintRulePageSelectType) => {
    const refusal = refusalOf(kind, abilities);
    if (refusal) KQToast.show(card.current, refusal);
    else dispatch(PrinterSettingAction.changeRuleTab(kind));
  };
  // Rules may have loaded while the present tab has none, so the empty view is needed inside the
  // loaded content too. Row keys are made of type and id together.
  return (
    <div ref={card}>
      <RulesCard
        title="打印规划"
        segments={ruleTabs(settings?.purpose === PrintPurpose.label)}
        selected={ruleTab}
        onSelect={select}
        hearsSelected
        action={
          <KQButton
            title="新建规则"
            size="normal"
            type="text"
            onPressed={() => dispatch(PrinterSettingAction.openAddRule())}
          />
        }
      >
        <LoadedView of={state.rules} dispatch={dispatch} empty={<NoRules />}>
          {() =>
            ruleList?.length ? (
              ruleList.map(({ id, type, name, sceneList }) => (
                <PrintRuleRow
                  key={ruleKey({ type, id })}
                  name={name}
                  tickets={ticketNames(sceneList ?? [])}
                  isSelected={selected.has(id)}
                  onSelect={() => dispatch(PrinterSettingAction.toggleRuleSelected(id))}
                />
              ))
            ) : (
              <NoRules />
            )
          }
        </LoadedView>
      </RulesCard>
    </div>
  );
}

/**
 * Stands both for a shop without rules and for a tab without any.
 */
const NoRules = () => <KQEmptyView assetType="search" title="暂无规则" />;
