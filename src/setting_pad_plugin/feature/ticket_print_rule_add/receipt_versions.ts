import { type PrintScene, PrintSceneEnum } from '@/setting_common_plugin/common/definition/print_scene_enum';
import {
  getAllPrintSource,
  getAllPrintSourceNew,
  PrintSourcesEnum,
} from '../../common/definition/print_sources_enum';

const { shopping, refund, recharge, storeGoods, takeGoods, picking, delivery } = PrintSceneEnum;
const { handover, exchange, hangPay, dailyReport, hangOrder, preStatement } = PrintSceneEnum;
const { SASHIER, SCAN_CODE_PAY, ONLINE_ORDER } = PrintSourcesEnum;

/** How the page for hosts with the new print flow and that for older ones differ. */
export interface ReceiptVersion {
  /** Whether it knows copies that are printed by hand, and shops in which each till prints its own orders alone. */
  isNew: boolean;
  /** The receipts that it shows, in this order. */
  receipts: readonly PrintScene[];
  /** Those that a new rule doesn't print. */
  offAtFirst?: readonly PrintScene[];
  /** The orders that a receipt can be printed for. */
  sourcesOf(receipt: PrintScene): readonly PrintSourcesEnum[];
  /** Those that a receipt of a new rule isn't printed for. */
  sourcesOffAtFirst: ReadonlyMap<PrintScene, readonly PrintSourcesEnum[]>;
  mostCopies: number;
}

export const newVersion: ReceiptVersion = {
  isNew: true,
  // biome-ignore format: a list of names
  receipts: [
    shopping, refund, exchange, hangPay, picking, delivery, recharge,
    handover, dailyReport, storeGoods, takeGoods, hangOrder, preStatement,
  ],
  sourcesOf: getAllPrintSourceNew,
  sourcesOffAtFirst: new Map([
    [refund, [SASHIER]],
    [exchange, [ONLINE_ORDER]],
  ]),
  mostCopies: 5,
};

export const oldVersion: ReceiptVersion = {
  isNew: false,
  receipts: [shopping, refund, recharge, handover, exchange, delivery, picking],
  offAtFirst: [picking],
  sourcesOf: getAllPrintSource,
  sourcesOffAtFirst: new Map([
    [shopping, [SASHIER, SCAN_CODE_PAY]],
    [recharge, [ONLINE_ORDER, SASHIER]],
  ]),
  mostCopies: 100,
};
