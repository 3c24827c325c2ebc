/*
 * Runs the stock order editors against a demo shop in the same process and checks what becomes of
 * a saved order that two of them have open. A table of kinds says how the shop gets each order,
 * what books it and how it ends. `open` starts an editor, and calling it twice gives `mine` and
 * `theirs`. Counts stay in a page until `draft` or `commit` sends them; the tests then look at the
 * shop's own row, the stock, the requests or the last toast.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { QelEventBus } from '@/common_plugin/qel_event_bus';
import { demoHost } from '@/counter/demo_host';
import { APPLICATION_STATUS, applicationOf, applications } from '@/counter/shop/stock/applications';
import { BUSINESS, CHECK_STATUS } from '@/counter/shop/stock/business';
import { TRANSFER_STATUS } from '@/counter/shop/stock/first_transfers';
import { goods } from '@/counter/shop/stock/goods';
import { MANUFACTURE_STATUS, manufactureOrders } from '@/counter/shop/stock/manufacture_orders';
import { moveStock } from '@/counter/shop/stock/move_stock';
import { sendTransfer } from '@/counter/shop/stock/move_transfer';
import { stockOf } from '@/counter/shop/stock/stock_of';
import { ORDER_STATUS, stockOrders } from '@/counter/shop/stock/stock_orders';
import { transferOf, transfers } from '@/counter/shop/stock/transfers';
import { HttpRequest, ServiceError } from '@/qel_net_plugin';
import { KQLoading } from '@/qelkitplugins_ui';
import type { OrderGoods } from '@/stock_common_plugin/feature/product/model/order_goods';
import { closeStarted, startPage } from '@/toolkit/page_store';
import { OrderDisplayAction } from './common/definition/order_display_action';
import { startEditor } from './common/widget/stock_receipt/edit_main/start_editor';
import { DemandApplyOrderDisplayPage } from './feature/demand_apply/order_display/demand_apply_order_display_page';
import { ManufactureOrderDisplayPage } from './feature/manufacture/order_display/manufacture_order_display_page';
import { StockAllotOrderDisplayPage } from './feature/stock_allot/order_display/stock_allot_order_display_convert';
import { StockCheckConvert } from './feature/stock_check_edit/stock_check_convert';
import { type EditorName, enterUnits, orderEditors } from './order_editors';

// Two tablets have the same saved order open.

const [HERE, THERE] = [41001, 41002];
/**
 * The drafts hold WATER and then BEER, so saved amounts read as [water, beer]. APPLES are in no
 * draft, which makes scanning them add a line.
 */
const [APPLES, MILK, WATER, BEER] = [800001, 800012, 800015, 800018];
const UPDATE = 'korvex.retail.scm.update.inoutorder/1.0.0';
const CHANGED = '单据已被其他人修改，请核对后再提交';

let counter: ReturnType<typeof demoHost>;
beforeEach(async () => {
  counter = demoHost();
  await counter.set('taskQuestions', 0);
  // It asks in a dialog, which needs a page to stand in.
  vi.spyOn(StockCheckConvert, 'confirm').mockResolvedValue(true);
  // Vitest runs a returned function after the test, so a spy that one test sets, such as that on
  // `HttpRequest.post`, does not reach the next.
  return () => vi.restoreAllMocks();
});

/** An order as the shop has it. */
interface Saved {
  billNo: string;
  status: number;
  lines: { quantity: number; lost?: number }[];
}

interface Kind {
  name: EditorName;
  /**
   * Returns the row that the shop itself holds, so a test can change it behind the pages' backs
   * and read the outcome from it. Tests that need the saved amounts cast it to `Saved`.
   */
  saved(): Omit<Saved, 'lines'>;
  /** How far it is once a colleague has taken it back. Default: closed. */
  voided?: number;
  /** What books it. Default: that of most orders. */
  books?: string;
  /** Where another page finishes it. */
  finished?: number;
}

/**
 * A function, so that each order gets line objects of its own; with a shared array, a change to
 * one order would show in another.
 */
const lines = () => [WATER, BEER].map((skuId) => ({ skuId, quantity: 10_000 }));

/**
 * Gives back a function, because the order may only be added once a test runs and has its shop.
 * `more` is spread last, so a check replaces the draft status with its own.
 */
const draftOf =
  (business: number, more: { status?: number; vendorId?: number } = {}) =>
  () => {
    const id = stockOrders.nextId();
    const order = { id, billNo: `DJ${id}`, business, status: ORDER_STATUS.draft, createdAt: Date.now() };
    return stockOrders.add({ ...order, warehouseId: HERE, lines: lines(), ...more });
  };

