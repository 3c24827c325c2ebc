/*
 * Holds what the printer page knows and how it changes. Two loads bring the printer and the shop's
 * rules; when the printer arrives, its answer is turned into editable `settings`, and edits touch
 * only those. The user's ticks are kept apart from the loaded rules, and the getters work out from
 * both what is chosen, shown and sent. Reducers return new states by `copyWith` and don't change
 * the old one.
 */
import { loads } from '@/common_plugin/load';
import { ServiceError } from '@/qel_net_plugin';
import {
  LabelPaperType,
  PrintDirection,
  PrinterPaperWidth,
  PrintPurpose,
  purposeCode,
} from '@/setting_common_plugin/common/definition/printer_definitions';
import { SettingGlobal } from '@/setting_common_plugin/common/definition/setting_global';
import type { PrinterInfoResponse } from '@/setting_common_plugin/common/model/printer_models';
import { SettingCommonService } from '@/setting_common_plugin/common/service/setting_common_service';
import { printerId } from '@/setting_common_plugin/common/utils/printer_id';
import type { Id } from '@/toolkit/model';
import { actionTypes, copyWith, pageState, payload, reducerTable } from '@/toolkit/page_store';
import { PrintRuleTypeEnum } from '../../common/definition/print_rule_enums';
import {
  allPrintAbilities,
  kindOf,
  PintRulePageSelectType,
  type PrintAbilities,
} from '../../common/print_rules/print_rule_kinds';
import { type RuleTicks, tickedRules } from '../../common/print_rules/rule_ticks';
import { isBoundTo } from '../../common/print_rules/shop_rules';

export const LOG_TAG = 'PrinterSettingV3Page-effect';
const logged = SettingGlobal.failed(LOG_TAG);

/**
 * Succeeds with exactly one printer. Two or more for one id are an error of their own, and none is
 * the same error as a failed lookup.
 */
export const printer = loads('printer', async (_, printId: Id) => {
  // Without an id the server isn't asked; the empty list leads to the rejection below.
  const found = printId ? await SettingCommonService.queryPrinterInfo([printId]).catch(logged) : [];
  if (found.length > 1)
    throw new ServiceError({ message: '该打印机同时添加了小票机与标签机，请删除后再添加' });
  return found[0] ?? Promise.reject(new ServiceError({ message: '查询打印机信息失败，请重试' }));
});

/** All rules of the shop. */
export const rules = loads('rules', () => SettingCommonService.queryReceiptRuleList().catch(logged));

/** What the page sets. Codes that this version doesn't know are kept: the server gets them back. */
export interface PrinterSettings {
  /** Null as long as nobody has said one. */
  name: string | null;
  /**
   * Decides the tab, the brands and which of the paper fields are sent.
   */
  purpose: PrintPurpose;
  /** The brand. */
  equipmentTypeId: number | null;
  /** A `PrinterPaperWidth`. */
  paperWidth: number;
  /** A `LabelPaperType`. */
  labelPaperType: number;
  /** Between two labels, in millimetres. */
  labelGap: number;
  /** A `PrintDirection`. */
  labelDirection: number;
}

/**
 * Turns the server's answer into complete settings. An answer with only `printSize` 76 gives width
 * 76, gap 2 and the other defaults; since `??` is used, a 0 from the server is kept.
 */
function settingsOf({ name, peripheralType, equipmentTypeId, extraInfo }: PrinterInfoResponse) {
  // The brand tells the purpose only where the server names none. Whatever isn't label counts as
  // receipt.
  const isLabel = (peripheralType ?? purposeCode(equipmentTypeId ?? 0)) === PrintPurpose.label;
  return {
    name,
    purpose: isLabel ? PrintPurpose.label : PrintPurpose.receipt,
    equipmentTypeId,
    // What the server doesn't say is as on a new printer.
    paperWidth: extraInfo?.printSize ?? PrinterPaperWidth.mm58,
    labelPaperType: extraInfo?.paperType ?? LabelPaperType.tagThermal,
    labelGap: extraInfo?.gap ?? 2,
    labelDirection: extraInfo?.printDirection ?? PrintDirection.forward,
  };
}

/**
 * `settings` and `printer` are both kept: the first is what the user edits, the second what the
 * server said. The page's argument may be text, as `printerId` reads it into the id used for
 * loading and saving.
 */
