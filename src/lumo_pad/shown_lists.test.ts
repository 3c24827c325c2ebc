/*
 * Puts many list queries through the same trial: a normal answer, an answer with odd content, and
 * null in place of the list. The table names the api, the place of the list in its reply and the
 * call that reads it, and one parameterised test runs over all entries. Because the calls go
 * through the real services and only the host's replies are altered, the test covers how each
 * service reads its rows.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import { GoodsManageService } from '@/goods_common_plugin/common/service/goods_manage_service';
import { SaleChannelEnum } from '@/setting_pad_plugin/common/definition/sale_channel_enum';
import { GoodsGroupResponseItemModel } from '@/setting_pad_plugin/common/model/goods_group_models';
import { PrintRuleService } from '@/setting_pad_plugin/common/service/print_rule_service';
import { ShopCommonServiceImpl } from '@/shop_common_plugin/module/shop_common_service_impl';
import { StockOrderBizType } from '@/stock_common_plugin/common/definition/business_order_enum';
import { DemandApplyOrderSearchRequest } from '@/stock_common_plugin/feature/demand_apply/model/demand_apply_request';
import { DemandApplyService } from '@/stock_common_plugin/feature/demand_apply/service/demand_apply_service';
import { GoodsCategoryService } from '@/stock_common_plugin/feature/goods_category/service/goods_category_service';
import { CustomTypeService } from '@/stock_common_plugin/feature/inout/service/custom_type_service';
import { ManufactureOrderSearchRequest } from '@/stock_common_plugin/feature/manufacture/model/manufacture_request';
import { ManufactureService } from '@/stock_common_plugin/feature/manufacture/service/manufacture_service';
import { SaleReturnInOrderSearchRequest } from '@/stock_common_plugin/feature/sale_return_in/model/sale_return_in_search';
import { SaleReturnInService } from '@/stock_common_plugin/feature/sale_return_in/service/sale_return_in_service';
import {
  GoodsSource,
  GoodsSpuService,
} from '@/stock_common_plugin/feature/select_goods/service/select_goods_service';
import { CheckOrderSearchRequest } from '@/stock_common_plugin/feature/stock_check/model/check_order';
import { CheckService } from '@/stock_common_plugin/feature/stock_check/service/check_service';
import { VendorService } from '@/stock_common_plugin/feature/vendor/service/vendor_service';
import { WarehouseRequestModel } from '@/stock_common_plugin/feature/warehouse/model/warehouse_request_model';
import { WarehouseServiceImpl } from '@/stock_common_plugin/feature/warehouse/service/warehouse_service_impl';
import { demoHost } from '../../counter/demo_host';

/**
 * The parent for both sub-group queries: one takes the whole model, the other only its id.
 */
const freshFood = new GoodsGroupResponseItemModel({ groupId: 6001, title: '生鲜' });

/**
 * Null is allowed by the type but not by the test, which expects a filled list first and an empty
 * array at the end.
 */
type Ask = () => Promise<readonly unknown[] | null>;

