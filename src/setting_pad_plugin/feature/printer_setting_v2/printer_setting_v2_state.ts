/*
 * Holds the state of the printer's settings page and works out which tabs and rules it shows.
 * Arguments from the opener fill the fields, the load fills rules, and the two reducers take in
 * the abilities and the edits. All else is derived on each read: tabs from the abilities, ruleTab
 * from the tabs, and boundRules from ruleTab and the loaded list, so none of these can go stale.
 */
import { loads } from '@/common_plugin/load';
import { PrintPurpose } from '@/setting_common_plugin/common/definition/printer_definitions';
import { PrinterIdentity } from '@/setting_common_plugin/common/model/printer_identity';
import { printerId } from '@/setting_common_plugin/common/utils/printer_id';
import { bool, int, text } from '@/toolkit/model';
import { actionTypes, copyWith, pageState, payload, reducerTable } from '@/toolkit/page_store';
import type { PrintRuleItemData } from '../../common/model/print_rule_item_data';
import {
  allPrintAbilities,
  kindOf,
  PintRulePageSelectType,
  type PrintAbilities,
  ruleTabs,
} from '../../common/print_rules/print_rule_kinds';
import { isBoundTo, isReceiptRule, queryShopRules } from '../../common/print_rules/shop_rules';

/** Printers of this kind have no name of their own. */
const NAMELESS = 1005020;

export const rules = loads('rules', queryShopRules);

export class PrinterSettingV2State extends pageState(
  'PrinterSettingV2Page',
  {
    printId: printerId,
    /** The host's own id. */
    deviceId: text.or(''),
    deviceName: text.or(''),
    /** 1: the till's own orders come out of it. */
    isLocalPrint: int.or(1),
    isShowLocalPrintSwitch: int.or(1),
    isTagPrint: bool.or(false),
    /** There is no local printing by the new process. */
    newPrintFlow: bool.or(false),
    /** Null until one is chosen, where the host doesn't say it. */
    paperWidth: int,
    isShowPaperWidth: bool.or(false),
  },
  PrinterIdentity,
) {
  rules = rules.initial();
  /**
   * Set from the start rather than null, so that tabs can read it before updatePerm brings the
   * shop's own abilities.
   */
  abilities = allPrintAbilities;
  selectedTab = PintRulePageSelectType.commonRule;

  get canRename() {
    return this.equipmentTypeId !== NAMELESS;
  }
  get hasLocalPrintSwitch() {
    return this.isShowLocalPrintSwitch === 1 && !this.newPrintFlow;
  }
  /**
   * A label printer in a shop without the label ability has no tabs at all.
   */
  get tabs() {
    return this.isTagPrint && !this.abilities.tag
      ? []
      : ruleTabs(this.isTagPrint, this.abilities.sub, '杯贴');
  }
  /**
   * Label printers are settled before the tabs are looked at, so this gives tagRule even when tabs
   * is empty. For others, a selectedTab that isn't among the tabs gives commonRule, while
   * selectedTab keeps its value.
   */
  get ruleTab() {
    if (this.isTagPrint) return PintRulePageSelectType.tagRule;
    const isThere = this.tabs.some(([kind]) => kind === this.selectedTab);
    return isThere ? this.selectedTab : PintRulePageSelectType.commonRule;
  }

  /** The rules of the tab that the printer prints by. */
  get boundRules(): PrintRuleItemData[] {
    // Before the list is loaded its value is null, which counts as no rules.
    return (this.rules.value ?? []).filter(
      (rule) => kindOf(rule) === this.ruleTab && this._isBound(rule) && this._isVisible(rule),
    );
  }

  /** Receipts that come with the host print on every receipt printer. */
  private _isBound(rule: PrintRuleItemData) {
    // The type id is held as text, so the number has to be turned into a string to compare.
    const isReceiptPrinter = this.peripheralTypeId === String(PrintPurpose.receipt);
    return (isReceiptPrinter && rule.isDefault === 1) || isBoundTo(rule, this.printId);
  }

  private _isVisible(rule: PrintRuleItemData) {
    if (this.ruleTab !== PintRulePageSelectType.commonRule) return true;
    // With isShowLocalPrintSwitch 1 and isLocalPrint 0, default receipts are hidden. With both at
    // 0 they stay, because a switch that isn't offered doesn't count.
    const isLocalOff = this.isShowLocalPrintSwitch === 1 && this.isLocalPrint !== 1;
    return isReceiptRule(rule) && !(isLocalOff && rule.isDefault === 1);
  }
}

/**
 * Only what the clerk can edit on the page; abilities have an action of their own.
 */
type Changes = Partial<
  Pick<PrinterSettingV2State, 'deviceName' | 'isLocalPrint' | 'paperWidth' | 'selectedTab'>
>;

export const PrinterSettingV2Action = actionTypes('PrinterSettingV2Action', {
  updatePerm: payload<PrintAbilities>(),
  changed: payload<Changes>(),
  updateDeviceName: payload<string>(),
  updateLocalPrintSwitchValue: payload(),
  savePaperWidth: payload(),
  chooseRules: payload(),
  openRule: payload<PrintRuleItemData>(),
});

export const printerSettingV2Reducers = reducerTable<PrinterSettingV2State>()
  .on(PrinterSettingV2Action.updatePerm, (state, abilities) => copyWith(state, { abilities }))
  .on(PrinterSettingV2Action.changed, (state, changes) => copyWith(state, changes));
