/*
 * Turns stored transfers into the JSON that the app reads: a row for lists, a header for one
 * transfer and an item for each of its lines. `transferHeader` extends `transferRow`, which stays
 * in camelCase until its caller converts the whole. What was sent and received isn't kept on the
 * transfer but read from its finished stock orders through `sentOf` and `receivedOf`. Quantities
 * are thousandths and prices fen until `amountText`, `priceText` or `exactText` writes them as
 * text.
 */
import { MapExt } from '@/common_plugin/utils/map_ext';
import { warehouseName } from '../organisation/warehouses';
import { signedIn } from '../staff/staff';
import { PRICE_TYPE, type Transfer, type TransferLine } from './first_transfers';
import { type Good, goods, unitsOf } from './goods';
import { skuJson } from './goods_json';
import { holdsOf, totalOf } from './order_lines';
import { priceRights } from './settings';
import type { StockOrder } from './stock_orders';
import { amountText, priceText } from './texts';
import { receivedOf, sentOf } from './transfers';

/** A JSON text, as the server keeps it. */
function extInfoOf(transfer: Transfer) {
  const [sent, received] = [sentOf(transfer), receivedOf(transfer)];
  // Spreading undefined adds nothing, so the totals of what went out and came in are absent, not
  // 0, until there is such an order.
  return JSON.stringify({
    itemsNum: transfer.lines.length,
    itemsCount: totalOf(transfer.lines),
    ...(sent && { totalActualOutAmount: totalOf(sent.lines) }),
    ...(received && { totalActualInAmount: totalOf(received.lines) }),
    allotCheckSwitch: transfer.review !== 'none',
    allotGroupCheckSwitch: transfer.review === 'byCenter',
  });
}

/** A transfer in a list, in camelCase. */
export const transferRow = (transfer: Transfer) => ({
  bizBillNo: transfer.billNo,
  status: transfer.status,
  createdAt: transfer.createdAt,
  operatorName: signedIn().name,
  fromLpnId: transfer.fromId,
  fromLpnName: warehouseName(transfer.fromId),
  toLpnId: transfer.toId,
  toLpnName: warehouseName(transfer.toId),
  estimatedArrivalTime: transfer.arrival ?? null,
  refusedReason: transfer.refusedReason ?? null,
  extInfo: extInfoOf(transfer),
});

/**
 * At the sale price of the goods, not the price of the transfer: 2500 thousandths at 990 fen are
 * 2475 fen. Not rounded here, so that sums are rounded only once, as text.
 */
const worthOf = ({ skuId, quantity }: TransferLine) => (goods.get(skuId).price * quantity) / 1000;

/** The header of a transfer, in snake_case. */
export function transferHeader(transfer: Transfer) {
  const [sent, received] = [sentOf(transfer), receivedOf(transfer)];
  // The conversion comes last because `transferRow` still has camelCase keys.
  return MapExt.camelToSnakeCase({
    ...transferRow(transfer),
    outBizBillNo: sent?.billNo ?? null,
    inBizBillNo: received?.billNo ?? null,
    sendingGoodsTime: sent?.createdAt ?? null,
    receivingGoodsTime: received?.createdAt ?? null,
    logisticsType: transfer.parcel?.type ?? 0,
    logisticsCompanyId: transfer.parcel?.companyId ?? null,
    logisticsCompanyName: transfer.parcel?.companyName ?? null,
    logisticsOrderNo: transfer.parcel?.number ?? null,
    businessType: transfer.type,
    priceType: transfer.priceType,
    remark: transfer.remark ?? null,
    itemsCountStr: amountText(totalOf(transfer.lines)),
    customFieldMap: {
      totalSalePriceStr: priceText(transfer.lines.reduce((sum, line) => sum + worthOf(line), 0)),
    },
  });
}

/** Six decimals: what one 瓶 of a 箱 costs can be long. */
const exactText = (fen: number) => String(Math.round(fen * 1e4) / 1e6);

function pricesOf({ lines: _, priceType }: Transfer, line: TransferLine, good: Good) {
  // Thousandths of the stock unit in one order unit: 24000 for a 箱 of 24.
  const holds = holdsOf(good, line.orderUnit);
  // The line's own price counts only for the price type `own`; with any other type, or without a
  // price on the line, the delivery price of the goods is shown.
  const one = priceType === PRICE_TYPE.own ? (line.price ?? good.deliveryPrice) : good.deliveryPrice;
  const asked = line.askedPrice ?? one;
  // The mask can come back from the app unharmed: `costOf` reads "***" as no price, and the line
  // keeps its old one.
  const shown = (text: string) => (priceRights[2].value ? text : '***');
  // For 125.5 fen and a unit that holds 24000, the first text is "1.255" and the second, for the
  // whole unit, is "30.12".
  return {
    withTaxDeliveryPriceStr: shown(exactText(one)),
    withTaxRealDeliveryPriceStr: shown(priceText((one * holds) / 1000)),
    originWithTaxDeliveryPriceStr: shown(exactText(asked)),
    originWithTaxRealDeliveryPriceStr: shown(priceText((asked * holds) / 1000)),
    goodApplyUnits: unitsOf(good).map((one) => ({
      measureType: 0,
      isPrimary: one.holds === 1000,
      name: one.name,
      conversionRate: one.holds,
      // In millionths of a yuan, unlike elsewhere.
      withTaxDeliveryPrice: Math.round(good.deliveryPrice * one.holds * 10),
      withTaxDeliveryPriceStr: priceText((good.deliveryPrice * one.holds) / 1000),
    })),
  };
}

/** What has moved of a line. Of two lines of a SKU the first one gets its part first, and the last one the rest. */
function movedIn({ lines }: Transfer, order: StockOrder | undefined, line: TransferLine) {
  // Without an order this is 0, and so is the part of each line.
  const moved = totalOf((order?.lines ?? []).filter(({ skuId }) => String(skuId) === String(line.skuId)));
  const same = lines.filter(({ skuId }) => skuId === line.skuId);
  // Found by identity, so `line` has to be the very object in `transfer.lines`; a copy would give
  // -1.
  const place = same.indexOf(line);
  // With lines of 3000 and 2000 and 4000 moved, the first gets 3000 and the second 1000. The floor
  // of 0 is for lines whose predecessors have used up everything.
  const rest = Math.max(0, moved - totalOf(same.slice(0, place)));
  // The last line isn't capped, so the parts add up to what moved: with 6000 moved, those two
  // lines get 3000 each. A SKU with one line gets it all.
  return place === same.length - 1 ? rest : Math.min(rest, line.quantity);
}

/** A line of a transfer, in snake_case. */
export function transferItem(transfer: Transfer) {
  // Looked up once for all lines that the returned function is called with.
  const [sent, received] = [sentOf(transfer), receivedOf(transfer)];
  return (line: TransferLine) => {
    const good = goods.get(line.skuId);
    const sku = skuJson(good, transfer.fromId);
    const holds = holdsOf(good, line.orderUnit);
    // Order matters: keys further down replace those of the same name from `sku`.
    return MapExt.camelToSnakeCase({
      ...sku,
      ...pricesOf(transfer, line, good),
      productName: sku.name,
      applyNum: line.quantity,
      actualOutNum: movedIn(transfer, sent, line),
      actualInNum: movedIn(transfer, received, line),
      orderUnit: line.orderUnit ?? good.unit,
      transformTimes: holds,
      unitTransformTimes: holds,
      customFieldMap: {
        salePriceStr: priceText(good.price),
        orderUnitSalePriceStr: priceText((good.price * holds) / 1000),
        salePriceAmountStr: priceText(worthOf(line)),
      },
    });
  };
}
