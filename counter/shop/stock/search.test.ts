/*
 * Runs the app's services for goods, stock, lots and prices against the demo host. The tests check
 * what the services give back and, through counter.sent, what they send to the server. Tests that
 * reach the server start with demoHost, and scan, pick and socksOf wrap the requests they share.
 * The two tables at the end check plain functions on text and need no host.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { GoodsAvailableStatus } from '@/stock_common_plugin/common/definition/goods_available_status';
import { StockAbilityCode } from '@/stock_common_plugin/common/definition/stock_ability_code';
import { StockGoodsAttribute } from '@/stock_common_plugin/common/definition/stock_goods_attribute';
import { LotCodeService } from '@/stock_common_plugin/common/service/lot_code/lot_code_service';
import { StockShopConfigService } from '@/stock_common_plugin/common/service/stock_shop_config_service';
import { hasValidPicture } from '@/stock_common_plugin/common/utils/has_valid_picture';
import { StockUtils } from '@/stock_common_plugin/common/utils/stock_utils';
import { StringUtils } from '@/stock_common_plugin/common/utils/string_utils';
import { GoodsCategoryService } from '@/stock_common_plugin/feature/goods_category/service/goods_category_service';
import { MultiUnit } from '@/stock_common_plugin/feature/multi_unit/model/multi_unit';
import { toEditableLotCode } from '@/stock_common_plugin/feature/product/model/editable_lot_code';
import { Goods } from '@/stock_common_plugin/feature/product/model/goods';
import { StockServiceImpl } from '@/stock_common_plugin/feature/product/service/stock_service';
import type { GoodsSpuRequestModel } from '@/stock_common_plugin/feature/select_goods/model/goods_spu_request_model';
import {
  GoodsSkuService,
  GoodsSource,
  GoodsSpuService,
} from '@/stock_common_plugin/feature/select_goods/service/select_goods_service';
import { SalePriceService } from '@/stock_common_plugin/feature/stock/service/sale_price_service';
import { ParaSelect, StockInfoService } from '@/stock_common_plugin/feature/stock/service/stock_info_service';
import { goods } from './goods';
import { stockOf } from './stock_of';
import { priceText } from './texts';

const HERE = 41001;
const [APPLES, MILK, WATER] = [800001, 800012, 800015];
const { baseInfo, stock } = StockGoodsAttribute;

const scan = (code: string) =>
  StockServiceImpl.searchSkuOrSpuInfo(
    StockAbilityCode.stockOut,
    [baseInfo, stock],
    { detailType: 49, orderType: 0 },
    code,
    [HERE],
  );

/**
 * The request is spread last, so a pageNo of its own replaces the 1.
 */
const pick = (request: Partial<GoodsSpuRequestModel> = {}) =>
  GoodsSpuService.queryGoodsSpuList(GoodsSource.library, { pageNo: 1, ...request });

/**
 * expect.fail throws, so callers get socks that are there and a missing demo row fails by name.
 */
const socksOf = async () => {
  const [socks] = (await pick({ nameOrCode: '棉袜' })).items ?? [];
  return socks ?? expect.fail('no socks');
};

it('a code is found as whatever it can be', async () => {
  const counter = demoHost();
  // Keeps the name and the serial number of each hit, as the serial number tells whether the code
  // was read as one.
  const hits = async (code: string) =>
    (await scan(code)).map(({ skuInfo, stockLotInfo }) => [skuInfo.name, stockLotInfo?.serialNo ?? null]);
  const milk = goods.get(MILK).barcode;
  expect(await hits(milk)).toEqual([['鲜牛奶 950ml', null]]);
  // The five extra digits are cut off again, which leaves the first 13 characters, and those find
  // the milk.
  expect(await hits(StockUtils.cutCodeIfNeeded(`${milk}12345`, 13))).toEqual([['鲜牛奶 950ml', null]]);
  expect(await hits('EJ2401')).toEqual([['蓝牙耳机', 'EJ2401']]);
  // The same digits are the barcode of the crackers and the serial number of a pair of headphones,
  // so both have to come up.
  expect(await hits('6907120000207')).toEqual([
    ['海盐苏打饼干', null],
    ['蓝牙耳机', '6907120000207'],
  ]);
  // The code of the socks stands for all their kinds, so one code gives 14 hits.
  expect(await hits((await socksOf()).spuCode ?? '')).toHaveLength(14);
  await expect(scan('x')).rejects.toThrow('该商品信息不存在');
  // The first request sent is that of the plain milk code. Lists travel as JSON text here, so even
  // the space in '[1, 4]' has to match.
  expect((await counter.sent('korvex.retail.stock.search.sku.item/1.0.0/search'))[0]).toEqual({
    ability_code: 'stock_out',
    attributes: '[1, 4]',
    child_category: true,
    global_detail_type: 49,
    global_order_type: 0,
    page_no: 1,
    page_size: 200,
    scan_no: milk,
    warehouse_ids: `[${HERE}]`,
  });
});