/** A list that is shown or chosen from: where it comes from, under which key, and who asks for it. */
const lists: [api: string, key: string | null, ask: Ask][] = [
  [
    'korvex.retail.vendor.query.dropdownlist/1.0.0',
    'items',
    async () => (await VendorService.queryList(1)).items,
  ],
  [
    'korvex.retail.purchase.warehouse.query/1.0.0',
    'items',
    () => WarehouseServiceImpl.queryList(new WarehouseRequestModel({ pageNo: 1, pageSize: 20 })),
  ],
  [
    'korvex.retail.stock.biz.api.service.custom.type.custom/1.0.0/query',
    null,
    () => CustomTypeService.customTypeQuery(StockOrderBizType.lossOut),
  ],
  [
    'korvex.retail.product.category.biz/1.0.0/querycategories',
    null,
    () => GoodsCategoryService.queryGoodsCategory(2),
  ],
  [
    'korvex.retail.product.spus/1.0.0/search',
    'items',
    async () => (await GoodsSpuService.queryGoodsSpuList(GoodsSource.library, { pageNo: 1 })).items,
  ],
  [
    'korvex.retail.product.search.stocktask.api/1.0.0/search',
    'stockTaskModels',
    async () => (await CheckService.checkOrderSearch(CheckOrderSearchRequest(1))).stockTaskModels,
  ],
  [
    'korvex.retail.search.biz.goodsapply.api.searchgoodsapplyorder/1.1.1',
    'items',
    async () => (await DemandApplyService.applyOrderSearch(DemandApplyOrderSearchRequest(1))).items,
  ],
  [
    'korvex.retail.stock.manufacture.search.with.status/1.0.0/num',
    'data',
    async () => (await ManufactureService.manufactureSearch(ManufactureOrderSearchRequest(1, {}))).data,
  ],
  [
    'korvex.item.lite.product.search/1.0.0',
    'items',
    async () => (await GoodsManageService.queryGoodsList([], [], '', 1)).items,
  ],
  [
    'korvex.item.stock.page.query/1.0.0',
    'items',
    async () => (await GoodsManageService.queryShopGoodsList({ page: 1 })).items,
  ],
  ['korvex.item.shop.props.query/1.0.0', null, () => GoodsManageService.getAllPropertys()],
  [
    'korvex.retail.shop.hq.store.datapermission.page/1.0.0',
    'items',
    () => new ShopCommonServiceImpl().getChainPermissionStoreList([2, 7]),
  ],
  [
    'korvex.retail.stock.receiving.order/1.0.0/search',
    'items',
    async () =>
      (await SaleReturnInService.searchSaleReturnInOrder(SaleReturnInOrderSearchRequest(null, 1))).items,
  ],
  [
    'korvex.item.group.manage.sub.query/4.0.0',
    null,
    () => PrintRuleService.querySubGoodsGroup(freshFood, SaleChannelEnum.OFFLINE),
  ],
  [
    'korvex.group/3.0.0/query',
    null,
    () => PrintRuleService.querySelectSubGoodsGroup(SaleChannelEnum.OFFLINE, [freshFood.groupId]),
  ],
  ['korvex.retail.product.biz.group/1.0.0/list', null, PrintRuleService.queryGoodsGroupOnLine],
];

// The first column serves as the test's name, so a failure shows which api it belongs to.
it.each(lists)('%s: what cannot be read takes nothing else away, and null is none', async (api, key, ask) => {
  // An unreadable row is expected to surface as an unhandled rejection, not as an error to the
  // caller, so the listener sits on the process.
  const reported = vi.fn();
  process.on('unhandledRejection', reported);
  // Runs when the test fails too; otherwise the listener would stay on the process during the
  // cases that follow.
  onTestFinished(() => void process.off('unhandledRejection', reported));
  const counter = demoHost();
  // Counted before anything is altered, as the measure for the second call.
  const all = (await ask())?.length;
  // An empty list would make the later comparison of lengths prove nothing.
  expect(all).toBeGreaterThan(0);

  await counter.alter(api, (reply) => {
    // A key of null means that the reply itself is the list; otherwise the list lies under that
    // key, as in `reply.items`.
    const rows = key ? reply[key] : reply;
    // Has to run before the text is put in, since `in` throws on a string. The changed status must
    // not cost a row: all of them are still counted below.
    for (const row of rows) if ('status' in row) row.status = 4711;
    // Placed in front, so that a reader giving up at the first bad row would lose all the others.
    // Five good rows make a reply of six, and five must come back.
    rows.unshift('odd');
  });
  expect(await ask()).toHaveLength(all ?? 0);
  // The report may arrive after the list does, hence the wait. One is expected, although several
  // rows may have had their status changed.
  await vi.waitFor(() => expect(reported).toHaveBeenCalledOnce());

  // Only the list becomes null where there is a key, and the other fields stay. Without a key the
  // whole reply is null.
  await counter.alter(api, (reply) => (key ? { ...reply, [key]: null } : null));
  // Null has to come back as an empty array, so callers can go through the result without a check.
  expect(await ask()).toEqual([]);
});
