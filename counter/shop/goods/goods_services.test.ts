/*
 * Runs the app's own goods services against the demo host, so that requests, handlers and the
 * models that read the answers are tested together. Each test starts with demoHost and then goes
 * through the same services that the screens use. Most checks read the goods back through the list
 * instead of looking into the records, and find is the helper for that. Prices in the rows are in
 * fen and stock in thousandths, while the form takes prices as text in yuan.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { QuickUpdateGoodsType } from '@/goods_common_plugin/common/service/goods_list_service';
import { GoodsManageService } from '@/goods_common_plugin/common/service/goods_manage_service';
import { SkuOperateService } from '@/goods_common_plugin/common/service/sku_operate_service';
import {
  StockLossItem,
  StockLossOperator,
  StockLossRequest,
  StockLossResultQuery,
  StockLossSku,
} from '@/goods_common_plugin/feature/goods_manager/model/stock_loss_model';
import {
  GoodsSource,
  GoodsSpuService,
} from '@/stock_common_plugin/feature/select_goods/service/select_goods_service';
import { writeJson } from '@/toolkit/host_link';
import type { Id } from '@/toolkit/model';
import { moves } from '../stock/moves';

const { price, stock } = QuickUpdateGoodsType;

/**
 * Takes the first row of a search, so a name should be full enough to find one goods. It throws
 * when there is none, which the test of deletion relies on.
 */
async function find(name: string) {
  const { items } = await GoodsManageService.queryGoodsList([], [], name, 1);
  const [first] = items ?? [];
  if (!first) throw new Error(`No goods named ${name}.`);
  return first;
}

it('creates a goods of two colours, lists it, and gives it back to be changed', async () => {
  demoHost();
  const { dictId, propName } = await SkuOperateService.getDefaultSpecification();
  const colours = ['红色', '蓝色'];
  // The colours need ids of their own before a goods can use them, as the form sends values by id.
  const made = await SkuOperateService.addSpecificationItems(
    colours.map((prop_value) => ({ prop_value, dict_id: dictId })),
  );
  const spec_item = { id: dictId, text: propName };
  const values = made.map((value) => ({ id: value.dictId, text: value.propValue }));
  // The null codes mark both kinds as new.
  const request = (prices: string[], more: object = {}) => ({
    title: '帆布袋',
    category_id: 6003,
    unit: '件',
    item_stock_v2_param: writeJson({
      specParams: { specItem: spec_item, specValues: values },
      stock: values.map((spec_value, index) => ({
        code: null,
        price: prices[index],
        stockNum: '5000',
        barcode: null,
        skuSpecs: [{ spec_value, spec_item }],
      })),
    }),
    ...more,
  });

  await SkuOperateService.queryCreatsOrUpdateGoods(request(['12.5', '15']), false);

  const row = await find('帆布袋');
  // The lowest of 12.5 and 15 yuan is 1250 fen, and twice 5000 makes 10000.
  expect(row).toMatchObject({ skuSize: 2, price: 1250, categoryName: '百货', totalStock: 10_000 });
  const goods = await SkuOperateService.getGoodsInfo(row.itemId);
  expect(goods).toMatchObject({ title: '帆布袋', spuId: row.idSummary.spuId, categoryId: 6003 });
  const { specParams, stock: kinds } = goods.offlineChannel?.itemStockV2Param ?? {};
  expect(specParams?.[0]?.specValues?.map(({ text }) => text)).toEqual(colours);
  expect(kinds).toMatchObject([
    { price: '12.5', stockNum: '5000', skuSpecs: [{ specValue: { text: '红色' } }] },
    { price: '15', stockNum: '5000', skuSpecs: [{ specValue: { text: '蓝色' } }] },
  ]);

  const [red] = kinds ?? [];
  if (red) red.price = '11';
  // The kinds go back with the codes that they were read with, so they are saved onto the same two
  // SKUs.
  const item_stock_v2_param = writeJson({ specParams: {}, stock: kinds?.map((kind) => kind.toJson()) });
  await SkuOperateService.queryCreatsOrUpdateGoods(
    { id: goods.id, title: '帆布袋', unit: '件', item_stock_v2_param },
    true,
  );
  // Still two kinds, so none was added. The category stays too, though the change didn't send one.
  expect(await find('帆布袋')).toMatchObject({ skuSize: 2, price: 1100, categoryName: '百货' });
});

