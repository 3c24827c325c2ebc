/*
 * Builds the settings that receipts start with, for a whole new rule and for one receipt that is
 * switched on later. Both ways end in one builder with common defaults, while the `ReceiptVersion`
 * brings what differs between the two pages. The set of online sources also serves the page of a
 * single receipt, which drops and locks them by it.
 */
import { type PrintScene, PrintSceneEnum } from '@/setting_common_plugin/common/definition/print_scene_enum';
import { PrintTimeEnum } from '../../common/definition/print_rule_enums';
import { PrintSourcesEnum } from '../../common/definition/print_sources_enum';
import { PrintRuleBaseInfoVO } from './receipt_rule';
import type { ReceiptVersion } from './receipt_versions';

const { shopping, refund } = PrintSceneEnum;

/** Orders that come in over the internet: a till that prints its own alone prints none of them. */
export const onlineSources: ReadonlySet<PrintSourcesEnum> = new Set([
  PrintSourcesEnum.FREE_PURCHASE,
  PrintSourcesEnum.SCAN_CODE_PURCHASE,
  PrintSourcesEnum.CAN_DAO,
  PrintSourcesEnum.ONLINE_ORDER,
  PrintSourcesEnum.HQ_VALET_ORDER,
  PrintSourcesEnum.TAKE_OUT,
  PrintSourcesEnum.SCAN_CODE_PAY,
  PrintSourcesEnum.PICKUP_CARD,
]);

export const withoutOnline = (sources: readonly PrintSourcesEnum[]) =>
  sources.filter((source) => !onlineSources.has(source));

const printTimes = new Map<PrintScene, PrintTimeEnum>([
  [shopping, PrintTimeEnum.PAY_SUCCESS],
  [refund, PrintTimeEnum.REFUND_SUCCESS],
]);

/**
 * `more` is spread last, so it wins over the defaults. For a receipt other than shopping the
 * spread of `false` adds no fields, and one without an entry in `printTimes`, such as recharge,
 * gets a null time.
 */
const receiptOf = (receipt: PrintScene, more: Partial<PrintRuleBaseInfoVO>) =>
  new PrintRuleBaseInfoVO({
    scene: receipt.scene,
    copies: 1,
    autoPrint: true,
    printTime: printTimes.get(receipt) ?? null,
    ...(receipt === shopping && { orderModifyAutoPrint: false, tableRelInfoList: [] }),
    ...more,
  });

/** The receipts of a new rule. */
export const newReceipts = ({ isNew, receipts, offAtFirst, ...version }: ReceiptVersion) =>
  receipts
    .filter((receipt) => !offAtFirst?.includes(receipt))
    .map((receipt) => {
      const off = version.sourcesOffAtFirst.get(receipt) ?? [];
      // The shopping receipt of the old page, for example, starts without `SASHIER` and
      // `SCAN_CODE_PAY`, though its page offers both.
      const printSources = version.sourcesOf(receipt).filter((source) => !off.includes(source));
      return receiptOf(receipt, {
        printSources,
        ...(isNew && { manualCopies: 1, onlyCurrentDevice: false }),
      });
    });

/** What a receipt begins with that is switched on in a rule that has been saved without it. */
export function addedReceipt({ isNew, sourcesOf }: ReceiptVersion, receipt: PrintScene) {
  const all = sourcesOf(receipt);
  // `onlyCurrentDevice` and the removal of online sources belong together: the settings page takes
  // those sources out wherever the flag is on.
  return isNew
    ? receiptOf(receipt, {
        printSources: withoutOnline(all),
        manualCopies: 1,
        onlyCurrentDevice: true,
      })
    : receiptOf(receipt, { printSources: [...all] });
}
