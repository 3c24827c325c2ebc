/*
 * Plays the order page against a demo counter that stands for the server and keeps its own goods,
 * recipes, orders and stock. Tests change those rows, or alter, fail or lose single replies, then
 * drive the page by the actions a clerk would cause. They check the page's state, the toasts, the
 * requests sent and the stock left. Amounts are in thousandths, so 1000 is one unit.
 */
import { expect, it } from 'vitest';
import { GoodsAction, type GoodsLine } from '@/common_plugin/widget/goods_grid';
import { demoHost } from '@/counter/demo_host';
import { boms, GROUP } from '@/counter/shop/stock/boms';
import { goods, nameOf } from '@/counter/shop/stock/goods';
import { MANUFACTURE_STATUS, manufactureOrders } from '@/counter/shop/stock/manufacture_orders';
import { stockOf } from '@/counter/shop/stock/stock_of';
import { ManufactureOrderType } from '@/stock_common_plugin/feature/manufacture/model/manufacture_enum';
import { ManufactureOrderDetail } from '@/stock_common_plugin/feature/manufacture/model/manufacture_order_detail';
import type { GoodsSpuModel } from '@/stock_common_plugin/feature/select_goods/model/goods_spu_model';
import { startPage } from '@/toolkit/page_store';
import { BottomBarEffectAction } from '../../../common/widget/stock_receipt/edit/bottom_bar_state';
import { OrderEditAction, secondaryListOf } from '../../../common/widget/stock_receipt/edit_main';
import { ManufactureConvert } from './manufacture_convert';
import { ManufactureOrderEditMainPage } from './manufacture_order_edit_main_page';

/**
 * The warehouse whose stock the tests read.
 */
const HERE = 41001;
const APPLES = 800001;
/**
 * These names tell the counter which call to alter, fail or lose, and which requests to list.
 */
const CREATE = 'korvex.retail.stock.create.manufactureorder/1.0.1';
const DETAIL = 'korvex.retail.stock.biz.manufacture.api/1.0.0/queryone';
const PRODUCTS = 'korvex.retail.stock.get.manufacturegroup/1.0.0';
const STOCK = 'korvex.retail.stock.biz.stockinfo.api/1.0.0/queryitemstockinfo';
const RECIPE = 'korvex.retail.stock.query.bompage/1.0.0';
/**
 * A missing platter fails the test with a clear text instead of passing undefined on.
 */
const platter = () => goods.rows.find((good) => nameOf(good) === '水果拼盘') ?? expect.fail('no platter');

/**
 * Starts a page on a fresh counter and gives the handles for driving it. The counter has to exist
 * before the page starts, because the page loads its data at once. Tests that must shape the first
 * replies therefore do without this helper.
 */
async function open(args: object = {}) {
  const counter = demoHost();
  const page = startPage(ManufactureOrderEditMainPage, { ...args });
  await page.state.ready;
  // Asks the picker as the panel would, first page only.
  const tiles = async (nameOrCode = '') => {
    const picker = ManufactureConvert.picker?.(page.state);
    return (await picker?.createGoodsRequest?.({ pageNo: 1, nameOrCode }))?.items ?? [];
  };
  const tap = (spu: GoodsSpuModel | undefined) =>
    page.dispatch(OrderEditAction.onSpuSelect(spu ?? expect.fail('no such goods')));
  const change = (line: GoodsLine | undefined, changes: object) =>
    page.dispatch(
      GoodsAction.updateItem({ uniqueId: line?.uniqueId ?? '', edit: (now) => Object.assign(now, changes) }),
    );
  const materials = () => secondaryListOf(ManufactureConvert, page.state);
  // Pairs of SKU and actual amount, which show at once whether materials were merged or worked out
  // anew.
  const used = () => materials().map(({ skuId, actualOutStock }) => [skuId, actualOutStock]);
  return { counter, page, tiles, tap, change, materials, used };
}

it('shows a saved order at the prices of the shop that makes it, and saves it there', async () => {
  const counter = demoHost();
  // Object.assign changes the counter's own row and returns it, so the server now holds the order
  // in another warehouse than HERE.
  const { billNo: bizBillNo } = Object.assign(manufactureOrders.get(1), { warehouseId: 41002 });
  const page = startPage(ManufactureOrderEditMainPage, { bizBillNo });
  await page.state.ready;
  // The stock query, which also brings the prices, has to name the order's warehouse and not the
  // one of the account.
  expect(await counter.sent(STOCK)).toMatchObject([{ from_lpn_id: 41002, to_lpn_id: 41002 }]);
  await page.dispatch(BottomBarEffectAction.onCommit());
  expect(await counter.toasts()).toEqual(['保存成功']);
});

