/*
 * Finds out which fields of a saved order's reply matter once the order is sent back. Each entry
 * of kinds names the api that brings the lines, provides a saved order and lists the fields known
 * to matter. sentBy opens, edits and saves such an order in a fresh demo shop; the first test
 * calls it with the whole reply, then once for each field left out, and compares the lines sent.
 * The other tests look at opening alone: with as many lines as fill a page, and with a reply that
 * has no items.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { type Fields, linesIn } from '@/counter/lines_in';
import { applications } from '@/counter/shop/stock/applications';
import { BUSINESS, CHECK_STATUS } from '@/counter/shop/stock/business';
import { goods } from '@/counter/shop/stock/goods';
import { ORDER_STATUS, stockOrders } from '@/counter/shop/stock/stock_orders';
import { transfers } from '@/counter/shop/stock/transfers';
import type { OrderGoods } from '@/stock_common_plugin/feature/product/model/order_goods';
import { isObject } from '@/toolkit/model';
import { closeStarted, startPage } from '@/toolkit/page_store';
import { BottomBarEffectAction } from './common/widget/stock_receipt/edit/bottom_bar_state';
import { type AnyOrder, OrderEditAction, secondaryListOf } from './common/widget/stock_receipt/edit_main';
import { startEditor } from './common/widget/stock_receipt/edit_main/start_editor';
import { ManufactureConvert } from './feature/manufacture/order_edit/manufacture_convert';
import { type EditorName, orderEditors } from './order_editors';

interface Kind {
  /** Has the lines of a saved order in its reply. */
  api: string;
  /** Gives the number of that order. */
  saved(counter: ReturnType<typeof demoHost>): string;
  /** Default: one piece more, in the unit of the line. */
  edit?(line: OrderGoods, order: AnyOrder): void;
  /**
   * Default: the order is committed.
   */
  save?: typeof BottomBarEffectAction.onDraft;
  /** Fields without which the order goes up otherwise, or not at all, and why that is right. */
  right?: Record<string, string>;
  /** The same, until it is mended. */
  wrong?: Record<string, string>;
}

/** A saved order of this kind, with 2 箱 of 24 瓶 and another goods. */
function draftOf(business: number, status: number = ORDER_STATUS.draft) {
  // Reuses an order that the demo shop already has, so its number and header are real; only its
  // lines are replaced.
  const order = stockOrders.rows.findLast((one) => one.business === business && one.status === status);
  if (!order) return expect.fail(`no order of ${business}`);
  order.lines = [
    { skuId: 800015, quantity: 48_000, orderUnit: '箱', cost: 95 },
    { skuId: 800018, quantity: 6000, cost: 520 },
  ];
  return order.billNo;
}

/**
 * Amounts are in thousandths, so 1000 is one piece. This changes the line it is given, which is
 * why sentBy hands it a copy.
 */
const addOne = (line: OrderGoods) => {
  line.appAmount += 1000;
};

const OUT = 'korvex.retail.stock.sending.stock.out.item.page/1.0.0/query';
const IN = 'korvex.retail.stock.receiving.stock.in.item.page/1.0.0/query';
const ON_THE_WAY = 'korvex.retail.stock.search.interorder.items/1.0.0/search';

const inStockUnit = 'what names no other unit is counted in the stock unit';
const noZeros = 'the server may leave out a 0';

