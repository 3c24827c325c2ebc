/*
 * Gathers the server calls behind the print-rule pages: rules, printers, goods groups, goods and
 * table areas. A method passes its parameters to callServer with a reader that turns the raw
 * result into models, so callers don't see the server's field names. Paged queries fetch a single
 * page; walking through them is left to callers such as allPages. Parameter spelling differs
 * between operations (page_no, page, pageSize) and has to be kept for each.
 */
import { ShopConfigService } from '@/common_plugin/service/shop_config_service';
import { callServer } from '@/qel_net_plugin';
import { PrintPurpose } from '@/setting_common_plugin/common/definition/printer_definitions';
import { SettingGlobal } from '@/setting_common_plugin/common/definition/setting_global';
import { any, bool, type Id, type ModelType, record, shownListOf } from '@/toolkit/model';
import { copyWith } from '@/toolkit/page_store';
import type { PrintRuleTypeEnum } from '../definition/print_rule_enums';
import { isOwnChannel, type SaleChannelEnum, saleChannels } from '../definition/sale_channel_enum';
import { ExternalChannelGoods, OfflineChannelGoods, OnlineChannelGoods } from '../model/channel_goods_models';
import {
  GoodsGroupResponseItemModel,
  GoodsGroupResponseModel,
  GoodsGroupSubResponseItemModel,
} from '../model/goods_group_models';
import { PrintAreaRule } from '../model/print_area_rule';
import { PrintDeviceListModel } from '../model/print_device_item_model';
import { PrintRuleResponse } from '../model/print_rule_response';
import { PrintRuleSourcesResponse } from '../model/print_rule_sources_response';

type Request = Record<string, unknown>;
/**
 * A rule is addressed by id and type together, both for reading and for deleting.
 */
type RuleKey = { id: Id; type: PrintRuleTypeEnum };

const PRINTERS = 'korvex.retail.peripheral.equipment.querypage/1.0.0';
const STANDALONE = 'use_standalone_subticket_template';

/**
 * A reply without a value counts as not done, so the rule page reports a failure rather than a
 * success.
 */
const isDone = (result: unknown) => bool.or(false).read(result, 'result');
/**
 * Takes the model as a function, so the class is looked up when a reply is read and not when the
 * reader is made.
 */
const groupsFrom =
  <T>(type: () => ModelType<T>) =>
  (result: unknown) =>
    shownListOf(type).read(result, 'goods groups');
/** A page of goods to choose from. One without an id cannot be named. */
const goodsFrom =
  <T>(type: () => ModelType<T>) =>
  (result: unknown) =>
    shownListOf(type).read(record(any).required.read(result, 'result').items, 'goods');

/**
 * Shared by the receipt and label lists, which differ in the purpose they pass. The result keeps
 * its paginator, by which allPages recognises the last page.
 */
const queryPrinters = (page_no: number, peripheral_type_id: PrintPurpose, page_size = 20) =>
  callServer(PRINTERS, { page_no, peripheral_type_id, page_size }, (result) =>
    PrintDeviceListModel.fromJson(result),
  );

/**
 * Makes the handler for a catch, with the name of the operation in its message.
 */
const logged = (operation: string) => SettingGlobal.failed('PrintRuleService', `${operation};error: `);

