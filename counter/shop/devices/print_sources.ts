/*
 * Describes the kinds of ticket for the set-up screens: the order sources and sales channels each
 * can be limited to, whom it is for and when it prints. The table holds only codes and short
 * texts; the one call here adds the wording from the enums. Nothing is stored or changed.
 */
import {
  type PrintSourcesEnum,
  printSourceDesc,
} from '@/setting_pad_plugin/common/definition/print_sources_enum';
import { type SaleChannelEnum, saleChannels } from '@/setting_pad_plugin/common/definition/sale_channel_enum';
import { serverApis } from '../shop';

/**
 * Object keys are texts, so they are turned into numbers like the other channel lists.
 */
const ALL_CHANNELS = Object.keys(saleChannels).map(Number);
/**
 * Shared by several kinds, so a change here reaches all of them.
 */
const TILL = [5, 20];
/**
 * This and the next go out as receiptGroup, which parts the tickets for customers from those for
 * staff.
 */
const TO_CONSUMER = 1;
const TO_STAFF = 2;

/** What each kind of ticket can be limited to, and how the guided set-up describes it. */
const kinds: Record<string, { for: number; sources: number[]; channels?: number[]; about: string }> = {
  SHOPPING: { for: TO_CONSUMER, sources: [1, 6, 5, 3, 4, 2, 14, 11, 15, 16, 18], about: '顾客付款后打印' },
  REFUND: { for: TO_CONSUMER, sources: [1, 6, 5, 4, 2, 14, 11, 15], about: '退货或退款后打印' },
  EXCHANGE_GOODS: { for: TO_CONSUMER, sources: [1, 6, 5, 4], about: '换货后打印' },
  RECHARGE: { for: TO_CONSUMER, sources: [1, 6, 5, 4], about: '会员储值后打印' },
  PRE_STATEMENT: { for: TO_CONSUMER, sources: TILL, about: '结账前给顾客核对' },
  SEPARATE_TOTAL: { for: TO_STAFF, sources: TILL, about: '一张小票列出订单的全部商品' },
  SEPARATE_SUB: { for: TO_STAFF, sources: TILL, about: '每个商品各打印一张' },
  PICKING: { for: TO_STAFF, sources: [10, 4, 14, 13], about: '仓库按单拣货' },
  HANDOVER: { for: TO_STAFF, sources: TILL, about: '收银员交班时打印' },
  DAILY: { for: TO_STAFF, sources: TILL, about: '营业日结束时打印' },
  SUB_RECEIPT: { for: TO_STAFF, sources: [20, 5, 21, 4, 18, 22], channels: ALL_CHANNELS, about: '分单' },
  TRANSFER_TABLE: { for: TO_STAFF, sources: [20, 21, 5], channels: [0, 1], about: '顾客换桌时通知后厨' },
  TAG: { for: TO_STAFF, sources: [5, 1, 6, 2, 3, 4, 14], channels: ALL_CHANNELS, about: '贴在商品上' },
};

/**
 * The order is the place in the table: SHOPPING is 0 and REFUND 1, so moving an entry renumbers
 * others. A kind without channels gets an empty itemGroupTypes.
 */
export default serverApis({
  'korvex.retail.rule.query.sources/1.0.0': () => ({
    receipt_type_with_sources: Object.fromEntries(
      Object.entries(kinds).map(([key, kind], order) => [
        key,
        {
          sources: kind.sources.map((value) => ({ value, desc: printSourceDesc(value as PrintSourcesEnum) })),
          itemGroupTypes: (kind.channels ?? []).map((value) => ({
            value,
            desc: saleChannels[value as SaleChannelEnum].desc,
          })),
          onlyCurrentDevice: false,
          autoPrintCopies: !['HANDOVER', 'DAILY', 'PRE_STATEMENT'].includes(key),
          manualPrintCopies: true,
          receiptGroup: kind.for,
          pictureAddSceneDesc: kind.about,
          pictureAddSceneDefaultSelect: 0,
          order,
        },
      ]),
    ),
  }),
});