const kinds: Record<EditorName, Kind> = {
  报损: { api: OUT, saved: () => draftOf(BUSINESS.loss) },
  其他出库: { api: OUT, saved: () => draftOf(BUSINESS.otherOut) },
  其他入库: { api: IN, saved: () => draftOf(BUSINESS.otherIn) },
  采购入库: {
    api: IN,
    saved: () => draftOf(BUSINESS.purchaseIn),
    right: { is_multi_unit: inStockUnit, order_unit: inStockUnit },
  },
  退货入库: {
    api: IN,
    saved: () => draftOf(BUSINESS.returnIn),
    // Sets what came back to 1 rather than adding one, by the way of counting that returns have
    // for themselves.
    edit: (line) => orderEditors.退货入库.count(line, 1),
    right: { estimate_num_str: 'how much has come back' },
  },
  盘点: {
    api: 'korvex.retail.stock.check.query.orderanditems/1.0.0',
    saved: () => draftOf(BUSINESS.check, CHECK_STATUS.draft),
    save: BottomBarEffectAction.onDraft,
    right: { real_amount_str: 'nobody has counted it yet' },
  },
  要货: {
    api: 'korvex.retail.stock.inter.biz.order.item.api/1.0.0/page',
    saved: () => 'YH0002',
    right: { is_multi_unit: inStockUnit },
  },
  调拨: {
    api: 'korvex.retail.purchase.allot.item.page.query/1.0.0',
    saved: () => 'DB0007',
    right: { is_multi_unit: inStockUnit, apply_num: noZeros },
  },
  调拨出库: {
    api: ON_THE_WAY,
    saved: () => 'DB0003',
    right: {
      ...{ is_multi_unit: inStockUnit, order_unit: inStockUnit },
      ...{ apply_num: noZeros, sell_stock_count: noZeros },
    },
  },
  调拨入库: {
    api: ON_THE_WAY,
    saved(counter) {
      // The goods are on their way to this store. sentBy calls saved before it starts the page, so
      // the page already opens there.
      counter.set('store', 41002);
      return 'DB0004';
    },
    // The line is handed back unchanged, because no more can come in than was sent.
    edit: () => {},
    right: { actual_out_num: noZeros, order_unit: inStockUnit },
  },
  加工: {
    api: 'korvex.retail.stock.biz.manufacture.api/1.0.0/queryone',
    saved: () => 'JG0001',
    edit(line, order) {
      // The page has shown them by then.
      secondaryListOf(ManufactureConvert, order);
      addOne(line);
    },
    right: { bom_biz_no: 'what it is made of' },
  },
};

/** The first line in a reply. */
function lineIn(reply: Record<string, Fields[] | undefined>): Fields {
  // Replies keep their lines under one of three names. If there are none, the caller gets an empty
  // object that belongs to no reply, and changing it has no effect.
  const [line = {}] = reply.items ?? reply.products ?? reply.stock_check_items ?? [];
  // Some lines have their fields one level deeper. The object itself is returned, not a copy, so
  // that a field deleted from it is missing in the reply, too.
  return isObject(line.itemVO) ? line.itemVO : line;
}

/** Opens a saved order, changes and saves it. Gives the lines that were sent, or null when that isn't possible. */
async function sentBy(name: EditorName, change: (line: Fields) => void) {
  const { api, saved, edit = addOne, save } = kinds[name];
  const { page, argsOf } = orderEditors[name];
  // Pages left from the run before are closed first, so that they make no calls to the new host.
  closeStarted();
  const counter = demoHost();
  counter.set('taskQuestions', 0);
  // Must be in place before the page asks. Only the first line is changed; the second stays whole.
  counter.alter(api, (reply) => void change(lineIn(reply)));
  const order = startPage(page, argsOf(saved(counter)));
  // Lets the opening run to its end. This relies on the caller having switched to fake timers.
  await vi.runAllTimersAsync();
  // A copy, so that the page learns of the edit only through the action below.
  const line = order.state.goodsList[0]?.copy() as OrderGoods | undefined;
  if (!line) return null;
  edit(line, order.state);
  order.dispatch(OrderEditAction.insertOrUpdateList({ goodsList: [line] }));
  // Remembers how many calls opening took, so that only those made by saving are searched for
  // lines.
  const { length } = await counter.calls('qel_net_plugin');
  void order.dispatch((save ?? BottomBarEffectAction.onCommit)());
  await vi.runAllTimersAsync();
  // Only a toast with 成功 counts as saved. Whatever else happens gives null, which the test reports
  // as an order that cannot be saved.
  if (!(await counter.toasts()).some((toast) => toast.includes('成功'))) return null;
  return (await counter.calls('qel_net_plugin')).slice(length).flatMap(({ args }) => linesIn(args));
}