it('goods are picked page by page, by category, and open into their kinds', async () => {
  const counter = demoHost();
  const [first, second] = [await pick(), await pick({ pageNo: 2 })];
  const ids = [...(first.items ?? []), ...(second.items ?? [])].map(({ spuId }) => spuId);
  // Two pages of 20 give 40 different ids only if none is on both pages.
  expect(new Set(ids).size).toBe(40);

  const all = await GoodsCategoryService.queryGoodsCategory(2);
  const { level1, level2 } = GoodsCategoryService.goodsCategoryToQelCategoryList(all);
  const fruit = level2.find(({ name }) => name === '水果');
  // A category of the second level must hang from one that the first level lists, or it could not
  // be reached.
  expect(level1.map(({ id }) => id)).toContain(fruit?.parentId);
  const ofFruit = await pick({ categoryIds: [fruit?.id ?? 0] });
  expect(new Set(ofFruit.items?.map(({ categoryId }) => categoryId))).toEqual(new Set([fruit?.id]));
  // The category -999 must not reach the server: the request expected below has no field for
  // categories at all.
  await pick({ categoryIds: [-999], onlyAvailable: GoodsAvailableStatus.onlyAvailable });
  const [last] = (await counter.sent('korvex.retail.product.spus/1.0.0/search')).slice(-1);
  expect(last).toEqual({ page_no: 1, page_size: 20, need_stock_info: true, only_available: 0 });

  const socks = await StockServiceImpl.queryGoodsSpuDetail((await socksOf()).spuId ?? 0, [HERE]);
  expect(socks.skus).toHaveLength(14);
  expect(socks.skus?.[0]?.specs).toMatchObject([{ k: '颜色', v: '白色' }]);
});

it('water comes in bottles and in boxes of 24', async () => {
  demoHost();
  // The line starts with a number and a name of its own. The repair must fill in what is missing
  // but keep that name, which differs from the one in the shop.
  const line = new Goods({ skuNo: goods.get(WATER).skuNo, name: '水' });
  await GoodsSkuService.repairGoodsInfo(line);
  const units = MultiUnit.appUnits(line).map(({ name, conversionRule }) => [name, conversionRule]);
  // A rule tells how many thousandths of the base unit go into one: 1000 for a bottle, 24 times
  // that for a box.
  expect(units).toEqual([
    ['瓶', 1000],
    ['箱', 24_000],
  ]);
  // 288,000 thousandths are 288 bottles, or 12 boxes of 24.
  expect(stockOf(HERE, WATER) / 24_000).toBe(12);
  expect(line).toMatchObject({ name: '水', isMultiUnit: true, skuLock: false });
  // An empty number has to fail like an unknown one, not come back as goods with nothing in them.
  for (const skuNo of ['x', ''])
    await expect(GoodsSkuService.querySkuDetail(skuNo)).rejects.toThrow('未找到商品');
});

