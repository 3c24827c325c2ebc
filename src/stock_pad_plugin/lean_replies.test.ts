import { expect, it, onTestFinished, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { BUSINESS, CHECK_STATUS } from '@/counter/shop/stock/business';
import { ORDER_STATUS, stockOrders } from '@/counter/shop/stock/stock_orders';
import type { OrderGoods } from '@/stock_common_plugin/feature/product/model/order_goods';
import type { SaleReturnInOrderGoods } from '@/stock_common_plugin/feature/sale_return_in/model/sale_return_in_order_goods';
import { CheckOrder } from '@/stock_common_plugin/feature/stock_check/model/check_order';
import { readJson } from '@/toolkit/host_link';
import { isObject } from '@/toolkit/model';
import type { PageArguments } from '@/toolkit/page_container';
import { closeStarted, type Page, startPage } from '@/toolkit/page_store';
import { BottomBarEffectAction } from './common/widget/stock_receipt/edit/bottom_bar_state';
import { type AnyOrder, OrderEditAction, secondaryListOf } from './common/widget/stock_receipt/edit_main';
import { DemandApplyOrderEditMainPage } from './feature/demand_apply/order_edit/demand_apply_order_edit_main_page';
import { StockLossEditMainPage } from './feature/loss_out_edit/stock_loss_edit_main_page';
import { ManufactureConvert } from './feature/manufacture/order_edit/manufacture_convert';
import { ManufactureOrderEditMainPage } from './feature/manufacture/order_edit/manufacture_order_edit_main_page';
import { StockOtherInEditMainPage } from './feature/other_in_edit/stock_other_in_edit_main_page';
import { StockotherOutEditMainPage } from './feature/other_out_edit/stockother_out_edit_main_page';
import { PurchaseInEditMainPage } from './feature/purchase_in/purchase_in_edit_main_page';
import { updateGoodInAmount } from './feature/sale_return_in/return_amounts';
import { SaleReturnInOrderEditPage } from './feature/sale_return_in/sale_return_in_order_edit_page';
import { StockAllotOrderEditMainPage } from './feature/stock_allot/apply/stock_allot_order_edit_convert';
import { AllotInOrderEditMainPage } from './feature/stock_allot/in_out/allot_in_order_edit_main_page';
import { AllotOutOrderEditMainPage } from './feature/stock_allot/in_out/allot_out_order_edit_main_page';
import { StockCheckOrderEditMainPage } from './feature/stock_check_edit/stock_check_order_edit_main_page';

type Fields = Record<string, unknown>;

interface Editor {
  page: unknown;
  /** Has the lines of a saved order in its reply. */
  api: string;
  open(counter: ReturnType<typeof demoHost>): PageArguments;
  /** Default: one piece more, in the unit of the line. */
  edit?(line: OrderGoods, order: AnyOrder): void;
  save?: typeof BottomBarEffectAction.onDraft;
  /** Fields without which the order goes up otherwise, or not at all, and why that is right. */
  right?: Record<string, string>;
  /** The same, until it is mended. */
  wrong?: Record<string, string>;
}

/** A saved order of this kind, with 2 箱 of 24 瓶 and another goods. */
function saved(business: number, status: number = ORDER_STATUS.draft) {
  const order = stockOrders.rows.findLast((one) => one.business === business && one.status === status);
  if (!order) return expect.fail(`no order of ${business}`);
  order.lines = [
    { skuId: 800015, quantity: 48_000, orderUnit: '箱', cost: 95 },
    { skuId: 800018, quantity: 6000, cost: 520 },
  ];
  return order.billNo;
}

const addOne = (line: OrderGoods) => {
  line.appAmount += 1000;
};

const OUT = 'korvex.retail.stock.sending.stock.out.item.page/1.0.0/query';
const IN = 'korvex.retail.stock.receiving.stock.in.item.page/1.0.0/query';
const ON_THE_WAY = 'korvex.retail.stock.search.interorder.items/1.0.0/search';

const inStockUnit = 'what names no other unit is counted in the stock unit';
const noZeros = 'the server may leave out a 0';

const editors: Record<string, Editor> = {
  报损: {
    page: StockLossEditMainPage,
    api: OUT,
    open: () => ({ bizBillNo: saved(BUSINESS.loss) }),
  },
  其他出库: {
    page: StockotherOutEditMainPage,
    api: OUT,
    open: () => ({ bizBillNo: saved(BUSINESS.otherOut) }),
  },
  其他入库: {
    page: StockOtherInEditMainPage,
    api: IN,
    open: () => ({ bizBillNo: saved(BUSINESS.otherIn) }),
  },
  采购入库: {
    page: PurchaseInEditMainPage,
    api: IN,
    open: () => ({ bizBillNo: saved(BUSINESS.purchaseIn) }),
    right: { is_multi_unit: inStockUnit, order_unit: inStockUnit },
  },
  退货入库: {
    page: SaleReturnInOrderEditPage,
    api: IN,
    open(counter) {
      saved(BUSINESS.returnIn);
      counter.press('继续入库');
      return { returnOrderNo: 'TH0001' };
    },
    edit: (line) => updateGoodInAmount(line as SaleReturnInOrderGoods, '1'),
    right: { estimate_num_str: 'how much has come back' },
  },
  盘点: {
    page: StockCheckOrderEditMainPage,
    api: 'korvex.retail.stock.check.query.orderanditems/1.0.0',
    open: () => ({
      orderDetail: new CheckOrder({ bizBillNo: saved(BUSINESS.check, CHECK_STATUS.draft) }),
    }),
    save: BottomBarEffectAction.onDraft,
    right: { real_amount_str: 'nobody has counted it yet' },
  },
  要货: {
    page: DemandApplyOrderEditMainPage,
    api: 'korvex.retail.stock.inter.biz.order.item.api/1.0.0/page',
    open: () => ({ bizBillNo: 'YH0002' }),
    right: { is_multi_unit: inStockUnit },
  },
  调拨: {
    page: StockAllotOrderEditMainPage,
    api: 'korvex.retail.purchase.allot.item.page.query/1.0.0',
    open: () => ({ bizBillNo: 'DB0007' }),
    right: { is_multi_unit: inStockUnit, apply_num: noZeros },
  },
  调拨出库: {
    page: AllotOutOrderEditMainPage,
    api: ON_THE_WAY,
    open: () => ({ bizBillNo: 'DB0003' }),
    right: {
      ...{ is_multi_unit: inStockUnit, order_unit: inStockUnit },
      ...{ apply_num: noZeros, sell_stock_count: noZeros },
    },
  },
  调拨入库: {
    page: AllotInOrderEditMainPage,
    api: ON_THE_WAY,
    open(counter) {
      counter.set('store', 41002);
      return { bizBillNo: 'DB0004' };
    },
    edit: () => {},
    right: { actual_out_num: noZeros, order_unit: inStockUnit },
  },
  加工: {
    page: ManufactureOrderEditMainPage,
    api: 'korvex.retail.stock.biz.manufacture.api/1.0.0/queryone',
    open: () => ({ bizBillNo: 'JG0001' }),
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
  const [line = {}] = reply.items ?? reply.products ?? reply.stock_check_items ?? [];
  return isObject(line.itemVO) ? line.itemVO : line;
}

/** All lines in what was sent; some requests have them as a text. */
function linesOf(sent: unknown): Fields[] {
  if (typeof sent === 'string' && sent.startsWith('[{')) return linesOf(readJson(sent));
  if (Array.isArray(sent)) return sent.flatMap(linesOf);
  if (!isObject(sent)) return [];
  return sent.sku_id || sent.skuId ? [sent] : Object.values(sent).flatMap(linesOf);
}

/** Opens a saved order, changes and saves it. Gives the lines that were sent, or null when that isn't possible. */
async function sentBy({ page, api, open, edit = addOne, save }: Editor, change: (line: Fields) => void) {
  closeStarted();
  const counter = demoHost();
  counter.set('taskQuestions', 0);
  counter.alter(api, (reply) => void change(lineIn(reply)));
  const order = startPage(page as Page<AnyOrder>, open(counter));
  await vi.runAllTimersAsync();
  const line = order.state.goodsList[0]?.copy() as OrderGoods | undefined;
  if (!line) return null;
  edit(line, order.state);
  order.dispatch(OrderEditAction.insertOrUpdateList({ goodsList: [line] }));
  const { length } = await counter.calls('qel_net_plugin');
  void order.dispatch((save ?? BottomBarEffectAction.onCommit)());
  await vi.runAllTimersAsync();
  if (!(await counter.toasts()).some((toast) => toast.includes('成功'))) return null;
  return (await counter.calls('qel_net_plugin')).slice(length).flatMap(({ args }) => linesOf(args));
}

/** What a line says otherwise. It may say less: what isn't known is left out. */
const differences = (line: Fields, whole: Fields = {}) =>
  Object.entries(line).flatMap(([key, value]) => {
    const isSame = String(value) === String(whole[key]) || Number(value) === Number(whole[key]);
    return isSame || value === null || /idempotent|task/i.test(key) ? [] : `${key}: ${whole[key]} → ${value}`;
  });

it.each(Object.keys(editors))('%s: a field that a saved line lacks changes nothing', async (name) => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  onTestFinished(() => void vi.useRealTimers());
  const editor = editors[name] as Editor;
  const fields = new Set<string>();
  const whole = await sentBy(editor, (line) => {
    for (const field of Object.keys(line)) fields.add(field);
  });
  if (!whole?.length) return expect.fail('nothing was sent');

  const known: Record<string, string> = { sku_id: 'which goods it is', ...editor.right, ...editor.wrong };
  const found: Record<string, string> = {};
  for (const field of fields) {
    const lean = await sentBy(editor, (line) => void delete line[field]);
    const changes = lean?.flatMap((line, at) => differences(line, whole[at])) ?? ['cannot be saved'];
    if (lean && lean.length < whole.length) changes.push('a line is missing');
    if (changes.length > 0) found[field] = known[field] ?? changes.join(', ');
  }
  expect(found).toEqual(known);
});