export class PrinterSettingStateV3 extends pageState('PrinterSettingV3Page', { printId: printerId }) {
  /**
   * The right-hand `printer` is the load above, not this field.
   */
  printer = printer.initial(this.printId);
  rules = rules.initial();
  settings: PrinterSettings | null = null;
  ruleTab = PintRulePageSelectType.commonRule;
  /**
   * Only rules that the user has tapped are in here, with their new value. The others follow the
   * server's binding.
   */
  ticks: RuleTicks = new Map();
  abilities = allPrintAbilities;

  get equipmentNumber() {
    return this.printer.value?.equipmentNumber ?? null;
  }

  /** The rules that the printer is to print by. */
  get selected() {
    // With 7011 and 7014 bound, and ticks of false for 7014 and true for 7033, the result is 7011
    // and 7033.
    return tickedRules(this.rules.value, this.ticks, (rule) => isBoundTo(rule, this.printId));
  }

  /** The rules of the tab. */
  get ruleList() {
    // Null means that the rules aren't loaded, an empty list that the tab has none.
    return this.rules.value?.filter((rule) => kindOf(rule) === this.ruleTab) ?? null;
  }

  /** The chosen rules that fit the purpose, also those that are in no tab. */
  get selectedRuleIds(): Id[] {
    // A ticked rule of the other purpose stays in `selected` but isn't sent. It counts again when
    // the purpose is switched back.
    const { selected, settings } = this;
    const isLabel = settings?.purpose === PrintPurpose.label;
    return (this.rules.value ?? [])
      .filter(({ id, type }) => selected.has(id) && (type === PrintRuleTypeEnum.TAG_RECEIPT) === isLabel)
      .map((rule) => rule.id);
  }
}

/**
 * `openAddRule`, `saveAndLinkPeripheral` and `testPrint` have effects and no reducer; the others
 * change the state.
 */
export const PrinterSettingAction = actionTypes('PrinterSettingAction', {
  updatePerm: payload<PrintAbilities>(),
  change: payload<Partial<PrinterSettings>>(),
  changePrintPurpose: payload<PrintPurpose>(),
  changeRuleTab: payload<PintRulePageSelectType>(),
  toggleRuleSelected: payload<Id>(),
  /** Shows the rules as the server has them. */
  resetTicks: payload(),
  openAddRule: payload(),
  saveAndLinkPeripheral: payload(),
  testPrint: payload(),
});

const firstTab = (purpose: PrintPurpose) =>
  purpose === PrintPurpose.label ? PintRulePageSelectType.tagRule : PintRulePageSelectType.commonRule;

/**
 * Does nothing before the printer is loaded, as there is nothing to merge into.
 */
const change = (state: PrinterSettingStateV3, changes: Partial<PrinterSettings>) =>
  state.settings ? copyWith(state, { settings: { ...state.settings, ...changes } }) : state;

/**
 * A toggle stores the opposite of what is shown, not of the last tick, so the first tap on a bound
 * rule stores false. The map is copied each time to leave the former state as it was.
 */
export const printerSettingReducers = reducerTable<PrinterSettingStateV3>()
  .on(printer.loaded, (state, info) => {
    // Edits are replaced by the server's values whenever the printer is loaded.
    const settings = settingsOf(info);
    return copyWith(state, { settings, ruleTab: firstTab(settings.purpose) });
  })
  .on(PrinterSettingAction.updatePerm, (state, abilities) => copyWith(state, { abilities }))
  .on(PrinterSettingAction.change, change)
  .on(PrinterSettingAction.changePrintPurpose, (state, purpose) =>
    // Another purpose has other brands.
    copyWith(change(state, { purpose, equipmentTypeId: null }), { ruleTab: firstTab(purpose) }),
  )
  .on(PrinterSettingAction.changeRuleTab, (state, ruleTab) => copyWith(state, { ruleTab }))
  .on(PrinterSettingAction.toggleRuleSelected, (state, ruleId) =>
    copyWith(state, { ticks: new Map(state.ticks).set(ruleId, !state.selected.has(ruleId)) }),
  )
  .on(PrinterSettingAction.resetTicks, (state) => copyWith(state, { ticks: new Map() }));
