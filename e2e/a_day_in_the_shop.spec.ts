/*
 * Plays one working day through the app with Playwright and then checks that stock, takings and
 * reports agree. The steps share one shop and build on each other: water is bought before it is
 * sent away, counted and sold. WATER, APPLES and PLATES hold the expected movements, so a step
 * that moves their stock needs its entry in changes, at the same place in the order.
 */
import type { FrameLocator } from '@playwright/test';
import type { CounterCalls } from '../counter/counter_calls';
import { answer, button, expect, test } from './counter';
import { search, type } from './fields';
import { find, popup, rows, tile } from './orders';

const [LAKESIDE, WEST] = [41001, 41002];

interface Goods {
  name: string;
  skuNo: string;
  unit: string;
  /** The stock in the morning, and what changes it, as the stock flow must tell it. */
  morning: number;
  /**
   * Signed amounts in the order in which the steps cause them; the stock flow check computes a
   * running stock from them.
   */
  changes: [business: string, by: number][];
}

const WATER: Goods = {
  ...{ name: '矿泉水', skuNo: 'S800015', unit: '瓶', morning: 288 },
  changes: [
    ['采购入库', 48],
    ['调拨出库', -24],
    ['盘点', -1],
    ['网店销售出库', -2],
  ],
};
const APPLES: Goods = {
  ...{ name: '红富士苹果', skuNo: 'S800001', unit: '千克', morning: 42.5 },
  changes: [
    ['采购入库', 3],
    ['加工领料出库', -1],
    ['退货入库', 6],
    ['报损出库', -1],
  ],
};
const PLATES: Goods = {
  ...{ name: '水果拼盘', skuNo: 'S800184', unit: '盒', morning: 5 },
  changes: [
    ['加工入库', 5],
    ['报损出库', -1],
  ],
};
const TOUCHED = [WATER, APPLES, PLATES];

/**
 * Water ends at 288 + 48 - 24 - 1 - 2 = 309, apples at 42.5 + 3 - 1 + 6 - 1 = 49.5, plates at 5 +
 * 5 - 1 = 9.
 */
const evening = ({ morning, changes }: Goods) => changes.reduce((stock, [, by]) => stock + by, morning);

/** Each kind of order of this store that has goods to pick beside it. */
const EDITORS = {
  '//stock/purchase_in_order_edit': {},
  '//stock/check_daily_order_edit': { isBlindCheck: false },
  '//stock/loss_out_edit': {},
  '//stock/demand_apply_order_edit': {},
  '//stock/other_in_order_edit': {},
  '//stock/other_out_order_edit': {},
  '//stock/allot_order_edit': { bizBillNo: 'DB0007' },
  '//stock/allot_send_order_edit': { bizBillNo: 'DB0007' },
};

/** Leaves the page that is open, and opens the next. */
async function go(counter: CounterCalls, route: string, args = {}) {
  await counter.back();
  // The call is not awaited; the steps wait for the new page through what they look for on it.
  void counter.open(route, args);
}

/**
 * Switches the line from bottles to boxes of 24. The exact match keeps longer texts that contain 箱
 * out.
 */
async function chooseBox(app: FrameLocator) {
  await button(app, '瓶').click();
  await popup(app).getByText('箱', { exact: true }).click();
}

/** The amounts that a part of a report shows. */
const amounts = async (app: FrameLocator, part: string) =>
  (await app.getByRole('region', { name: part }).innerText()).match(/\d+\.\d\d/g) ?? [];

