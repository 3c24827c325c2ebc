/*
 * Covers the return receipt from its amounts up to whole pages run against a demo host. The first
 * tests call the functions for lots and lines directly. The later ones open the editor, alter or
 * lose answers of the host, and then look at the page state, the requests sent or the stock
 * booked. Amounts written as text are in units, those written as numbers in thousandths.
 */
import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { stockOf } from '@/counter/shop/stock/stock_of';
import { BusinessOrderStatus } from '@/stock_common_plugin/common/definition/business_order_enum';
import {
  ReturnedLotCode,
  SaleReturnInOrderGoods,
} from '@/stock_common_plugin/feature/sale_return_in/model/sale_return_in_order_goods';
import { SaleReturnInOrderDetailStatus } from '@/stock_common_plugin/feature/sale_return_in/model/sale_return_in_search';
import { startPage } from '@/toolkit/page_store';
import { OrderDisplayAction } from '../../common/definition/order_display_action';
import { StockReceiptOrderEditType } from '../../common/definition/stock_receipt_order_edit_type';
import { BottomBarEffectAction } from '../../common/widget/stock_receipt/edit/bottom_bar_state';
import { OrderEditAction } from '../../common/widget/stock_receipt/edit_main';
import { startEditor } from '../../common/widget/stock_receipt/edit_main/start_editor';
import { withLimits } from './choose_returned_lots';
import { preprocessGoods } from './preprocess_goods';
import { updateGoodInAmount, updateLossInAmount } from './return_amounts';
import { SaleReturnInOrderDisplayPage } from './sale_return_in_order_display_page';
import { SaleReturnInOrderEditPage } from './sale_return_in_order_edit_page';

const RETURN = 'korvex.retail.stock.biz.returnorder.api/1.0.0/queryone';
const DETAIL = 'korvex.retail.stock.receiving.order.queryone/1.0.0/paged';
const DRAFTS = 'korvex.retail.stock.order.notify.operate.check/1.0.0';
const LOTS = 'korvex.retail.stock.query.instocklotcode/1.0.0';
const UPDATE = 'korvex.retail.scm.update.inoutorder/1.0.0';

/**
 * Opens the editor with nothing but the number, so the loading has to find out the store and any
 * receipt by itself.
 */
async function open(returnOrderNo: string) {
  return (await startEditor(SaleReturnInOrderEditPage, { returnOrderNo })).page;
}

const lot = (stockNumStr: string, goodStockNumStr: string, lossStockNumStr: string | null) =>
  new ReturnedLotCode({ lotCode: 'A', stockNumStr, goodStockNumStr, lossStockNumStr });

const { finished, waitingIn } = SaleReturnInOrderDetailStatus;

const updates = { good: updateGoodInAmount, loss: updateLossInAmount };

// The amount entered is kept and the other one gives way. In the second row 7 of 10 are damaged,
// which leaves 3, so the 6 good become 3. In the fourth, 4 good leave 6, which cuts the 8 damaged
// to 6. Where there is room the other amount does not grow: 1 good of 2.5 leaves the damaged at 0.
it.each([
  ['good', lot('10', '6', '0'), '7', ['7', '0']],
  ['loss', lot('10', '6', '0'), '7', ['3', '7']],
  ['good', lot('10', '3', '7'), '10', ['10', '0']],
  ['good', lot('10', '0', '8'), '4', ['4', '6']],
  ['good', lot('2.5', '0', null), '1', ['1', '0']],
  // Less can come back than was saved.
  ['good', lot('2', '3', '1'), '3', ['3', '0']],
] as const)('%s in a lot of %j: %s', (kind, of, units, [good, loss]) => {
  updates[kind](of, units);
  expect(of).toMatchObject({ goodStockNumStr: good, lossStockNumStr: loss });
});

// Only the limit is taken over from what was found: lot A goes from 1 to 5 and keeps its 1 good.
// Lot B was not found and keeps its own limit of 2.
it('a saved lot takes more once it is known how much can come back', () => {
  const [known, gone] = withLimits(
    [lot('1', '1', '0'), new ReturnedLotCode({ lotCode: 'B', stockNumStr: '2' })],
    [lot('5', '0', '0')],
  );
  expect(known).toMatchObject({ stockNumStr: '5', goodStockNumStr: '1' });
  expect(gone?.stockNumStr).toBe('2');
});