it('makes plates of apples, once, and keeps what was typed until the products change', async () => {
  const { counter, page, tiles, tap, change, materials, used } = await open();
  const [plate] = await tiles('水果拼盘');
  await tap(plate);
  // The second tap adds no second line but raises the first from 1000 to 2000. At 200 of apples
  // per 1000 that makes 400.
  await tap(plate);
  expect(used()).toEqual([[APPLES, 400]]);
  change(page.state.goodsList[0], { appManufactureAmount: 10_000 });
  change(materials()[0], { actualOutStock: 2500 });
  // This update touches no product, so basisOf gives the same string and the typed 2500 holds
  // against the computed 2000.
  page.dispatch(OrderEditAction.update({ bizBillNo: null }));
  expect(used()).toEqual([[APPLES, 2500]]);
  // A new product amount replaces what was typed: 11,000 at 200 per 1000 is 2200.
  change(page.state.goodsList[0], { appManufactureAmount: 11_000 });
  expect(used()).toEqual([[APPLES, 2200]]);
  // The juice now takes apples too, 1500 per 1000. Both products share one material line: 2200 +
  // 1500 = 3700.
  boms.get(3).materials = [{ skuId: APPLES, quantity: 1500 }];
  await tap((await tiles('鲜榨橙汁'))[0]);
  expect(used()).toEqual([[APPLES, 3700]]);
  change(page.state.goodsList[0], { appManufactureAmount: 10_000 });
  // Typed again, because the product change above has just set the apples to 2000 + 1500 = 3500.
  change(materials()[0], { actualOutStock: 2500 });

  // The first commit ends in a network error and the clerk sends again. The stock may move only
  // once: 42,500 less the typed 2500 is 40,000, while a second booking would leave 37,500.
  await counter.lose(CREATE);
  await expect(page.dispatch(BottomBarEffectAction.onCommit())).rejects.toThrow('网络');
  await page.dispatch(BottomBarEffectAction.onCommit());
  expect([stockOf(HERE, APPLES), stockOf(HERE, platter().id)]).toEqual([40_000, 15_000]);
});

it('offers only what has a recipe, and takes nothing in whose materials are not known', async () => {
  const { counter, page, tiles, tap } = await open();
  // These goods have no recipe, so learnRecipes tags them as unavailable while they are being
  // offered.
  const [crackers] = await tiles(goods.get(800020).skuNo);
  expect(crackers?.unavailableTag).toBe('暂无配方，无法加工');
  const [plate] = await tiles('水果拼盘');
  // Only the next recipe query fails: the first tap is rejected and leaves the list empty, the
  // second brings the plate in with one unit.
  await counter.fail(RECIPE);
  await expect(tap(plate)).rejects.toThrow('查询配方明细失败，请重试');
  expect(page.state.goodsList).toEqual([]);
  await tap(plate);
  expect(page.state.goodsList).toMatchObject([{ appManufactureAmount: 1000 }]);
});

it('makes nothing by a recipe that does not say how much of a material it takes', async () => {
  const { counter, page, tiles, tap } = await open();
  // Takes the quantity away from the first material of each recipe in the reply.
  counter.alter(RECIPE, ({ items }) => {
    for (const { relate_skus } of items) delete relate_skus[0].relate_combine_num;
  });
  const [plate] = await tiles('水果拼盘');
  await tap(plate);
  // The plate may come into the order; it is the commit that is refused, before any request to
  // create goes out.
  await expect(page.dispatch(BottomBarEffectAction.onCommit())).rejects.toThrow(
    '配方中红富士苹果没有用量，无法加工',
  );
  expect(await counter.sent(CREATE)).toEqual([]);
});

it('opens a saved order whose reply lacks times, and has amounts that are none', async () => {
  const counter = demoHost();
  counter.alter(DETAIL, (order) => {
    const [material] = order.materials;
    // Two rows of one material, one with an amount and one with '-'. They have to become a single
    // line that shows '-' rather than a sum.
    order.materials = [
      { ...material, with_tax_amount_str: '5' },
      { ...material, with_tax_amount_str: '-' },
    ];
    order.business_time = null;
  });
  const page = startPage(ManufactureOrderEditMainPage, { bizBillNo: 'JG0001' });
  await page.state.ready;
  // Without a start in the reply the page picks one itself, which must be later than a day ago.
  expect(page.state.detail.businessTime).toBeGreaterThan(Date.now() - 86_400_000);
  expect(secondaryListOf(ManufactureConvert, page.state)).toMatchObject([{ withTaxAmountStr: '-' }]);
});