test('at the end of the day all pages say what is there, and why', async ({ page, counter, app }) => {
  // It does what some ten other scripts do.
  test.slow();
  await test.step('a vendor brings two boxes of water, and apples', async () => {
    await go(counter, '//stock/purchase_enter_main');
    await app.getByRole('button', { name: '供应商' }).last().click();
    await popup(app).getByText('东湖果业有限公司').click();
    await button(app, '下一步').click();
    await find(app, '矿泉水');
    // Two taps make the amount 2, and changing the unit afterwards turns that into 2 boxes, the 48
    // bottles of the first change.
    for (const _ of [1, 2]) await tile(app, '矿泉水').click();
    await chooseBox(app);
    await expect(app.getByText('2箱=48瓶')).toBeVisible();
    // Each scan adds one, which makes the 3 kilos that APPLES expects.
    for (const _ of [1, 2, 3]) await counter.scan(APPLES.skuNo);
    await button(app, '确定入库').click();
    await expect(rows(app).first()).toContainText('已入库');
  });

  await test.step('one box goes to the other store, which takes it in', async () => {
    await go(counter, '//stock/allot_send_order_display');
    await app.getByRole('button', { name: '调入仓库/门店' }).click();
    await app.getByRole('button', { name: '门店 青禾生活·城西店' }).click();
    await button(app, '按成本价').click();
    await button(app, '下一步').click();
    await find(app, '矿泉水');
    await tile(app, '矿泉水').click();
    await chooseBox(app);
    await button(app, '提交').click();
    await button(app, '调拨出库').click();
    await button(app, '确认出库').click();
    await expect(rows(app).first()).toContainText('待调入');

    // From here the app works for the other store. Its own flow shows +24 and a stock of 71, so it
    // had 47 before.
    await counter.set('store', WEST);
    await go(counter, '//stock/allot_receive_order_display');
    await button(app, '关闭').click();
    await button(app, '调拨入库').click();
    await button(app, '确认入库').click();
    await expect(rows(app).first()).toContainText('已完成');
    await go(counter, '//stock/stock_flow', { skuNo: WATER.skuNo, name: WATER.name, specifications: '' });
    await expect(app.getByRole('listitem').first()).toContainText(/调拨入库.*\+24 瓶.*71 瓶/s);
    // The remaining steps and all expected stocks belong to this store, so the test has to come
    // back to it.
    await counter.set('store', LAKESIDE);
  });

  await test.step('of the water one bottle is missing', async () => {
    await go(counter, '//stock/check_order_display');
    await find(app, '矿泉水');
    await tile(app, '矿泉水').click();
    // The digits go to the bottles first, then to the boxes: 12 × 24 + 23 = 311. The stock by now
    // is 288 + 48 - 24 = 312, hence the -1 in WATER.
    for (const key of '23') await button(app, key).click();
    await app.getByRole('textbox', { name: '箱' }).click();
    for (const key of '12') await button(app, key).click();
    await button(app, '确定').click();
    await button(app, '完成盘点').click();
    await app.getByRole('alertdialog').getByRole('button', { name: '确定' }).click();
    await expect(rows(app).first()).toContainText('已完成');
  });

  await test.step('apples become five plates, and one of them falls down', async () => {
    await go(counter, '//stock/manufacture_order_display');
    await button(app, '下一步').click();
    await find(app, '水果拼盘');
    // One tap per plate. The five together use up the single kilo that APPLES lists as 加工领料出库.
    for (const _ of '12345') await tile(app, '水果拼盘').click();
    await button(app, '提交').click();
    await expect(rows(app).first()).toContainText('加工完成');

    await go(counter, '//stock/loss_out_order_display');
    // Waits until the page is there, so that the scan below reaches it and not the page before.
    await expect(app.getByText('请添加商品')).toBeVisible();
    await counter.scan(PLATES.skuNo);
    await button(app, '完成报损').click();
    await expect(rows(app).first()).toContainText('已完成');
  });

  await test.step('water gets dearer, but not what was ordered before', async () => {
    await go(counter, '//goods/goods_manager_home');
    await search(app, '矿泉水');
    // Comes before the order is looked at: the order must still show 2.00 although the goods now
    // cost 2.50.
    await type(app, button(app, '价格 2.00'), '2.50');
    await expect(button(app, '价格 2.50')).toBeVisible();

    // This tablet has shown its guide.
    await counter.answer('qel_persistence_plugin/getBOOL', true);
    await go(counter, '//trade/fulfill_order_home');
    await search(app, '矿泉水', '搜索订单号/发货单号/商品名称...');
    await expect(app.getByRole('article').first()).toContainText(/矿泉水 550ml.*2.00.*2 瓶/s);
    await button(app, '打印拣货小票').click();
    // Looked up on page and not in app, because the printed ticket appears outside the tablet's
    // frame.
    await expect(page.getByRole('article', { name: '拣货小票' })).toContainText('矿泉水 550ml');
    // Sending the order takes its 2 bottles out of stock, the last change in WATER.
    await button(app, '发货').click();
    await expect(app.getByRole('heading', { name: '已发货' })).toBeVisible();
  });

  await test.step('a customer brings apples back, one kilo of them bad', async () => {
    await go(counter, '//stock/sale_return_in_order_display');
    await search(app, 'TH0001');
    // Waits until the search has left a single row, so that the next click cannot meet the button
    // of another order.
    await expect(rows(app)).toHaveCount(1);
    await button(app, '退货入库').click();
    await answer(page, '作废重做');
    await button(app, '开始入库').click();
    // Takes one kilo off the good ones. APPLES still expects the full 6 to come in, followed by 1
    // written off as 报损出库.
    await app.getByRole('button', { name: '减少' }).click();
    await button(app, '确认入库').click();
    await expect(rows(app).first()).toContainText('已入库');
  });

  await test.step('another one has bought a coupon elsewhere', async () => {
    await go(counter, '//verify/verify_home', { source: 'home_menu', showMenu: true });
    await expect(app.getByText('聚合核销')).toBeVisible();
    // The code of the tiktok row in LINES, which starts with five uses.
    await counter.scan('2600700001');
    await button(app, '确定核销').click();
    await answer(page, '确认');
    await expect(app.getByText('核销成功')).toBeVisible();
    await button(app, '完成').click();
  });

  await test.step('the shift is handed over, and the day has taken the same', async () => {
    await go(counter, '//staff/main_handover');
    const coupons = app.getByRole('region', { name: '平台券核销概况' });
    await expect(coupons).toContainText('券核销数量4');
    // Kept as plain text from before the handover, to be compared with the daily closing below.
    const verified = await coupons.innerText();
    const revenue = (await amounts(app, '营收金额')).slice(0, 4);
    expect(Number(revenue[0])).toBeGreaterThan(0);
    await button(app, '交班').click();
    await expect(page.getByRole('article', { name: '交班小票' })).toContainText(String(revenue[0]));
    await app.getByRole('radio', { name: '日结' }).click();
    expect((await amounts(app, '营收概况')).slice(0, 4)).toEqual(revenue);
    // A locator is resolved anew on each use, so this reads the region as the daily closing shows
    // it.
    expect(await coupons.innerText()).toBe(verified);
  });

  await test.step('each stock is explained line by line', async () => {
    for (const { name, skuNo, unit, morning, changes } of TOUCHED) {
      await go(counter, '//stock/stock_flow', { skuNo, name, specifications: '' });
      let stock = morning;
      // Goes from the oldest change to the newest to carry the stock along: water passes 336, 312,
      // 311 and 309. Negative amounts bring their own sign; positive ones need the escaped plus.
      const lines = changes.map(([business, by]) => {
        stock += by;
        return new RegExp(`${business}.*${by > 0 ? '\\+' : ''}${by} ${unit}\n${stock} ${unit}$`, 's');
      });
      // The page lists the newest line first, hence the reversal. The inner text keeps the line
      // breaks that the pattern's \n needs.
      for (const [at, line] of lines.reverse().entries())
        await expect(app.getByRole('listitem').nth(at)).toHaveText(line, { useInnerText: true });
    }
  });

  await test.step('and all pages show it', async () => {
    await go(counter, '//goods/goods_manager_home');
    for (const goods of TOUCHED) {
      await search(app, goods.name);
      // The trailing 0* lets 49.5 also match a stock written as 49.50.
      await expect(button(app, new RegExp(`^库存 ${evening(goods)}0*$`))).toBeVisible();
    }
    await go(counter, '//goods/shop_sellable_stock');
    for (const goods of TOUCHED) {
      await search(app, goods.name, '商品名称/条码');
      await expect(app.getByRole('button', { name: `店铺可售库存 ${evening(goods)}` })).toBeVisible();
    }
    // Expects the page to be open already and to offer the goods as a tile with the evening's
    // stock.
    const isOffered = (goods: Goods) =>
      expect(tile(app, goods.name)).toContainText(`库存：${evening(goods)} ${goods.unit}`);
    for (const [route, args] of Object.entries(EDITORS)) {
      await go(counter, route, args);
      await isOffered(WATER);
      await isOffered(APPLES);
      // Leaving an editor raises a question, which has to be confirmed before go can open the next
      // one.
      await counter.back();
      await button(app, '确定').click();
    }
    // Plates are looked for here instead, on the page for goods that the shop makes itself.
    await go(counter, '//stock/manufacture_order_edit');
    await isOffered(PLATES);
  });
});