/** Print rules on the server, and all that they can name. */
export const PrintRuleService = {
  // Unlike an update, a repeated call could make another rule; the rule page therefore wraps this
  // one in createOnce.
  createRule: (request: Request) =>
    callServer('korvex.retail.peripheral.create.printrule/1.0.0', request, isDone),
  updateRule: (request: Request) =>
    callServer('korvex.retail.peripheral.update.printrule/1.0.0', request, isDone),
  deleteRule: ({ id, type }: RuleKey) =>
    callServer('korvex.retail.peripheral.printrule.delete/1.0.0', { id, type }, isDone),
  // The page's loader copies id and type onto the result again, so that a later save is sure to
  // address the same rule.
  queryRule: ({ id, type }: RuleKey) =>
    callServer('korvex.retail.peripheral.printrule/2.0.0/queryone', { id, type }, (result) =>
      PrintRuleResponse.fromJson(result),
    ),
  /** Which orders and goods each kind of ticket can be limited to. */
  queryPrintSource: () =>
    callServer('korvex.retail.rule.query.sources/1.0.0', {}, (result) =>
      PrintRuleSourcesResponse.fromJson(result),
    ),

  // Takes nothing but the page number and uses no `this`, so it can be handed to allPages as it
  // stands. The label query below must keep the same shape, since the page picks one of the two.
  queryPrintList: (pageNo: number) => queryPrinters(pageNo, PrintPurpose.receipt),
  queryTagPrintList: (pageNo: number) => queryPrinters(pageNo, PrintPurpose.label),
  // Asks once for 200 entries in place of going through pages of 20.
  queryDeviceListWithFilter: (peripheralTypeId: PrintPurpose) =>
    queryPrinters(1, peripheralTypeId, 200).catch(logged('queryDeviceListWithFilter')),
  updatePrintSize: (id: Id, printSize: number) =>
    callServer('korvex.iot.arena.peripheral.update.printsize/1.0.0', { id, print_size: printSize }, isDone),
  printGoodsStock(deviceId: Id, itemIds: Id[], subShopIds: Id[]) {
    const params = { item_ids: itemIds, sub_lpn_ids: subShopIds, device_id: deviceId, operator_name: '' };
    // Arrays are joined by commas in the text: item ids [5, 8] are logged as sku_ids=5,8.
    const message = `printGoodsStock params: sku_ids=${itemIds}, device_id=${deviceId}, operator_name=`;
    SettingGlobal.logI('PrintRuleService', message);
    return callServer('korvex.retail.print.operate.goodsstock/1.0.0', params, isDone).catch(
      logged('printGoodsStock'),
    );
  },

  // The channel goes out under its number in the goods list, not as the enum value. Own channels
  // send no category; the others send 2. The reply keeps its paginator, because GoodsGroupData
  // collects all pages.
  queryGoodsGroup(of: SaleChannelEnum, page: number) {
    const { channelInGoodsList: channel } = saleChannels[of];
    const category = isOwnChannel(of) ? null : 2;
    return callServer(
      'korvex.item.group.manage.upper.search/4.0.2',
      { page, page_size: 250, channel, category },
      (result) => GoodsGroupResponseModel.fromJson(result),
    );
  },
  // Takes no page and returns a plain list, so it must not be passed to allPages.
  queryGoodsGroupOnLine: () =>
    callServer(
      'korvex.retail.product.biz.group/1.0.0/list',
      null,
      groupsFrom(() => GoodsGroupResponseItemModel),
    ),
  // Sub groups that come without an upperId, or with 0, get the id of the group they were asked
  // for: asked for below 6001, such a one gets upperId 6001. GoodsGroupData compares upperId with
  // the ids of groups; without it, a group and one below it could be ticked together.
  querySubGoodsGroup: ({ groupId, type }: GoodsGroupResponseItemModel, of: SaleChannelEnum) =>
    callServer(
      'korvex.item.group.manage.sub.query/4.0.0',
      { upper_id: groupId, is_query_hq: isOwnChannel(of) ? null : type === 0 },
      (result) =>
        groupsFrom(() => GoodsGroupSubResponseItemModel)(result).map((group) =>
          copyWith(group, { upperId: group.upperId || groupId }),
        ),
    ),
  /** What stands behind the ids of groups that a rule names, also of those below others. */
  querySelectSubGoodsGroup: async (of: SaleChannelEnum, groupIds: Id[]) =>
    groupIds.length === 0
      ? []
      : callServer(
          'korvex.group/3.0.0/query',
          { channel: saleChannels[of].channelInGoodsList, group_ids: groupIds },
          groupsFrom(() => GoodsGroupSubResponseItemModel),
        ),

  // Here, and in the two searches below, a null keyword asks for all goods. The keyword has a
  // different name in each: keyword, name_or_sku_no, keyWord. searchChannelGoods picks the one
  // that fits the channel.
  queryExternalChannelGoods: (channelList: number[], page: number, keyword: string | null) =>
    callServer(
      'korvex.mall-item.channelitem.search/1.0.0',
      { channel_list: channelList, page, page_size: 20, is_displays: [0, 1], sales_status: 2, keyword },
      goodsFrom(() => ExternalChannelGoods),
    ),
  queryOfflineChannelGoods: (pageNo: number, keyword: string | null) =>
    callServer(
      'korvex.retail.product.search.offline.api/2.0.0/search',
      { page_no: pageNo, name_or_sku_no: keyword, page_size: 20, is_displays: [0, 1], show_sold_out: 2 },
      goodsFrom(() => OfflineChannelGoods),
    ),
  queryOnlineChannelGoods: (page: number, keyword: string | null) =>
    callServer(
      'korvex.tolmapp.product.bu.search/1.0.0',
      { page, keyWord: keyword, pageSize: 20, viewType: 3 },
      goodsFrom(() => OnlineChannelGoods),
    ),

  /** All table areas with their tables. */
  getPrintAreaInfo: () =>
    callServer(
      'korvex.retail.shop.global.retail.table.increment.get/1.0.0',
      { table_type: -1, with_table_info: false, page: 1, size: 1600 },
      (result) =>
        result === null ? new PrintAreaRule({ tableGroupList: [] }) : PrintAreaRule.fromJson(result),
    ),

  /** Whether the shop has a template of its own for sub-tickets. */
  async queryShopConfig() {
    // The value may be the number 1 or the text "1". A missing one becomes NaN, which is not 1, so
    // the answer is false.
    const configs = await ShopConfigService.getShopConfigs([STANDALONE]);
    return Number(configs[STANDALONE]) === 1;
  },
};