// Two lines of one SKU merge into 3.5, all of it good. Setting 3 as good leaves 3500 - 3000 = 500
// thousandths, shown as 0.5 damaged.
it('what is not good of a line is damaged', () => {
  const [line] = preprocessGoods([
    new SaleReturnInOrderGoods({ skuId: 1, estimateNumStr: '1.5', goodAmountStr: '1.5' }),
    new SaleReturnInOrderGoods({ skuId: 1, estimateNumStr: '2', goodAmountStr: '2' }),
  ]);
  if (!line) expect.fail('no line');
  expect(line).toMatchObject({ estimateNumStr: '3.5', goodAmountStr: '3.5', lossAmountStr: '0' });
  updateGoodInAmount(line, '3');
  expect(line.lossAmountStr).toBe('0.5');
});

it('opened by the number of a return, it asks about the receipt that has been begun', async () => {
  const counter = demoHost();
  // Without a store in the answer, the receiver passed along with the draft has to do.
  await counter.alter(DRAFTS, ([draft]) => void delete draft.lpn_id);
  await counter.press('继续入库');
  const page = await open('TH0001');
  expect(page.state).toMatchObject({
    editType: StockReceiptOrderEditType.edit,
    detail: { isReceivingOrder: true, sourceOrderNo: 'TH0001' },
    goodsList: [{ estimateNumStr: '2' }],
  });
});

it('opens no return whose goods are unknown: they could be any', async () => {
  // The conversion throws on the first item without a SKU, and that error rejects the opening.
  await demoHost().alter(RETURN, ({ returnOrderItems }) => void delete returnOrderItems[0].skuId);
  await expect(open('TH0005')).rejects.toThrow('无法找到商品');
});

it('knows how much comes back where only the number says it', async () => {
  // With the text gone the estimate must come from the number, and the good amount follows it.
  await demoHost().alter(RETURN, ({ returnOrderItems }) => void delete returnOrderItems[0].returnNumStr);
  const { state } = await open('TH0002');
  expect(state.goodsList).toMatchObject([{ estimateNumStr: '5', goodAmount: 5000 }]);
});

it('says that a return is unknown', async () => {
  const counter = demoHost();
  // Loading never settles for an unknown return, so the page is started without waiting for it and
  // the message is polled for.
  startPage(SaleReturnInOrderEditPage, { returnOrderNo: 'TH9999' });
  await vi.waitFor(async () => expect(await counter.toasts()).toEqual(['该店铺无此退货单']));
});

it('leaves a saved lot without a code as it is, until others take its place', async () => {
  const counter = demoHost();
  const draft = await open('TH0005');
  const milkOf = ({ state }: typeof draft) =>
    state.goodsList.find(({ isLotCodeItem }) => isLotCodeItem)?.copy();
  const saved = milkOf(draft) ?? expect.fail('no milk');
  // A first draft with one lot of 4 gives the later saves something to differ from.
  saved.appLotCodes = [new ReturnedLotCode({ lotCode: 'NN2401', goodStockNumStr: '4' })];
  draft.dispatch(OrderEditAction.insertOrUpdateList({ goodsList: [saved] }));
  await draft.dispatch(BottomBarEffectAction.onDraft());

  // The added lot has a SKU but no code.
  await counter.alter(LOTS, ({ items }) => void items.push({ sku_id: items[0].sku_id }));
  await counter.press('继续入库');
  const page = await open('TH0005');
  // Saving right after opening must send no items, though one of the lots has no code.
  await page.dispatch(BottomBarEffectAction.onDraft());
  const milk = milkOf(page) ?? expect.fail('no milk');
  const lotOf = (lotCode: string, goodStockNumStr: string) =>
    new ReturnedLotCode({ lotCode, goodStockNumStr });
  // Now the lots differ from the saved ones: NN2401 goes from 4 to 3, NN2402 is new, and NN2403 is
  // chosen with nothing in it.
  milk.appLotCodes = [lotOf('NN2401', '3'), lotOf('NN2402', '1'), lotOf('NN2403', '0')];
  page.dispatch(OrderEditAction.insertOrUpdateList({ goodsList: [milk] }));
  await page.dispatch(BottomBarEffectAction.onDraft());
  // The first update is the untouched save, the second the changed one. There the lot without a
  // code goes out as 3, the new NN2402 as 1 and the changed NN2401 as 2. The empty NN2403 is not
  // among them, as the match also compares the length of the list.
  const [unchanged, changed] = (await counter.sent(UPDATE)) as { items: Record<string, unknown>[] }[];
  expect(unchanged?.items).toEqual([]);
  expect(changed?.items).toMatchObject([
    { operate_type: 3 },
    { operate_type: 1, lot_code: 'NN2402' },
    { operate_type: 2, lot_code: 'NN2401' },
  ]);
});