it('renames a group and puts it before another one', async () => {
  demoHost();
  // Asks again at each call, so that every check sees the order as the host has it now.
  const namesOfTop = async () => (await SkuOperateService.getGoodsGroupingData()).map(({ name }) => name);
  expect(await namesOfTop()).toEqual(['生鲜', '食品', '百货']);
  await SkuOperateService.editGoodsGrouping(6003, '日用百货');
  await SkuOperateService.sortGoodsGrouping(6003, 6001, -1);
  expect(await namesOfTop()).toEqual(['日用百货', '生鲜', '食品']);
  const column = await GoodsManageService.queryGoodsCategoryList();
  // The groups below a top group follow right after it, so they have moved along with it.
  expect(column.map(({ name }) => name).slice(0, 5)).toEqual(['日用百货', '日用', '服饰', '数码', '生鲜']);
  await expect(SkuOperateService.creatNewGoodsGrouping('生鲜')).rejects.toThrow('分组已存在');

  const id = await SkuOperateService.creatNewGoodsGrouping('特价');
  const { idSummary } = await find('海盐苏打饼干');
  await GoodsManageService.goodsBatchUpdateCategory([idSummary.spuId as Id], id);
  expect((await find('海盐苏打饼干')).categoryName).toBe('特价');
  await SkuOperateService.deletGoodsGrouping(id);
  // Deleting a group keeps its goods, which fall back to the group for those without one.
  expect((await find('海盐苏打饼干')).categoryName).toBe('未分类');
  for (const group of [6003, 6001]) await SkuOperateService.deletGoodsGrouping(group);
  await SkuOperateService.creatNewGoodsGrouping('临期');
  // That group is listed once, although three groups have been deleted, and a new group comes
  // after it.
  expect(await namesOfTop()).toEqual(['食品', '未分类', '临期']);
});

it('takes a barcode that nobody knows for no answer that it cannot read', async () => {
  demoHost();
  // An unknown barcode has to arrive as a message that can be shown, not as a failure to read an
  // empty answer.
  await expect(SkuOperateService.queryGoodsInfoFromBarCode('6900000000000')).rejects.toThrow('没有找到商品');
});

it('books a reported loss once, and says so later', async () => {
  const counter = demoHost();
  const beer = await find('精酿啤酒');
  const itemId = beer.idSummary.offlineItemId as Id;
  const [sku] = await GoodsManageService.querySkuModelWithItemIds([itemId]);
  // The loss is given in whole units, three cans, where stock counts 3000.
  const loss = new StockLossSku({
    skuId: sku?.skuId as Id,
    lossQty: '3',
    reasonCode: 'OTHER',
    reasonText: '其他原因',
  });
  const report = new StockLossRequest({
    bizRequestId: 'loss-1',
    operator: new StockLossOperator({ userId: 5001, nickName: '林小满' }),
    items: [new StockLossItem({ itemId, skus: [loss] })],
  });

  const { unknownSkuList, ...taken } = await GoodsManageService.submitStockLoss(report);
  // The same request number again, as after a lost answer; it must not take the stock down twice.
  await GoodsManageService.submitStockLoss(report);
  // Taken but not settled yet: the SKU comes back as unknown, and that list is what is asked about
  // later.
  expect(taken).toMatchObject({ totalCount: 1, successCount: 0, unknownCount: 1 });
  const ask = () =>
    GoodsManageService.queryStockLossResult(
      new StockLossResultQuery({ bizRequestId: 'loss-1', skuList: unknownSkuList ?? [] }),
    );
  expect(await ask()).toMatchObject({ successCount: 0, unknownCount: 1 });
  // Ends the time for which a report stays open, so the next question finds it booked.
  await counter.set('lossSecondsOpen', 0);
  expect(await ask()).toMatchObject({ successCount: 1, unknownCount: 0, unknownSkuList: null });
  // 96000 less 3000. Had the second report counted too, it would be 90000.
  expect((await find('精酿啤酒')).stockSummary?.offlineStock).toBe(93_000);
  expect(moves.rows.at(-1)).toMatchObject({ before: 96_000, after: 93_000 });
});

