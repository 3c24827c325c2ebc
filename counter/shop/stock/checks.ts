import { ListExt } from '@/common_plugin/utils/list_ext';
import { currentStore } from '../organisation/stores';
import { type Id, type Params, serverApis } from '../shop';
import { createOrder } from './book_order';
import { BUSINESS } from './business';
import { goods } from './goods';
import { moveStock } from './move_stock';
import { linesAfter } from './order_lines';
import { serialsInStock } from './serials';
import type { StockLine } from './stock_line';
import { stockOf } from './stock_of';
import { type StockOrderLine, stockOrderOf } from './stock_orders';
import { taskKind } from './tasks';
import { amountOf } from './texts';

/** Checks have numbers of their own for how far they are. */
export const CHECK_STATUS = { finished: 3, closed: 4, running: 7 } as const;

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

const begin = taskKind('check', (header, items) => {
  const { biz_bill_no: billNo, check_finish: isFinished } = header;
  const known = stockOrderOf(billNo);
  const lines = linesAfter(known?.lines ?? [], items, countedLine);
  const warehouseId = known?.warehouseId ?? currentStore().id;
  // What was counted before has been booked then.
  const counted = known?.status === CHECK_STATUS.finished ? linesAfter([], items, countedLine) : lines;
  if (isFinished) moveStock({ billNo, business: BUSINESS.check }, correctionsOf(warehouseId, counted));
  const check = known ?? createOrder(BUSINESS.check, { commit_status: 0 }, { billNo, warehouseId });
  check.lines = lines;
  check.status = isFinished ? CHECK_STATUS.finished : CHECK_STATUS.running;
});

export default serverApis({
  'korvex.retail.stock.add.checkordersubmit/1.0.0': (params) => begin(params),
});