it('a return comes in once, also when a draft of it was saved before', async () => {
  const counter = demoHost();
  // Both pages open before a draft is saved, so the second knows nothing of the one that the first
  // saves.
  const [draft, other] = await Promise.all(['TH0002', 'TH0002'].map(open));
  await draft?.dispatch(BottomBarEffectAction.onDraft());
  await counter.press('继续入库');
  const again = await open('TH0002');
  // The page without the draft commits first. The reopened draft must then be refused, and the
  // stock must hold the return only once.
  await other?.dispatch(BottomBarEffectAction.onCommit());
  await expect(again.dispatch(BottomBarEffectAction.onCommit())).rejects.toThrow('已入库，请刷新后重试');
  expect(stockOf(41001, 800020)).toBe(38_000);
});

it('shows that a colleague has received a return meanwhile', async () => {
  const counter = demoHost();
  // The altered answer reads this variable when it is made, so assigning it later changes what the
  // page is told next.
  let status = waitingIn;
  await counter.alter(DETAIL, (order) => void Object.assign(order, { status }));
  const page = startPage(SaleReturnInOrderDisplayPage, {});
  await vi.waitFor(() => expect(page.state.order.value?.status).toBe(waitingIn));
  status = finished;
  // The list has not heard of the finished receipt, but the check made before creating one has.
  await counter.answer(DRAFTS, [{ biz_bill_no: 'RK1', status: BusinessOrderStatus.finished }]);
  await expect(page.dispatch(OrderDisplayAction.createOrder())).rejects.toThrow('请返回查看该单最新状态');
  // Besides refusing, the page has to load the order again, which shows in its new status.
  await vi.waitFor(() => expect(page.state.order.value?.status).toBe(finished));
});

// The lots add up to 4 each time: 4, then 3 + 1, then 2 + 2. The stock at the end therefore only
// fits if NN2402, sent before the answer was lost, is not booked a second time.
it('adds a lot once to a draft, though it has changed since the answer was lost', async () => {
  const counter = demoHost();
  const split = (page: Awaited<ReturnType<typeof open>>, lots: Record<string, string>) => {
    const milk = page.state.goodsList.find(({ isLotCodeItem }) => isLotCodeItem)?.copy();
    if (!milk) return expect.fail('no milk');
    const lotOf = ([lotCode, good]: [string, string]) =>
      new ReturnedLotCode({ skuId: milk.skuId, lotCode, goodStockNumStr: good });
    // Works on a copy of the line and puts it back by an action, as the editor's state is not to
    // be changed in place.
    milk.appLotCodes = Object.entries(lots).map(lotOf);
    page.dispatch(OrderEditAction.insertOrUpdateList({ goodsList: [milk] }));
  };
  const first = await open('TH0005');
  split(first, { NN2401: '4' });
  await first.dispatch(BottomBarEffectAction.onDraft());

  await counter.press('继续入库');
  const page = await open('TH0005');
  split(page, { NN2401: '3', NN2402: '1' });
  // The save fails for the page, which cannot tell whether the host has carried it out.
  await counter.lose(UPDATE);
  await expect(page.dispatch(BottomBarEffectAction.onDraft())).rejects.toThrow('网络');
  split(page, { NN2401: '2', NN2402: '2' });
  await page.dispatch(BottomBarEffectAction.onCommit());
  expect(stockOf(41001, 800012)).toBe(28_000);
});
