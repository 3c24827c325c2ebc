import { ListExt } from '@/common_plugin/utils/list_ext';
import { readJson } from '@/toolkit/host_link';
import { currentStore } from '../organisation/stores';
import { type Id, type Params, refuse, serverApis } from '../shop';
import { createOrder } from './book_order';
import { BUSINESS, CHECK_STATUS } from './business';
import { checkOf } from './check_orders';
import { goods } from './goods';
import { moveStock } from './move_stock';
import { linesAfter } from './order_lines';
import { refuseLines } from './refused_lines';
import { SERIAL_STATE, serials, serialsInStock } from './serials';
import type { StockLine } from './stock_line';
import { stockOf } from './stock_of';
import { type StockOrder, type StockOrderLine, stockOrderOf } from './stock_orders';
import { taskKind } from './tasks';
import { amountOf } from './texts';

const countedLine = (item: Params): StockOrderLine => ({
  skuId: goods.get(item.sku_id).id,
  quantity: amountOf(item.real_amount_str),
  lotCode: item.lot_code ?? null,
  serialNo: item.serial_no ?? null,
  remark: item.remark ?? null,
});

/** Serial numbers that were not found leave, new ones come in. */
function serialCorrections(warehouseId: number, skuId: Id, found: readonly string[]): StockLine[] {
  const known = serialsInStock(warehouseId, skuId).map(({ serialNo }) => serialNo);
  const move = (quantity: number) => (serialNo: string) => ({ warehouseId, skuId, quantity, serialNo });
  return [
    ...known.filter((serialNo) => !found.includes(serialNo)).map(move(-1000)),
    ...found.filter((serialNo) => !known.includes(serialNo)).map(move(1000)),
  ];
}

/** What has to be booked so that there is as much as was counted. */
function correctionsOf(warehouseId: number, lines: readonly StockOrderLine[]): StockLine[] {
  const bySku = ListExt.groupBy(lines, ({ skuId }) => skuId);
  return [...bySku].flatMap(([skuId, counted]) => {
    if (goods.get(skuId).kept === 'bySerialNo')
      return serialCorrections(
        warehouseId,
        skuId,
        counted.flatMap(({ serialNo }) => serialNo ?? []),
      );
    return counted.map(({ quantity, lotCode }) => ({
      warehouseId,
      skuId,
      lotCode,
      quantity: quantity - stockOf(warehouseId, skuId, lotCode ?? undefined),
    }));
  });
}

/** The lines of a check after the app has sent what has changed; a SKU can go with all its lots and numbers. */
function countedAfter(lines: readonly StockOrderLine[], items: readonly Params[]): StockOrderLine[] {
  const gone = items.filter((item) => item.is_delete_sku).map((item) => String(item.sku_id));
  return linesAfter(lines, items, { lineOf: countedLine, distinct: true }).filter(
    ({ skuId }) => !gone.includes(String(skuId)),
  );
}

function beginCheck(params: Params, more: Partial<StockOrder> = {}): StockOrder {
  const check = createOrder(BUSINESS.check, { ...params, commit_status: 0 }, more);
  check.status = CHECK_STATUS.draft;
  return check;
}

const count = taskKind('check', (header, items) => {
  const { biz_bill_no: billNo, check_finish: isFinished } = header;
  const check = stockOrderOf(billNo) ?? beginCheck({}, { billNo, warehouseId: currentStore().id });
  if (check.status === CHECK_STATUS.canceled) refuse(400, '该盘点单已作废');
  const { warehouseId } = check;
  const lines = countedAfter(check.lines, items);
  const refused = (wrong: StockOrderLine[], errorMsg: string) =>
    refuseLines(wrong.map(({ skuId }) => ({ skuId, errorMsg })));
  refused(
    lines.filter(({ skuId }) => goods.get(skuId).isLocked),
    '该商品盘点中，不可盘点',
  );
  if (isFinished)
    refused(
      lines.filter(({ isUncounted }) => isUncounted),
      '该商品还未盘点',
    );
  // What was counted before has been booked then.
  const counted = check.status === CHECK_STATUS.finished ? countedAfter([], items) : lines;
  if (isFinished) {
    for (const line of counted) line.booked = stockOf(warehouseId, line.skuId, line.lotCode ?? undefined);
    moveStock({ billNo, business: BUSINESS.check }, correctionsOf(warehouseId, counted));
  }
  check.lines = lines;
  check.remark = header.remark ?? check.remark;
  check.templateNo = header.template_no ?? check.templateNo;
  check.status = isFinished ? CHECK_STATUS.finished : CHECK_STATUS.draft;
});

/** Whether numbers can be counted for a SKU. Those that cannot are the keys of the message. */
function checkSerials({ serial_nos, sku_id }: Params) {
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
    const check = checkOf(biz_bill_no);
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