/** Of these only what a page has changed goes up. */
const drafts: Kind[] = [
  { name: '报损', saved: draftOf(BUSINESS.loss) },
  { name: '其他出库', saved: draftOf(BUSINESS.otherOut) },
  { name: '其他入库', saved: draftOf(BUSINESS.otherIn) },
  {
    name: '采购入库',
    saved: draftOf(BUSINESS.purchaseIn, { vendorId: 52001 }),
    books: 'korvex.retail.stock.update.syncpurchasein/1.0.0',
  },
  { name: '退货入库', saved: draftOf(BUSINESS.returnIn) },
  {
    name: '盘点',
    saved: draftOf(BUSINESS.check, { status: CHECK_STATUS.draft }),
    voided: CHECK_STATUS.canceled,
    books: 'korvex.retail.stock.check.add.querytempstatus/1.0.0',
  },
  {
    name: '要货',
    // This row exists already and is reused. Status and lines are both put back, since a test that
    // calls `saved` twice has booked the row in its first round.
    saved: () => Object.assign(applicationOf('YH0002'), { status: APPLICATION_STATUS.saved, lines: lines() }),
    voided: APPLICATION_STATUS.closed,
    books: 'korvex.retail.stock.biz.goodsapply.api.task/1.0.0/status',
  },
];

/**
 * Quantities are saved in thousandths, and what was lost is taken off: 10000 with 3000 lost gives
 * 7.
 */
const amountsIn = ({ lines }: Saved) => lines.map(({ quantity, lost = 0 }) => (quantity - lost) / 1000);

/**
 * `count` and `lines` look at the page's state when they are called, so they also work on lines
 * that the page has reloaded since. `count` takes the first line with that sku and fails the test
 * if there is none.
 */
async function open({ name }: Kind, { billNo }: Pick<Saved, 'billNo'>) {
  const editor = orderEditors[name];
  const { page, scan, commit, draft } = await startEditor(editor.page, editor.argsOf(billNo));
  return {
    commit,
    draft,
    count(skuId: number, units: number) {
      const line = page.state.goodsList.find((one) => one.skuId === skuId) ?? expect.fail('not in the order');
      page.dispatch(enterUnits(name, line, units));
    },
    scan: (skuId: number) => scan(goods.get(skuId).barcode),
    lines: () => page.state.goodsList,
    openRequests: page.state.openRequests,
  };
}

it.each(drafts)('$name: shows what a colleague has saved before it is booked', async (kind) => {
  const order = kind.saved() as Saved;
  const before = order.status;
  // Both are opened before anything changes, so each starts from [10, 10].
  const [mine, theirs] = [await open(kind, order), await open(kind, order)];
  theirs.count(WATER, 7);
  await theirs.draft();
  mine.count(BEER, 4);
  await mine.commit();
  expect((await counter.toasts()).at(-1)).toBe(CHANGED);
  // The refused booking has still saved the clerk's count: 7 water from the colleague and 4 beer
  // from here, with the status as it was.
  expect([order.status, amountsIn(order)]).toEqual([before, [7, 4]]);
  const again = await open(kind, order);
  // `uniqueId` is left out, so the page must match a newly opened one in all but that.
  const seen = (lines: OrderGoods[]) => lines.map(({ uniqueId, ...line }) => line);
  expect(seen(mine.lines())).toEqual(seen(again.lines()));
  await mine.commit();
  expect([order.status === before, amountsIn(order)]).toEqual([false, [7, 4]]);
});

it.each(drafts)(
  '$name: tells its own booking from what a colleague saves, though the answer was lost',
  async (kind) => {
    const { books = UPDATE } = kind;
    for (const isBooked of [true, false]) {
      const order = kind.saved() as Saved;
      const before = order.status;
      const [mine, theirs] = [await open(kind, order), await open(kind, order)];
      mine.count(BEER, 4);
      // `lose` stands for a booking that was carried out but whose answer never came, `fail` for
      // one that was not carried out. The clerk sees the same network error in both cases.
      await (isBooked ? counter.lose(books) : counter.fail(books));
      await expect(mine.commit()).rejects.toThrow('网络');
      if (!isBooked) {
        theirs.count(WATER, 7);
        await theirs.draft();
        await mine.commit();
        expect((await counter.toasts()).at(-1)).toBe(CHANGED);
        expect([order.status, amountsIn(order)]).toEqual([before, [7, 4]]);
      }
      // After a lost answer this second press must report success, not a change by others, as the
      // booking found there is its own. After a failed one it is the third press, and books what
      // the press before has shown.
      await mine.commit();
      expect((await counter.toasts()).at(-1)).toMatch('成功');
      expect([order.status === before, amountsIn(order)]).toEqual([false, [isBooked ? 10 : 7, 4]]);
    }
  },
);

