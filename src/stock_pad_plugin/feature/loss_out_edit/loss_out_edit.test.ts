/*
 * Runs the loss editor against a simulated host and shop, and checks what is sent, what stock is
 * left and what the tablet remembers. Most tests open a page, scan goods, leave, and open again,
 * as the draft of an unfinished report lives between pages. Answers to dialogs, delays and
 * failures are set up on the host before the step that meets them. Stock is counted in
 * thousandths, while the amounts shown and sent are in whole units: 3 pieces are 3000.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import { GoodsAction } from '@/common_plugin/widget/goods_grid';
import { demoHost } from '@/counter/demo_host';
import { BUSINESS } from '@/counter/shop/stock/business';
import { goods, nameOf } from '@/counter/shop/stock/goods';
import { moveStock } from '@/counter/shop/stock/move_stock';
import { stockOf } from '@/counter/shop/stock/stock_of';
import { stockOrders } from '@/counter/shop/stock/stock_orders';
import { appLifecycle, pageContainer } from '@/toolkit/page_container';
import { closeStarted } from '@/toolkit/page_store';
import { wait } from '@/toolkit/wait';
import { OrderEditAction } from '../../common/widget/stock_receipt/edit_main';
import { startEditor } from '../../common/widget/stock_receipt/edit_main/start_editor';
import { LossOutOrderEditConvert } from './loss_out_order_edit_convert';
import { StockLossEditMainPage } from './stock_loss_edit_main_page';

const HERE = 41001;
const CREATE = 'korvex.retail.stock.create.lossout/1.0.0';
const UPDATE = 'korvex.retail.scm.update.inoutorder/1.0.0';
const PRICES = 'korvex.retail.stock.query.saleprice/1.0.0';
const DRAFT = 'STOCK_LOSS_OUT_FORM_DRAFT_INFO';

const chocolate = () => goods.rows.find((good) => nameOf(good).startsWith('黑巧克力')) ?? expect.fail();
const milk = () => goods.rows.find((good) => nameOf(good).startsWith('鲜牛奶')) ?? expect.fail();

async function open(args: Record<string, unknown> = {}) {
  const editor = await startEditor(StockLossEditMainPage, args);
  // A function, so that each call reads the state of that moment.
  const amounts = () => editor.page.state.goodsList.map(({ appStockOutAmountStr }) => appStockOutAmountStr);
  return { ...editor, amounts };
}

/** Leaves all pages, and gives what the tablet then remembers. */
async function leave(counter: ReturnType<typeof demoHost>) {
  // Closing the pages is what makes them write or remove their draft; the short wait lets those
  // calls reach the host before they are read.
  closeStarted();
  await wait(20);
  const calls = await counter.calls('qel_persistence_plugin');
  // The calls are those of the whole test, not of the last page alone, so an untouched draft still
  // shows as the same last write. Before any write this is undefined, despite the cast.
  const args = calls.filter(({ method }) => method === 'setString').at(-1)?.args as { key: string };
  return { isCleared: calls.at(-1)?.method === 'removeObjectForKey', last: args };
}

/** The store sells everything for less than its stock information says. */
const cutPrices = (counter: ReturnType<typeof demoHost>) =>
  counter.alter(PRICES, (prices) => prices.map((price: object) => ({ ...price, sale_price_str: '9.90' })));

it('goes on with an unfinished report, by the stock and the prices of today, and books it once', async () => {
  const counter = demoHost();
  const { id: skuId, barcode } = chocolate();
  const first = await open();
  for (const _ of [1, 2, 3]) await first.scan(barcode);
  expect((await leave(counter)).last.key).toBe(DRAFT);

  // Of 21000 in stock, 16 pieces are sold while the report lies unfinished, which leaves the 5000
  // expected below.
  const sale = { warehouseId: HERE, skuId, quantity: -16_000 };
  moveStock({ billNo: 'XS1', business: BUSINESS.onlineSale }, [sale]);
  await cutPrices(counter);
  // The answer has to be ready before the page opens, since the question comes up during opening.
  await counter.press('继续报损');
  const { page, amounts, commit } = await open();
  expect(amounts()).toEqual(['3']);
  expect(page.state.goodsList[0]?.appCanOutAmount).toBe(5000);
  const shown = () => LossOutOrderEditConvert.bottomBar(page.state).desc;
  // 3 pieces at today's 9.90 make 29.70; the price kept in the draft no longer counts.
  await expect.poll(shown).toBe('共 1 种，总数 3，合计零售金额 29.70 元');

  await commit();
  expect((await counter.sent(CREATE))[0]).toMatchObject({
    ...{ custom_type: 201, commit_status: 1 },
    items: [{ sku_id: skuId, stock_num_str: '3' }],
  });
  // 5000 less the 3 pieces booked. A second booking would show here.
  expect(stockOf(HERE, skuId)).toBe(2000);
  expect((await leave(counter)).isCleared).toBe(true);
});

