/*
 * Draws the printer's settings page: a card with the basic settings above a card with the rules
 * that the printer prints by. Both cards get the same state and dispatch, and neither keeps
 * anything of its own, so each press goes out as an action and comes back as new state. Which
 * rows, tabs and rules appear is decided by the state's getters; the view adds only the texts for
 * empty lists.
 */
import { useRef } from 'preact/compat';
import { LoadedView } from '@/common_plugin/load';
import { SegmentedControl } from '@/common_plugin/widget/segmented_control/segmented_control';
import { KQButton, KQEmptyView, KQSwitch } from '@/qelkitplugins_ui';
import { printerOptions } from '@/setting_common_plugin/common/definition/printer_definitions';
import { askPrinterName } from '@/setting_common_plugin/common/utils/change_printer';
import { SettingCard, SettingRow, SettingValue } from '@/setting_common_plugin/common/widget/setting_rows';
import { closePage } from '@/toolkit/page_container';
import type { ViewProps } from '@/toolkit/page_store';
import { ruleKey } from '../../common/model/print_rule_item_data';
import { PintRulePageSelectType } from '../../common/print_rules/print_rule_kinds';
import { PrintRuleRow } from '../../common/print_rules/print_rule_row';
import { RulesCard } from '../../common/print_rules/rules_card';
import { ticketsOf } from '../../common/print_rules/shop_rules';
import { PrinterSettingBottomToolbar } from '../../common/widget/printer_setting_bottom_toolbar';
import { SettingPage } from '../../common/widget/setting_page';
import { PrinterSettingV2Action, type PrinterSettingV2State } from './printer_setting_v2_state';

type Props = ViewProps<PrinterSettingV2State>;

export function PrinterSettingV2View(props: Props) {
  const { dispatch } = props;
  // closePage needs an element of the page to know which one to close, so the ref sits on the div
  // around both cards. It is read at the press, when the div is mounted.
  const page = useRef<HTMLDivElement>(null);
  return (
    <SettingPage
      title="打印机设置"
      foot={
        <PrinterSettingBottomToolbar
          title="取消"
          onPressed={() => closePage(page.current)}
          onSave={() => dispatch(PrinterSettingV2Action.savePaperWidth())}
        />
      }
    >
      <div ref={page}>
        <BasicCard {...props} />
        <BoundRules {...props} />
      </div>
    </SettingPage>
  );
}

/**
 * The rows differ in when they take effect. The name and the local print switch go to effects at
 * once, while a chosen width only changes the state until the toolbar saves it. A printer that
 * can't be renamed gets no tap handler. The width is left out for label printers even if the
 * opener asks for it. The switch sends no value, because the effect flips what the state holds.
 */
const BasicCard = ({ state, dispatch }: Props) => (
  <SettingCard title="基础信息">
    <SettingRow title="设备名称">
      <SettingValue
        label="设备名称"
        value={state.deviceName}
        onTap={
          state.canRename
            ? () => askPrinterName((name) => dispatch(PrinterSettingV2Action.updateDeviceName(name)))
            : undefined
        }
      />
    </SettingRow>
    {state.isShowPaperWidth && !state.isTagPrint && (
      <SettingRow title="纸张宽度">
        <SegmentedControl
          label="纸张宽度"
          segments={printerOptions.paperWidth as readonly (readonly [number, string])[]}
          selected={state.paperWidth}
          onSelect={(paperWidth) => dispatch(PrinterSettingV2Action.changed({ paperWidth }))}
        />
      </SettingRow>
    )}
    {state.hasLocalPrintSwitch && (
      <SettingRow title="打印收银机订单">
        <KQSwitch
          value={state.isLocalPrint === 1}
          aria-label="打印收银机订单"
          onChanged={() => dispatch(PrinterSettingV2Action.updateLocalPrintSwitchValue())}
        />
      </SettingRow>
    )}
  </SettingCard>
);

/**
 * Rows come from boundRules, which is filtered from the same loaded list. The full list is still
 * needed on the common tab, where ticketsOf gets it along with the rule to name its tickets; other
 * tabs pass an empty text.
 */
const BoundRules = ({ state, dispatch }: Props) => {
  // Used twice: by LoadedView for the list as a whole, and below when the list has rules but none
  // for this printer on the open tab.
  const empty = <KQEmptyView assetType="search" title={emptyText(state)} />;
  return (
    <RulesCard
      segments={state.tabs}
      selected={state.ruleTab}
      onSelect={(selectedTab) => dispatch(PrinterSettingV2Action.changed({ selectedTab }))}
      action={
        <KQButton
          title="配置规则"
          size="normal"
          type="text"
          onPressed={() => dispatch(PrinterSettingV2Action.chooseRules())}
        />
      }
    >
      <LoadedView of={state.rules} dispatch={dispatch} empty={empty}>
        {(all) =>
          state.boundRules.length > 0
            ? state.boundRules.map((rule) => (
                <PrintRuleRow
                  key={ruleKey(rule)}
                  name={rule.name}
                  tickets={state.ruleTab === PintRulePageSelectType.commonRule ? ticketsOf(rule, all) : ''}
                  onOpen={() => dispatch(PrinterSettingV2Action.openRule(rule))}
                />
              ))
            : empty
        }
      </LoadedView>
    </RulesCard>
  );
};

/**
 * The lookup goes by ruleTab, so each kind that it can give needs an entry here; without one the
 * empty view would have no title.
 */
const emptyTexts = {
  [PintRulePageSelectType.commonRule]: '暂无关联的小票规则',
  [PintRulePageSelectType.subRule]: '暂无关联的分单规则',
  [PintRulePageSelectType.transformRule]: '暂无关联的转台规则',
  [PintRulePageSelectType.tagRule]: '暂无关联的规则',
} as const;

/**
 * By the new process, an empty common tab tells the clerk to set up rules, as receipts can't be
 * printed otherwise. With newPrintFlow true and subRule open, the table's text is used as usual. A
 * label printer doesn't get the hint either, since its ruleTab is tagRule.
 */
const emptyText = ({ ruleTab, newPrintFlow }: PrinterSettingV2State) =>
  newPrintFlow && ruleTab === PintRulePageSelectType.commonRule
    ? '请点击右上角配置规则，否则无法打印小票'
    : emptyTexts[ruleTab];