/**
 * Resets one existing transfer, so that the second round of a loop does not start from the status
 * in which the first one ended.
 */
const transfer = (status: number) => () =>
  Object.assign(transferOf('DB0003'), { status, lines: lines().map((line) => ({ ...line, price: 100 })) });

const all: Kind[] = [
  ...drafts,
  {
    name: '调拨',
    saved: transfer(TRANSFER_STATUS.draft),
    voided: TRANSFER_STATUS.closed,
  },
  {
    name: '调拨出库',
    saved: transfer(TRANSFER_STATUS.toSend),
    voided: TRANSFER_STATUS.closed,
  },
  {
    name: '调拨入库',
    // The transfer starts as ready to send and goes through `sendTransfer`, so the receiving
    // editor opens one that has really been sent. The store is set without waiting, as `saved` is
    // synchronous.
    saved() {
      void counter.set('store', THERE);
      const sent = transfer(TRANSFER_STATUS.toSend)();
      sendTransfer(sent);
      return sent;
    },
    // The sender has taken it back.
    voided: TRANSFER_STATUS.toSend,
  },
  {
    name: '加工',
    saved: () => Object.assign(manufactureOrders.get(1), { status: MANUFACTURE_STATUS.waiting }),
    voided: MANUFACTURE_STATUS.canceled,
    finished: MANUFACTURE_STATUS.finished,
  },
];

it.each(all)('$name: moves nothing more once a colleague has taken it back or finished it', async (kind) => {
  for (const end of ['taken back', 'finished']) {
    const order = kind.saved();
    const [mine, theirs] = [await open(kind, order), await open(kind, order)];
    // When finished, a kind with a `finished` status gets it directly, as 加工 does; for the others
    // this is undefined and the colleague's own editor commits. When taken back, the status is
    // `voided` or else closed, so it is never undefined.
    const status = end === 'finished' ? kind.finished : (kind.voided ?? ORDER_STATUS.closed);
    if (status === undefined) await theirs.commit();
    else order.status = status;
    const stock = () => [order.status, ...[HERE, THERE].map((store) => stockOf(store, WATER))];
    // Taken after the colleague's step, so that the stock moved by their booking is not put down
    // to this page.
    const then = stock();
    await expect(mine.commit(), end).rejects.toThrow();
    expect(stock()).toEqual(then);
  }
});

it.each(all)('$name: keeps by itself what nobody has answered, whichever page is on top', async (kind) => {
  const mine = await open(kind, kind.saved());
  // The real method is taken before the spy replaces it; read afterwards, it would be the mock,
  // which would then call itself without end. Only requests with an `idempotent_no` are cut off,
  // so reading goes on as usual.
  const { post } = HttpRequest;
  vi.spyOn(HttpRequest, 'post').mockImplementation((path, options) =>
    options?.params?.idempotent_no
      ? Promise.reject(new ServiceError({ message: '网络' }))
      : post(path, options),
  );
  await expect(mine.draft()).rejects.toThrow('网络');
  // `open` picked this set up before the draft was sent, so the page has to add to that same set
  // and not replace it.
  expect(mine.openRequests.size).toBe(1);
});

it.each(all)('$name: sends nothing once the clerk has left it', async (kind) => {
  const { commit } = await open(kind, kind.saved());
  const requests = async () => (await counter.calls('qel_net_plugin')).length;
  const before = await requests();
  // Not awaited yet: the page closes while the commit is under way. Awaiting it afterwards also
  // shows that it ends without an error.
  const pressed = commit();
  closeStarted();
  await pressed;
  expect(await requests()).toBe(before);
});