it('waits for no prices, neither to take goods nor to be booked', async () => {
  const counter = demoHost();
  await cutPrices(counter);
  const { page, scan, commit } = await open();
  const shown = () => LossOutOrderEditConvert.bottomBar(page.state).desc;
  await counter.delay(PRICES, 100);
  await scan(chocolate().barcode);
  // With the price answer 100 ms away, the line already stands there at the 25.80 of its stock
  // information, and changes once the answer comes.
  expect(shown()).toBe('共 1 种，总数 1，合计零售金额 25.80 元');
  await vi.waitFor(() => expect(shown()).toBe('共 1 种，总数 1，合计零售金额 9.90 元'));

  const soap = goods.rows.find((good) => nameOf(good).startsWith('玫瑰沐浴露')) ?? expect.fail();
  await counter.delay(PRICES, 50);
  // Booking takes longer than the prices (150 ms against 50), so they arrive while it is still
  // under way and must not disturb it.
  await counter.delay(CREATE, 150);
  await scan(soap.barcode);
  await commit();
  expect((await counter.toasts()).at(-1)).toBe('提交成功');
});

it('offers no booked report again, though the host could not remove its draft', async () => {
  const counter = demoHost();
  await (await open()).scan(chocolate().barcode);
  await leave(counter);
  await counter.press('继续报损');
  const { commit } = await open();
  // The draft then falls back to writing an empty string, which the next opening reads as nothing
  // to offer.
  await counter.fail('qel_persistence_plugin/removeObjectForKey');
  await commit();
  await leave(counter);
  await open();
  // The one question is that of the second opening; the third asks nothing.
  expect(await counter.sent('qelkitplugins_ui/showNormalDialogView')).toHaveLength(1);
});

it('books a report once that is gone on with after its answer was lost', async () => {
  const inUse = vi.spyOn(pageContainer, 'inUse', 'get');
  onTestFinished(() => inUse.mockRestore());
  // Gives a new object each time, so that pages in use can be told apart by identity.
  const standIn = () => ({}) as typeof pageContainer.inUse;
  const counter = demoHost();
  const { id: skuId, barcode } = chocolate();
  inUse.mockReturnValue(standIn());
  const first = await open();
  await first.scan(barcode);
  // The shop books the report, but its answer never arrives: the page can't know, and must keep
  // the request with its number.
  await counter.lose(CREATE);
  await expect(first.commit()).rejects.toThrow('网络');
  // Left again without a second try.
  const openAgain = async () => {
    await leave(counter);
    const form = standIn();
    inUse.mockReturnValue(form);
    await counter.press('继续报损');
    // Not awaited yet, so that the page in use can change halfway. What the draft brings back has
    // to belong to the page being opened, not to the one in front by then.
    const opening = open();
    // Somebody calls meanwhile, and the page of the call opens.
    inUse.mockReturnValue(standIn());
    const editor = await opening;
    inUse.mockReturnValue(form);
    return editor;
  };
  // This page sends nothing itself; the unanswered request has to pass through it into the next
  // draft.
  await openAgain();
  const { commit, scan } = await openAgain();
  // Changed, it could be a second report.
  await scan(barcode);
  // Declines the question that comes before a changed report is sent, so this commit sends
  // nothing.
  await counter.press('取消');
  await expect(commit()).rejects.toThrow('未提交');
  const again = await openAgain();
  const [line] = again.page.state.goodsList.map((one) => one.copy());
  if (!line) expect.fail('the report has no lines');
  // Back to one piece, the report equals the request that got no answer and goes out again under
  // the same number.
  line.appAmount = 1000;
  again.page.dispatch(OrderEditAction.insertOrUpdateList({ goodsList: [line] }));
  await again.commit();
  // The lost request and its repeat, but none for the declined commit. Stock went from 21000 to
  // 20000, so the two together booked one piece.
  expect(await counter.sent(CREATE)).toHaveLength(2);
  expect(stockOf(HERE, skuId)).toBe(20_000);
});

it('leaves the draft of a new report alone when a saved one is edited, and sends what has changed', async () => {
  const counter = demoHost();
  const { barcode } = chocolate();
  const first = await open();
  await first.scan(barcode);
  const { last } = await leave(counter);

  // Any saved loss report that can be edited will do; its number makes the page edit and not begin
  // a new one.
  const bizBillNo = stockOrders.rows.find(
    ({ business, status }) => business === BUSINESS.loss && status === 6,
  );
  const { page, commit } = await open({ bizBillNo: bizBillNo?.billNo });
  // Works on a copy, so that the change reaches the page only through the dispatched action.
  const [line] = page.state.goodsList.map((saved) => saved.copy());
  if (!line) expect.fail('the report has no lines');
  line.appAmount = 1000;
  page.dispatch(OrderEditAction.insertOrUpdateList({ goodsList: [line] }));
  const detail = Object.assign(page.state.detail.copy(), { customType: 202, customTypeName: '过期' });
  page.dispatch(OrderEditAction.update({ detail }));
  await commit();
  expect((await counter.sent(UPDATE))[0]).toMatchObject({
    custom_type: 202,
    items: [{ sku_id: line.skuId, operate_type: 2, stock_num_str: '1' }],
  });
  // Same last write and no removal: editing a saved report touches neither the draft nor its key.
  expect(await leave(counter)).toEqual({ isCleared: false, last });
});