it('stock is asked for in parts, and found by SKU, also one whose id is beyond 2^53', async () => {
  const counter = demoHost();
  // One more than two full parts of 500, so the last part holds a single id.
  const many = Array.from({ length: 1001 }, (_, index) => APPLES + index);
  await StockInfoService.queryGoodsInStockInfo(many);
  const path = 'korvex.retail.stock.biz.stockinfo.api/1.0.0/queryitemstockinfo';
  const sent = (await counter.sent(path)) as { sku_ids: string; from_lpn_id: number; para_select: string }[];
  expect(sent.map(({ sku_ids }) => JSON.parse(sku_ids).length)).toEqual([500, 500, 1]);
  expect(sent[0]).toMatchObject({ from_lpn_id: HERE, to_lpn_id: HERE, para_select: '[1,3]' });

  // This is 2^53 + 1, which a plain number can't hold: it would round to 9007199254740992 and miss
  // the goods. Hence the bigint, which must also work as a key of the map.
  const nuts = 9007199254740993n;
  const infos = await StockInfoService.queryGoodsInStockInfoMap([APPLES, nuts], {
    paras: [ParaSelect.inStock],
  });
  expect([infos.get(APPLES), infos.get(nuts)]).toMatchObject([
    { inSaleStockStr: '42.5' },
    { inSaleStockStr: '15' },
  ]);
  const paras = [ParaSelect.goods, ParaSelect.allocatableStock];
  // Picked by its traits and not by id: goods with a shelf life that are kept without lots or
  // serial numbers. If none is left, 0 is asked for and the check below fails.
  const toast = goods.rows.find(({ kept, shelfLifeDays }) => kept === 'plain' && shelfLifeDays > 0)?.id ?? 0;
  // The answers are compared by place, so they must come in the order of the ids: the apples
  // without a warning, then the goods that last 5 days.
  expect(await StockInfoService.queryGoodsInStockInfo([APPLES, toast], { paras })).toMatchObject([
    {
      allocatableStockNumStr: '600',
      withTaxDeliveryPriceStr: priceText(goods.get(APPLES).deliveryPrice),
      isShelfLifeWarning: 0,
    },
    { isShelfLifeWarning: 1, shelfLifeDays: 5 },
  ]);
  expect(await SalePriceService.queryOfflineRetailPrice([APPLES])).toMatchObject([{ salePriceStr: '12.8' }]);
});

it('lots and the settings of the shop', async () => {
  const counter = demoHost();
  const lots = await LotCodeService.queryAllLotCode(MILK);
  expect(lots.map(({ lotCode }) => lotCode)).toEqual(['NN2401', 'NN2402']);
  // A lot code that the milk doesn't have gives an empty list, not an error.
  expect(await LotCodeService.queryLotCode(MILK, HERE, 'NN2403')).toEqual([]);
  const [lot] = lots;
  // The editable lot keeps all that the server told and starts with an amount of 0.
  expect(lot && toEditableLotCode(lot)).toMatchObject({ ...lot, appLotCodeAmount: 0 });
  // Only this setting is changed, so returnInCheck must stay false; a mix-up of the two would
  // show.
  await counter.set('lossOutCheck', true);
  expect(await StockShopConfigService.queryShopConfig()).toMatchObject({
    lossOutCheck: true,
    returnInCheck: false,
  });
});

// The slash, the hyphen, the underscore and round brackets may be in a code. The last case is one
// backslash between two letters, as the source writes it doubled.
it.each([
  ['A-1/b', true],
  ['a_(1)', true],
  ['', false],
  ['a b', false],
  ['批1', false],
  ['a,b', false],
  ['a\\b', false],
])('%j can be a lot code: %s', (code, isValid) => {
  expect(StringUtils.isValidLotCode(code)).toBe(isValid);
});

// A picture counts only when the text is a JSON list with a name or a url that isn't empty. Text
// that isn't JSON, such as 'x', must give false and not throw.
it.each([
  [null, false],
  [' ', false],
  ['[]', false],
  ['[""]', false],
  ['{}', false],
  ['x', false],
  ['["a.png"]', true],
  ['[{"url":"a.png"}]', true],
  ['[{"url":""}]', false],
])('%j names a picture: %s', (text, isValid) => {
  expect(hasValidPicture(text)).toBe(isValid);
});
