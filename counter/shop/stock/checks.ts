/*
 * Answers the app's requests about stock checks, from opening one to voiding or finishing it. A
 * check stays a draft through repeated saves, and the finishing save turns its differences into
 * stock moves. Counts come in through the task handler, which merges them into the lines already
 * there. Once a check is finished or canceled, requireOpen refuses further saves and edits.
 */
import { readJson } from '@/toolkit/host_link';
import { currentStore } from '../organisation/stores';
import { type Params, refuse, serverApis } from '../shop';
import { createOrder } from './book_order';
import { BUSINESS, CHECK_STATUS } from './business';
import { checkOf } from './check_orders';
import { booksOf, correctionsOf, countedAfter } from './counts';
import { goods } from './goods';
import { moveStock } from './move_stock';
import { refuseLines } from './refused_lines';
import { SERIAL_STATE, serials } from './serials';
import { type StockOrder, type StockOrderLine, stockOrderOf } from './stock_orders';
import { taskKind } from './tasks';

function beginCheck(params: Params, more: Partial<StockOrder> = {}): StockOrder {
  const check = createOrder(BUSINESS.check, { ...params, commit_status: 0 }, more);
  // Set after createOrder, so that the check starts as a draft whatever status it was given there.
  check.status = CHECK_STATUS.draft;
  return check;
}

/** Another tablet may have ended it. */
function requireOpen(check: StockOrder) {
  if (check.status === CHECK_STATUS.canceled) refuse(400, '该盘点单已作废');
  if (check.status === CHECK_STATUS.finished) refuse(400, '该盘点单已完成，请刷新后重试');
  return check;
}

/** From then on the books say what was counted: what they said before stays with the lines. */
function book(check: StockOrder) {
  // booked has to be stored before the stock moves, because booksOf falls back to the live stock
  // without it. With 33_000 in the books and 30_000 counted, booked keeps 33_000 and the
  // correction is -3000.
  check.lines = check.lines.map((line) => ({ ...line, booked: booksOf(check, line) }));
  moveStock({ billNo: check.billNo, business: BUSINESS.check }, correctionsOf(check));
}

const count = taskKind('check', (header, items) => {
  const { biz_bill_no: billNo, check_finish: isFinished } = header;
  const known = stockOrderOf(billNo);
  // A bill number that isn't known yet starts a check under that very number, in the current
  // store.
  const check = known ? requireOpen(known) : beginCheck({}, { billNo, warehouseId: currentStore().id });
  const lines = countedAfter(check, items);
  const refused = (wrong: StockOrderLine[], errorMsg: string) =>
    refuseLines(wrong.map(({ skuId }) => ({ skuId, errorMsg })));
  refused(
    lines.filter(({ skuId }) => goods.get(skuId).isLocked),
    '该商品盘点中，不可盘点',
  );
  // Uncounted lines may stay in a draft; they stand in the way of finishing.
  if (isFinished)
    refused(
      lines.filter(({ isUncounted }) => isUncounted),
      '该商品还未盘点',
    );
  check.lines = lines;
  // Needs the merged lines in check.lines, since both the stored amounts and the corrections are
  // taken from there.
  if (isFinished) book(check);
  check.remark = header.remark ?? check.remark;
  check.templateNo = header.template_no ?? check.templateNo;
  check.status = isFinished ? CHECK_STATUS.finished : CHECK_STATUS.draft;
});

/** Whether numbers can be counted for a SKU. Those that cannot are the keys of the message. */
function checkSerials({ serial_nos, sku_id }: Params) {
  // A number without a record passes. A known one passes if it belongs to this SKU and is in
  // stock; the ids are compared as texts.
  const wrong = (readJson(serial_nos) as string[]).filter((serialNo) => {
    const known = serials.rows.find((serial) => serial.serialNo === serialNo);
    return known && (String(known.skuId) !== String(sku_id) || known.state !== SERIAL_STATE.inStock);
  });
  if (wrong.length > 0)
    refuse(400, JSON.stringify(Object.fromEntries(wrong.map((one) => [one, '不可盘点']))));
  return true;
}

export default serverApis({
  'korvex.retail.stock.biz.check.order.save.base/1.0.0': (params) => beginCheck(params).billNo,

  'com.korvex.retail.stock.check.order.update.base.info/1.0.0': ({ biz_bill_no, remark }) => {
    const check = requireOpen(checkOf(biz_bill_no));
    check.remark = remark ?? check.remark;
    return check.billNo;
  },

  'korvex.retail.stock.biz.stockcheck.subtask/1.0.0/close': ({ biz_bill_no }) => {
    const check = checkOf(biz_bill_no);
    if (check.status !== CHECK_STATUS.draft && check.status !== CHECK_STATUS.checking)
      refuse(400, '该盘点单当前状态不能作废，请刷新后重试');
    check.status = CHECK_STATUS.canceled;
    return true;
  },

  'korvex.retail.stock.add.checkordersubmit/1.0.0': (params) => count(params),
  'korvex.retail.stock.biz.check.real.current.task.lot/1.0.0/check': checkSerials,
});