it('takes each change only by the number that it goes by', async () => {
  const counter = demoHost();
  const { itemId, idSummary } = await find('矿泉水');
  const storeId = idSummary.offlineItemId as Id;
  // A price goes by the item id and stock by the offline id of the store; each is tried with the
  // other's number first and has to fail.
  await expect(GoodsManageService.goodsBatchQuickUpdate(price, storeId, 250)).rejects.toThrow();
  await expect(GoodsManageService.goodsBatchQuickUpdate(stock, itemId, 1000)).rejects.toThrow();
  await GoodsManageService.goodsBatchQuickUpdate(price, itemId, 250);
  await GoodsManageService.goodsBatchQuickUpdate(stock, storeId, 1000);
  expect(await find('矿泉水')).toMatchObject({ price: 250, stockSummary: { offlineStock: 1000 } });
  // Looks at the request itself as well, since the right stock alone wouldn't show which id was
  // sent.
  expect(await counter.sent('korvex.item.quick.update.stock/1.0.0')).toContainEqual({
    lpn_id: 41001,
    item_id: storeId,
    sku_type: 1,
    skus: [{ stock_num: 1000 }],
  });
  const milk = (await find('鲜牛奶')).idSummary.offlineItemId as Id;
  // Milk is kept in batches, so its stock can't simply be set to a number.
  await expect(GoodsManageService.goodsBatchQuickUpdate(stock, milk, 1000)).rejects.toThrow('批次');
});

it('counts the changes of a batch in goods, and books what it can', async () => {
  demoHost();
  const ids = await Promise.all(
    ['棉袜', '鲜牛奶', '黑巧克力'].map(async (name) => (await find(name)).idSummary.offlineItemId as Id),
  );
  const skus = await GoodsManageService.querySkuModelWithItemIds(ids);
  // Three goods make 16 SKUs, 14 of them socks, which is why the counts below can tell goods from
  // SKUs.
  expect(skus).toHaveLength(16);
  expect(skus[0]?.specifications).toBe('白色');
  for (const sku of skus) sku.stockNum = 7000;
  // Socks and chocolate are booked and milk is refused: two goods, not the 15 SKUs behind them.
  expect(await GoodsManageService.goodsBatchUpdateStock(skus)).toBe(2);
  // 14 kinds at 7000 each make 98000.
  expect(await find('棉袜')).toMatchObject({ stockSummary: { offlineStock: 98_000 } });
  expect(await find('鲜牛奶')).toMatchObject({ stockSummary: { offlineStock: 24_000 } });
});

it('deletes goods once its task is done', async () => {
  demoHost();
  const { idSummary } = await find('赣南脐橙');
  // These oranges have no SPU id and can be named for deletion by their online id alone, so the
  // task below gets one goods by each sort of id.
  expect(idSummary.spuId).toBeNull();
  const { spuId } = (await find('海南香蕉')).idSummary;
  const task = await GoodsManageService.goodsBatchDelete([idSummary.onlineItemId], [spuId as Id]);
  const ask = () => GoodsManageService.loopQueryBatchDeleteResult(task);
  // The first answer still says that the task is running; the poll then asks until it is done.
  expect((await ask()).taskStatus).toBe('HANDLING');
  await expect.poll(ask).toMatchObject({ taskStatus: 'HANDLED', successNum: 2, failNum: 0 });
  await expect(find('赣南脐橙')).rejects.toThrow();
  const picker = await GoodsSpuService.queryGoodsSpuList(GoodsSource.library, {
    pageNo: 1,
    nameOrCode: '香蕉',
  });
  // The picker of the stock screens no longer finds the bananas either, just the dried ones that
  // share the word.
  expect(picker.items?.map(({ name }) => name)).toEqual(['香蕉果干 100g']);
});

it('turns values of an attribute off', async () => {
  demoHost();
  const [toppings] = await GoodsManageService.getAllPropertys();
  // Two toppings share this name at different prices, so both ids are sent to turn the name off.
  const pearls = toppings?.filterTextName('珍珠') ?? [];
  expect(pearls.map(({ textStatus }) => textStatus)).toEqual([1, 1]);
  const off = await GoodsManageService.setPropertyEanbled(
    toppings?.id ?? null,
    pearls.map(({ id }) => id),
    0,
    toppings?.targetLpnId ?? null,
  );
  expect(off).toBe(true);
  // Read anew, since the models from before keep their old status.
  const [after] = await GoodsManageService.getAllPropertys();
  expect(after?.filterTextName('珍珠')?.map(({ textStatus }) => textStatus)).toEqual([0, 0]);
});