it('keeps a report that nobody has said to drop, and one of which only the reason is known', async () => {
  const counter = demoHost();
  const first = await open();
  await first.scan(chocolate().barcode);
  const { last } = await leave(counter);
  // The system's back closes the question.
  const noAnswer = () => counter.answer('qelkitplugins_ui/showNormalDialogView', null);
  await noAnswer();
  await open();
  // The new page never took the old draft for its own, so leaving it empty must not remove that
  // draft.
  expect(await leave(counter)).toEqual({ isCleared: false, last });
  await noAnswer();
  const saved = await open();
  await saved.scan(chocolate().barcode);
  // Saving this other report as a draft in the shop must not clear the one on the tablet either.
  await saved.draft();
  expect(await leave(counter)).toEqual({ isCleared: false, last });

  await counter.press('取消');
  const { page } = await open();
  const detail = Object.assign(page.state.detail.copy(), { customType: 202, customTypeName: '过期' });
  page.dispatch(OrderEditAction.update({ detail }));
  // No goods were added: a reason other than the one it began with is enough for a report to be
  // kept.
  expect((await leave(counter)).last).not.toEqual(last);
  await counter.press('继续报损');
  expect((await open()).page.state.detail.customType).toBe(202);
});

it('forgets a report of yesterday once it is emptied', async () => {
  const counter = demoHost();
  await (await open()).scan(chocolate().barcode);
  await leave(counter);
  // Registered before the clock is moved, so that a failing test doesn't leave the false time to
  // the next one.
  onTestFinished(() => void vi.useRealTimers());
  // One day in milliseconds. The resumed report now has yesterday's date, which alone must not
  // count as content.
  vi.setSystemTime(Date.now() + 86_400_000);
  await counter.press('继续报损');
  const { page } = await open();
  const [line] = page.state.goodsList;
  // An edit that returns null takes the line out.
  page.dispatch(GoodsAction.updateItem({ uniqueId: line?.uniqueId ?? '', edit: () => null }));
  expect(page.state.goodsList).toEqual([]);
  expect((await leave(counter)).isCleared).toBe(true);
});

it('tells of goods how many can be sold, though more stand on the shelf', async () => {
  demoHost();
  const { page } = await open();
  const { createGoodsRequest, stockText } = LossOutOrderEditConvert.picker?.(page.state) ?? expect.fail();
  const tiles = async (nameOrCode: string) =>
    (await createGoodsRequest?.({ pageNo: 1, nameOrCode }))?.items?.map((spu) => stockText?.(spu));
  const soap = goods.rows.find((good) => nameOf(good).startsWith('玫瑰沐浴露')) ?? expect.fail();
  const onShelf = stockOf(HERE, soap.id) / 1000;
  // One piece on the shelf can't be sold, so the tile shows one less than the shelf holds.
  expect(await tiles('玫瑰沐浴露')).toEqual([String(onShelf - 1)]);
  const socks = goods.rows.filter((good) => nameOf(good).startsWith('棉袜'));
  const allSocks = socks.reduce((sum, { id }) => sum + stockOf(HERE, id) / 1000, 0);
  // One tile stands for all variants of the socks and shows their stock added up.
  expect(await tiles('棉袜')).toEqual([String(allSocks)]);
});

it('takes no goods that are kept by lot, and says so', async () => {
  const counter = demoHost();
  const { scan, amounts } = await open();
  await scan(milk().barcode);
  // The line does appear, but with nothing counted, and the scanner plays only the error sound.
  expect(amounts()).toEqual(['0']);
  const sounds = await counter.calls('retail_scanner_channel');
  expect(sounds.map(({ method }) => method)).toEqual(['playVoiceError']);
});

it('keeps an unfinished report when the app goes to the background', async () => {
  const counter = demoHost();
  const { scan } = await open();
  await scan(chocolate().barcode);
  appLifecycle.tell('inactive');
  // The lifecycle is shared by all tests and has to be set back.
  onTestFinished(() => appLifecycle.tell('resumed'));
  const written = { method: 'setString', args: expect.objectContaining({ key: DRAFT }) };
  await vi.waitFor(async () =>
    expect(await counter.calls('qel_persistence_plugin')).toContainEqual(expect.objectContaining(written)),
  );
});

it('offers no draft of a saved report, and deletes one that cannot be read', async () => {
  const counter = demoHost();
  // A draft with a bill number has been saved in the shop already; going on with it as new would
  // book it twice.
  await counter.answer('qel_persistence_plugin/getString', '{"biz_bill_no":"BS1"}');
  const { amounts } = await open();
  expect(amounts()).toEqual([]);
  closeStarted();
  // Cut off in the middle, so that parsing throws: the draft is then removed without a question.
  await counter.answer('qel_persistence_plugin/getString', '{"biz_bill');
  await open();
  expect((await counter.calls('qel_persistence_plugin')).at(-1)?.method).toBe('removeObjectForKey');
  expect(await counter.calls('qelkitplugins_ui')).not.toContainEqual(
    expect.objectContaining({ method: 'showNormalDialogView' }),
  );
});