/** What a line says otherwise. It may say less: what isn't known is left out. */
const differences = (line: Fields, whole: Fields = {}) =>
  Object.entries(line).flatMap(([key, value]) => {
    // Compared as text and as numbers, so that '2' and '2.00' are the same. A field that only the
    // whole order sends goes unnoticed, since just the keys of the lean line are gone through.
    const isSame = String(value) === String(whole[key]) || Number(value) === Number(whole[key]);
    return isSame || value === null || /idempotent|task/i.test(key) ? [] : `${key}: ${whole[key]} → ${value}`;
  });

const names = Object.keys(kinds) as EditorName[];

it.each(names)('%s: a field that a saved line lacks changes nothing', async (name) => {
  // Only the timeouts are faked, so the clock goes on and dates stay real.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  onTestFinished(() => void vi.useRealTimers());
  const { right, wrong } = kinds[name];
  const fields = new Set<string>();
  // The first run removes nothing. It collects the names of the fields, and what it sends is the
  // measure for all later runs.
  const whole = await sentBy(name, (line) => {
    for (const field of Object.keys(line)) fields.add(field);
  });
  if (!whole?.length) return expect.fail('nothing was sent');

  const known: Record<string, string> = { sku_id: 'which goods it is', ...right, ...wrong };
  const found: Record<string, string> = {};
  for (const field of fields) {
    const lean = await sentBy(name, (line) => void delete line[field]);
    // Lines are matched by their place. A line that was dropped has no differences to show, so the
    // number of lines is compared as well.
    const changes = lean?.flatMap((line, at) => differences(line, whole[at])) ?? ['cannot be saved'];
    if (lean && lean.length < whole.length) changes.push('a line is missing');
    // A known field is entered with its reason, an unknown one with what it changed, which then
    // stands in the failure message.
    if (changes.length > 0) found[field] = known[field] ?? changes.join(', ');
  }
  // This holds in both directions: a field that newly matters fails the test, and so does a listed
  // one that no longer does.
  expect(found).toEqual(known);
});

/**
 * The next test looks for its order among stock orders, transfers and applications, and those of
 * 加工 are kept elsewhere.
 */
const inPages = names.filter((name) => name !== '加工');

it.each(inPages)('%s: opens where its lines fill their pages, and null follows', async (name) => {
  const counter = demoHost();
  const { page, argsOf } = orderEditors[name];
  const billNo = kinds[name].saved(counter);
  const orders = [...stockOrders.rows, ...transfers.rows, ...applications.rows];
  const plain = goods.rows.filter(({ kept, isDeleted }) => kept === 'plain' && !isDeleted).slice(0, 100);
  const lines = plain.map(({ id: skuId }) => ({ skuId, quantity: 1000, orderUnit: null, price: null }));
  // If no order had this number, the lines would go to a throwaway object, and the count of 100
  // below would show it.
  Object.assign(orders.find((order) => order.billNo === billNo) ?? {}, { lines });
  const order = await startEditor(page, argsOf(billNo));
  expect(order.page.state.goodsList).toHaveLength(100);
});

it.each(['调拨', '调拨出库', '调拨入库'] as const)(
  '%s: stays closed while nobody says what is in it',
  async (name) => {
    const counter = demoHost();
    const { page, argsOf } = orderEditors[name];
    // Null is not an empty list: the page must report an error here, not open an order that seems
    // to have no goods.
    counter.alter(kinds[name].api, () => ({ items: null }));
    const order = startPage(page, argsOf(kinds[name].saved(counter)));
    await vi.waitFor(() => expect(order.state.start.error?.message).toMatch('数据有误'));
  },
);