it.each<[name: string, refusing?: string]>([
  ['报损'],
  ['其他出库'],
  ['调拨出库'],
  // This one tells no lines, and asks for stock only while it is new.
  ['调拨', 'korvex.retail.stock.biz.stockallot.api.update/1.1.0'],
])(
  '%s: shows how much is left of goods that were sold meanwhile, once the server has refused it',
  async (name, refusing) => {
    const kind = all.find((one) => one.name === name) as Kind;
    const { commit, lines, count } = await open(kind, kind.saved());
    // Pages keep the stock in one of two forms: a text in whole units, or a number in thousandths.
    // An empty list gives NaN, which does not equal 3, so `waitFor` goes on trying.
    const left = () => {
      const { appStockInfo, sellStockCount } = lines()[0] ?? {};
      return appStockInfo ? Number(appStockInfo.outSaleStockStr) : Number(sellStockCount) / 1000;
    };
    // The sale is sized to leave 3 units whatever the shop began with: from 50000 it moves -47000.
    // It comes after opening, so the page still shows the old stock, and 3 is too little for the
    // 10 on the order.
    const quantity = 3000 - stockOf(HERE, WATER);
    moveStock({ billNo: 'XS1', business: BUSINESS.sale }, [{ warehouseId: HERE, skuId: WATER, quantity }]);
    if (refusing) await counter.refuse(refusing, { code: 400, message: '库存不足' });
    // The clerk looks at the list of what was refused.
    void Promise.resolve(commit()).catch(() => {});
    // Typed while the commit is still running. The new stock figures must not overwrite it, nor
    // cut the 10 water down to the 3 that are left.
    count(BEER, 4);
    await vi.waitFor(() => expect(left()).toBe(3));
    expect(lines().map(({ appAmount }) => appAmount)).toEqual([10_000, 4000]);
  },
);

it('books no check as it was before the clerk was asked whether to finish it', async () => {
  const kind = drafts.find(({ name }) => name === '盘点') as Kind;
  const order = kind.saved() as Saved;
  const [mine, theirs] = [await open(kind, order), await open(kind, order)];
  // Lets something happen while the question is open, then answers yes. It holds for one question;
  // later ones get the plain yes set before each test.
  const meanwhile = (happens: () => unknown) =>
    vi.spyOn(StockCheckConvert, 'confirm').mockImplementationOnce(async () => {
      await happens();
      return true;
    });
  meanwhile(() => {
    theirs.count(WATER, 7);
    return theirs.draft();
  });
  await mine.commit();
  expect((await counter.toasts()).at(-1)).toBe(CHANGED);
  expect([order.status, amountsIn(order)]).toEqual([CHECK_STATUS.draft, [7, 10]]);
  // Now the page itself is closed during the question, so even a yes must book nothing.
  meanwhile(closeStarted);
  await mine.commit();
  expect(order.status).toBe(CHECK_STATUS.draft);
});

const goodsOut = drafts.find(({ name }) => name === '其他出库') as Kind;
const LINES = 'korvex.retail.stock.sending.stock.out.item.page/1.0.0/query';

it.each([
  ['goods with two lines', '其他出库', LINES, [1000, 2000].map((quantity) => ({ skuId: WATER, quantity }))],
  [
    'goods in two lots',
    '盘点',
    'korvex.retail.stock.check.query.orderanditems/1.0.0',
    ['破损一盒', null].map((remark, at) => ({
      ...{ skuId: MILK, quantity: 1000, lotCode: `NN240${at + 1}`, remark },
    })),
  ],
])('books %s, though they come in another order at each reading', async (_, name, api, lines) => {
  const kind = drafts.find((one) => one.name === name) as Kind;
  // The lines are replaced before the editor opens. Both are of the same goods, so the sku alone
  // cannot tell them apart.
  const order = Object.assign(kind.saved(), { lines }) as Saved;
  let isTurned = false;
  await counter.alter(api, (reply) => {
    const items = reply.items ?? reply.stock_check_items;
    // Every other reply that has lines is reversed: the first comes as it is, the second turned,
    // the third as it is again. A reply without lines does not count.
    if (isTurned) items?.reverse();
    if (items) isTurned = !isTurned;
  });
  const before = order.status;
  await (await open(kind, order)).commit();
  expect((await counter.toasts()).at(-1)).toMatch('成功');
  expect(order.status).not.toBe(before);
});

it('adds a line once, and keeps those of a colleague, though the answer to the joined draft was lost', async () => {
  const order = goodsOut.saved() as Saved;
  const [mine, theirs] = [await open(goodsOut, order), await open(goodsOut, order)];
  theirs.count(WATER, 7);
  await theirs.draft();
  await mine.scan(APPLES);
  await counter.lose(UPDATE);
  await expect(mine.commit()).rejects.toThrow('网络');
  mine.count(APPLES, 3);
  await mine.commit();
  expect((await counter.toasts()).at(-1)).toBe(CHANGED);
  // Three amounts, not four: the apples got in with the request whose answer was lost, and the
  // next one changes that line from there to 3.
  expect(amountsIn(order)).toEqual([7, 10, 3]);
});

