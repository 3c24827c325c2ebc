/*
 * Numbers the sources of orders, labels them, and lists which ones a rule page offers for each
 * ticket. The two tables are keyed by the `PrintSceneEnum` objects themselves, so a lookup needs
 * the very member and not a copy of it. A scene without an entry gives an empty list.
 */
import { type PrintScene, PrintSceneEnum } from '@/setting_common_plugin/common/definition/print_scene_enum';

/** Where an order comes from that a rule prints for. */
export enum PrintSourcesEnum {
  /**
   * These numbers are what rules store and exchange with the server, so they must stay as they
   * are; the order of the lines is free.
   */
  ONLINE_ORDER = 4,
  SASHIER = 5,
  PC_CLIENT = 6,
  SELF_FETCH = 7,
  LOCAL_DELIVERY = 8,
  EAT_AT_STORE = 9,
  PC = 1,
  FREE_PURCHASE = 2,
  SCAN_CODE_PURCHASE = 3,
  STORE_RESERVATION = 10,
  CAN_DAO = 11,
  GUAN_YI_YUN = 12,
  FULFILL_PRODUCE = 13,
  TAKE_OUT = 14,
  HQ_VALET_ORDER = 15,
  SCAN_CODE_PAY = 16,
  PICKUP_CARD = 18,
  /**
   * The aggregation members and the one for 21 are codes of their own, not computed from others,
   * and neither table below offers them.
   */
  PC_Aggregation = 20,
  FREE_OR_SCAN_CODE_PURCHASE = 21,
  TAKE_OUT_Aggregation = 22,
}

/**
 * Exactly the members that the tables use; the others are written out in full where needed.
 */
const {
  PC,
  PC_CLIENT,
  SASHIER,
  SCAN_CODE_PURCHASE,
  ONLINE_ORDER,
  FREE_PURCHASE,
  TAKE_OUT,
  CAN_DAO,
  HQ_VALET_ORDER,
  SCAN_CODE_PAY,
  PICKUP_CARD,
  STORE_RESERVATION,
  FULFILL_PRODUCE,
} = PrintSourcesEnum;

/**
 * The `Record` type makes a new member without a label a compile error.
 */
const descs: Record<PrintSourcesEnum, string> = {
  [ONLINE_ORDER]: '网店订单',
  [SASHIER]: '收银机/APP订单',
  [PC_CLIENT]: 'PC 收银客户端',
  [PrintSourcesEnum.SELF_FETCH]: '到店自提',
  [PrintSourcesEnum.LOCAL_DELIVERY]: '同城自提',
  [PrintSourcesEnum.EAT_AT_STORE]: '堂食',
  [PC]: 'PC 收银网页端',
  [FREE_PURCHASE]: '扫码点单',
  [SCAN_CODE_PURCHASE]: '自助结账',
  [STORE_RESERVATION]: '门店预定',
  [CAN_DAO]: '餐道订单',
  [PrintSourcesEnum.GUAN_YI_YUN]: '管易云',
  [FULFILL_PRODUCE]: '预定制作',
  [TAKE_OUT]: '三方外卖订单',
  [HQ_VALET_ORDER]: '总部下单',
  [SCAN_CODE_PAY]: '扫码收款',
  [PICKUP_CARD]: '提货卡',
  [PrintSourcesEnum.PC_Aggregation]: 'PC 收银订单',
  [PrintSourcesEnum.FREE_OR_SCAN_CODE_PURCHASE]: '扫码点单/自助结账',
  [PrintSourcesEnum.TAKE_OUT_Aggregation]: '三方外卖订单',
};

/** Also for one that this version doesn't know. */
export const printSourceDesc = (source: PrintSourcesEnum): string => descs[source] ?? '其他订单';

/**
 * Array order matters to whoever lists the sources: picking starts with `ONLINE_ORDER` in the
 * older table and with `STORE_RESERVATION` in the newer. The newer has no delivery or handover, so
 * those give an empty list there.
 */
type SourcesOfScenes = ReadonlyMap<PrintScene, readonly PrintSourcesEnum[]>;

// biome-ignore format: a table
const older: SourcesOfScenes = new Map([
  [PrintSceneEnum.shopping, [PC, PC_CLIENT, FREE_PURCHASE, ONLINE_ORDER, TAKE_OUT, HQ_VALET_ORDER, CAN_DAO, SASHIER, SCAN_CODE_PURCHASE, SCAN_CODE_PAY, PICKUP_CARD]],
  [PrintSceneEnum.refund, [PC, PC_CLIENT, FREE_PURCHASE, ONLINE_ORDER, TAKE_OUT, HQ_VALET_ORDER, CAN_DAO]],
  [PrintSceneEnum.recharge, [PC, PC_CLIENT, ONLINE_ORDER, SASHIER]],
  [PrintSceneEnum.picking, [ONLINE_ORDER, TAKE_OUT, STORE_RESERVATION, FULFILL_PRODUCE]],
  [PrintSceneEnum.delivery, [PC, PC_CLIENT, ONLINE_ORDER]],
  [PrintSceneEnum.handover, [PC, PC_CLIENT]],
  [PrintSceneEnum.exchange, [PC, PC_CLIENT]],
]);

// biome-ignore format: a table
const newer: SourcesOfScenes = new Map([
  [PrintSceneEnum.shopping, [PC, PC_CLIENT, SASHIER, SCAN_CODE_PURCHASE, ONLINE_ORDER, FREE_PURCHASE, TAKE_OUT, CAN_DAO, HQ_VALET_ORDER, SCAN_CODE_PAY, PICKUP_CARD]],
  [PrintSceneEnum.refund, [PC, PC_CLIENT, SASHIER, ONLINE_ORDER, FREE_PURCHASE, TAKE_OUT, CAN_DAO, HQ_VALET_ORDER]],
  [PrintSceneEnum.recharge, [PC, PC_CLIENT, SASHIER, ONLINE_ORDER]],
  [PrintSceneEnum.picking, [STORE_RESERVATION, ONLINE_ORDER, TAKE_OUT, FULFILL_PRODUCE]],
  [PrintSceneEnum.exchange, [PC, PC_CLIENT, SASHIER, ONLINE_ORDER]],
]);

/** The sources that the first rule page offers for a ticket. */
export const getAllPrintSource = (scene: PrintScene) => older.get(scene) ?? [];
/** Those that its second version offers. */
export const getAllPrintSourceNew = (scene: PrintScene) => newer.get(scene) ?? [];