it('leaves a plan for tomorrow as it is, though its reply lacks the end', async () => {
  const counter = demoHost();
  const start = Date.now() + 86_400_000;
  // Starts in a day and lasts an hour, in milliseconds.
  const plan = { status: MANUFACTURE_STATUS.waiting, start, end: start + 3_600_000 };
  const order = Object.assign(manufactureOrders.get(1), plan);
  // Only the reply loses the end; the counter's row keeps it. That way the last check can tell
  // whether saving wrote another end over it.
  await counter.alter(DETAIL, (reply) => void delete reply.business_end_time);
  const page = startPage(ManufactureOrderEditMainPage, { bizBillNo: order.billNo });
  await page.state.ready;
  await page.dispatch(BottomBarEffectAction.onCommit());
  expect((await counter.toasts()).at(-1)).toBe('保存成功');
  expect(order).toMatchObject(plan);
});

it('books nothing of a plan whose time is over by the time it is sent, be it new or saved', async () => {
  const now = Date.now();
  // The end lies 60 milliseconds back, so the plan is over however fast the test runs.
  const plan = {
    orderType: ManufactureOrderType.manufacturePlan,
    businessTime: now - 7200,
    businessEndTime: now - 60,
  };
  const { counter, page, tiles, tap } = await open({ order_detail: new ManufactureOrderDetail(plan) });
  await tap((await tiles('水果拼盘'))[0]);
  // problemOf stops a new plan: its text is shown and nothing is sent.
  await page.dispatch(BottomBarEffectAction.onCommit());
  expect(await counter.toasts()).toEqual(['计划加工的结束时间已过，请修改加工时间']);
  expect(await counter.sent(CREATE)).toEqual([]);

  // A saved plan passes problemOf and is sent. It may become an order in process, but the apples
  // stay at 42,500.
  const saved = Object.assign(manufactureOrders.get(1), { start: now - 7200, end: now - 60 });
  const edited = startPage(ManufactureOrderEditMainPage, { bizBillNo: saved.billNo });
  await edited.state.ready;
  await edited.dispatch(BottomBarEffectAction.onCommit());
  expect([saved.status, stockOf(HERE, APPLES)]).toEqual([MANUFACTURE_STATUS.processing, 42_500]);
});

it('asks for the production date of what is made again', async () => {
  const counter = demoHost();
  // The saved product has its shelf life watched and carries a date. Making it again keeps the
  // watching but drops the date, so the clerk has to give a new one.
  await counter.alter(DETAIL, ({ products }) => {
    for (const product of products)
      Object.assign(product, { is_shelf_life_warning: 1, produce_date: '2026-05-01' });
  });
  const page = startPage(ManufactureOrderEditMainPage, { bizBillNo: 'JG0001', manufactureAgain: true });
  await page.state.ready;
  expect(page.state.goodsList).toMatchObject([{ isShelfLifeWarning: 1, appProduceDateStr: null }]);
  expect(ManufactureConvert.checkGoods?.(page.state, false)).toBe('请选择生产日期');
});

it('offers all products of a group, though the stock of one is unknown, and tells their sizes apart', async () => {
  const { counter, page, tiles, tap } = await open({ manufactureGroupId: GROUP.id });
  // Drops the stock of the first product. Its tile shows null but is still offered beside the
  // second.
  await counter.alter(STOCK, (infos) => infos.slice(1));
  await counter.alter(PRODUCTS, ({ items }) => {
    // Names the sizes by position, 6寸 and 7寸, so tapping the second tile has to bring in 7寸.
    for (const [at, item] of items.entries()) item.specifications = `${at + 6}寸`;
  });
  const found = await tiles();
  expect(found.map(({ stockNum }) => stockNum !== null)).toEqual([false, true]);
  await tap(found[1]);
  expect(page.state.goodsList).toMatchObject([{ specifications: '7寸' }]);
});

it('keeps the materials of a saved order, and wants another recipe for one that is no longer used', async () => {
  demoHost();
  // The recipe is switched off before the order is opened. Its saved materials stay at 4100, as no
  // product has changed, but the product has lost its recipe and has others to choose from.
  boms.get(1).isEnabled = false;
  const page = startPage(ManufactureOrderEditMainPage, { bizBillNo: 'JG0001' });
  await page.state.ready;
  expect(secondaryListOf(ManufactureConvert, page.state)).toMatchObject([
    { skuId: APPLES, actualOutStock: 4100 },
  ]);
  expect(ManufactureConvert.checkGoods?.(page.state, false)).toBe('请选择配方');
});