it.each([
  ['join what both have changed', UPDATE],
  ['say what is saved', LINES],
])('books nothing unseen when the server is too busy to %s', async (_, api) => {
  const order = goodsOut.saved() as Saved;
  const [mine, theirs] = [await open(goodsOut, order), await open(goodsOut, order)];
  mine.count(BEER, 4);
  await counter.fail(UPDATE);
  await expect(mine.commit()).rejects.toThrow('网络');
  theirs.count(WATER, 7);
  await theirs.draft();
  // The clerk has not seen the colleague's 7 yet, and this failure must not count as having shown
  // it. So the press after it still has to report the change instead of booking.
  await counter.refuse(api, { code: 500, message: '系统繁忙' });
  await expect(mine.commit()).rejects.toThrow('系统繁忙');
  await mine.commit();
  expect((await counter.toasts()).at(-1)).toBe(CHANGED);
  expect([order.status, amountsIn(order)]).toEqual([ORDER_STATUS.draft, [7, 4]]);
});

it('goes by the header of an order with thousands of lines, and reads them only if that differs', async () => {
  const order = goodsOut.saved() as Saved;
  order.lines = Array.from({ length: 1100 }, () => ({ skuId: WATER, quantity: 100 }));
  const mine = await open(goodsOut, order);
  const pages = async () => (await counter.sent(LINES)).length;
  const opened = await pages();
  // Null stands for a clerk who leaves while the order is being read; nothing may be sent then.
  vi.spyOn(KQLoading, 'reading').mockResolvedValueOnce(null);
  await mine.commit();
  expect(await counter.sent(UPDATE), 'left by the clerk').toEqual([]);
  let read = opened;
  for (const change of [
    () => order.lines.pop(),
    () => Object.assign(order.lines[0] ?? {}, { quantity: 200 }),
  ]) {
    // Taking a line leaves 1099 lines with a sum of 109900. Raising the first to 200 keeps the
    // 1099 but makes the sum 110000. Either must lead to new reading and no booking.
    change();
    const before = read;
    await mine.commit();
    read = await pages();
    expect([read > before, order.status]).toEqual([true, ORDER_STATUS.draft]);
  }
  await mine.commit();
  // Nothing has changed since the last reading, so the order is booked without asking for a single
  // page of lines.
  expect([await pages(), order.status]).toEqual([read, ORDER_STATUS.finished]);
});

/** How the server numbers a void order, of each of these kinds. */
const VOID = 5;

it.each([
  ['调拨', StockAllotOrderDisplayPage, transfers, 'transfer', 'showNormalDialogView', '确定'],
  ['要货', DemandApplyOrderDisplayPage, applications, 'demandApply', 'showNormalDialogView', '作废'],
  ['加工', ManufactureOrderDisplayPage, manufactureOrders, 'manufacture', 'showInputDialogView', '作废'],
] as const)(
  '%s: voids the order that the clerk was asked about, though a colleague has made another that is open by then',
  async (_, Page, orders, hears, dialog, clickedButtonTitle) => {
    // Else a new one begins above the list.
    for (const right of ['PERM_STOCK_ALLOT_EDIT', 'PERM_DEMAND_NEW_DEMAND_ORDER_ADD'])
      await counter.set(right, false);
    // Goes through a copy, as `remove` takes rows out of the table during the loop. Only order 2
    // stays, so it is the one that the page opens.
    for (const { id } of [...orders.rows]) if (id !== 2) orders.remove(id);
    const page = startPage(Page as typeof DemandApplyOrderDisplayPage, {});
    const isOpen = ({ billNo }: Pick<Saved, 'billNo'>) =>
      vi.waitFor(() => expect(page.state.order.value?.bizBillNo).toBe(billNo));
    const asked = orders.get(2);
    const { status } = asked;
    await isOpen(asked);
    // The delay keeps the dialog open long enough for the other order to arrive and open; the
    // answer is set beforehand.
    await counter.delay(`qelkitplugins_ui/${dialog}`, 50);
    await counter.answer(`qelkitplugins_ui/${dialog}`, { clickedButtonTitle, inputText: '错单' });
    // Not awaited here, since the new order has to come in while the clerk is still being asked.
    const voiding = page.dispatch(OrderDisplayAction.onOrderCancel());
    const other = orders.add({ ...asked, id: 3, billNo: 'NEW', createdAt: Date.now() } as never);
    QelEventBus.eventBus.fire(OrderDisplayAction.onListRefresh(hears));
    await isOpen(other);
    await voiding;
    // `status` was read before the voiding, because `asked` is the shop's own row and changes with
    // it.
    expect([asked.status, other.status]).toEqual([VOID, status]);
  },
);
