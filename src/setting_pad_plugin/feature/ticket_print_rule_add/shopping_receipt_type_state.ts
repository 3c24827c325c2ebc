import { type PrintScene, PrintSceneEnum } from '@/setting_common_plugin/common/definition/print_scene_enum';
import { copyWith, type EffectContext } from '@/toolkit/page_store';
import { tableGroups } from '../../common/rule_page/rule_page_state';
import type { FormCellModel } from '../../common/widget/form/form_model';
import { withoutOnline } from './new_receipts';
import type { PrintRuleBaseInfoVO } from './receipt_rule';
import type { Copies } from './receipt_summary';
import type { ReceiptVersion } from './receipt_versions';

export interface ReceiptTypeOptions {
  version: ReceiptVersion;
  receipt: PrintScene;
  /** Its settings within the rule. */
  settings: PrintRuleBaseInfoVO;
  can: Copies;
}

export type ReceiptChanges = Partial<PrintRuleBaseInfoVO>;
export type ReceiptCell = FormCellModel<ReceiptChanges, EffectContext<ReceiptTypeState>>;

/** How long before the booked time a receipt prints, for each kind of booked orders. */
const timeKeys = ['localDeliveryBeforePrintTime', 'selfTakeBeforePrintTime'] as const;
export type BeforePrintTime = (typeof timeKeys)[number];

/** The settings as the page shows them. */
function shownSettings({ version, settings }: ReceiptTypeOptions) {
  if (!version.isNew) return settings;
  const { manualCopies, onlyCurrentDevice, printSources } = settings;
  return copyWith(settings, {
    manualCopies: manualCopies ?? 1,
    onlyCurrentDevice: onlyCurrentDevice ?? false,
    printSources: onlyCurrentDevice ? withoutOnline(printSources) : printSources,
  });
}

export class ReceiptTypeState {
  tableGroups = tableGroups.idle();
  /** The settings as they will be saved: all rows are made of them. */
  ruleModel: PrintRuleBaseInfoVO;
  /** What cannot be switched on, as each till prints its own orders alone. */
  locked: readonly BeforePrintTime[];
  /** The times of what has been switched off, should it come back. */
  readonly leftOut = new Map<BeforePrintTime, number>();

  constructor(readonly options: ReceiptTypeOptions) {
    this.ruleModel = shownSettings(options);
    this.locked = this.lockedNow;
  }

  get isShopping() {
    return this.options.receipt === PrintSceneEnum.shopping;
  }
  /** Each till prints its own orders alone. The old page knows no such shops. */
  get isByTill() {
    return this.options.version.isNew && this.ruleModel.onlyCurrentDevice === true;
  }
  get printsAhead() {
    return timeKeys.some((key) => this.ruleModel[key]);
  }
  get lockedNow() {
    return this.isByTill ? timeKeys.filter((key) => !this.ruleModel[key]) : [];
  }
}
