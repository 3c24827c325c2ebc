/*
 * Turns applications for goods into the JSON of lists, details and single lines. Quantities are in
 * thousandths and prices in fen for a whole unit, so each product of the two is divided by 1000.
 * The list row and the detail share one header, but the row stays in camelCase for its caller to
 * convert, while lines and details are converted here. Delivery prices and amounts go through
 * deliveryText, which hides them without the right to see them.
 */
import { MapExt } from '@/common_plugin/utils/map_ext';
import { CENTRAL_WAREHOUSE, warehouses } from '../organisation/warehouses';
import { type Params, pageOf } from '../shop';
import { signedIn } from '../staff/staff';
import { applicationTemplates } from './application_templates';
import { APPLICATION_STATUS, type Application, type ApplicationLine } from './applications';
import { goods } from './goods';
import { skuJson } from './goods_json';
import { holdsOf, totalOf } from './order_lines';
import { priceRights } from './settings';
import { settlementWay } from './supplier';
import { amountText, priceText } from './texts';

/**
 * A quantity of 2000 at a price of 250 is worth 2000 * 250 / 1000 = 500 fen. Prices are looked up
 * at the time of the call, not kept with the line.
 */
const worthOf = (lines: readonly ApplicationLine[], price: 'deliveryPrice' | 'price') =>
  lines.reduce((sum, { skuId, quantity }) => sum + (goods.get(skuId)[price] * quantity) / 1000, 0);

/**
 * The field stays a text when hidden, so the client gets the same type either way. Sale prices
 * don't pass through here.
 */
const deliveryText = (fen: number) => (priceRights[2].value ? priceText(fen) : '***');

/** Once an application is finished, all has come but one of each. */
const deliveredIn = ({ status }: Application, { quantity }: Pick<ApplicationLine, 'quantity'>) =>
  status === APPLICATION_STATUS.finished ? quantity - 1000 : 0;

/**
 * Copies of the lines with what was delivered as their quantity, so that totalOf and worthOf can
 * work on them as on ordered lines. In a finished application a line of 5000 becomes 4000; in
 * others it becomes 0.
 */
const deliveredOf = (order: Application) =>
  order.lines.map((line) => ({ ...line, quantity: deliveredIn(order, line) }));

/** What the review takes off the price of each. */
const REBATE = 2;

/**
 * itemsNum counts lines, not pieces; the pieces are summed apart by the functions that use this
 * header.
 */
const headerJson = (order: Application) => ({
  bizBillNo: order.billNo,
  status: order.status,
  paymentStatus: order.paymentStatus,
  createdAt: order.createdAt,
  estimatedArrivalTime: order.arrival,
  itemsNum: order.lines.length,
  operatorName: signedIn().name,
  settlementWay: settlementWay.value,
  priceType: order.priceType,
  toLpnId: CENTRAL_WAREHOUSE,
  toLpnName: warehouses.get(CENTRAL_WAREHOUSE).name,
});

/** In a list, in camelCase. */
export const applicationRow = (order: Application) => ({
  ...headerJson(order),
  totalWithTaxAmountStr: deliveryText(worthOf(order.lines, 'deliveryPrice')),
  totalApplyNumStr: amountText(totalOf(order.lines)),
});

/** A line, in snake_case. */
export function applicationLine(order: Application, { skuId, quantity, orderUnit, remark }: ApplicationLine) {
  const good = goods.get(skuId);
  const holds = holdsOf(good, orderUnit);
  // What a unit holds is in thousandths, too. For 24000 ordered in boxes that hold 12000, this is
  // 24000 * 1000 / 12000 = 2000, which stands for 2 boxes.
  const ordered = amountText((quantity * 1000) / holds);
  const sku = skuJson(good);
  const delivered = deliveredIn(order, { quantity });
  // The rebate is taken off before scaling to the order unit, so it grows with it: at 500 a piece,
  // a box of 12000 costs 6000, and 498 * 12 = 5976 once checked.
  const [price, checkedPrice] = [good.deliveryPrice, good.deliveryPrice - REBATE];
  // The goods' own fields come first, so a field of the line wins where both have the same name.
  return MapExt.camelToSnakeCase({
    ...sku,
    productName: sku.name,
    isCanUse: !good.isDeleted,
    orderUnit: orderUnit ?? good.unit,
    unitTransformTimes: holds,
    applyNumStr: amountText(quantity),
    orderUnitApplyNumStr: ordered,
    goodsApplyNumStr: ordered,
    goodApplyUnit: orderUnit ?? good.unit,
    allocatedNumStr: amountText(delivered),
    waitAllocateNumStr: amountText(quantity - delivered),
    allocatedAmountStr: deliveryText((good.deliveryPrice * delivered) / 1000),
    withTaxDeliveryPriceStr: deliveryText(price),
    withTaxCheckedDeliveryPriceStr: deliveryText(checkedPrice),
    withTaxRealDeliveryPriceStr: deliveryText((price * holds) / 1000),
    withTaxRealCheckedDeliveryPriceStr: deliveryText((checkedPrice * holds) / 1000),
    applyAmountStr: deliveryText((good.deliveryPrice * quantity) / 1000),
    skuRemark: remark ?? null,
    customFieldMap: {
      salePriceStr: priceText(good.price),
      orderUnitSalePriceStr: priceText((good.price * holds) / 1000),
      salePriceAmountStr: priceText((good.price * quantity) / 1000),
    },
  });
}

/** The whole, in snake_case, with one page of its lines where they are asked for. */
export function applicationJson(order: Application, params: Params) {
  // Worked out once for the two fields that show it, from all lines and not just the page.
  const worth = deliveryText(worthOf(order.lines, 'deliveryPrice'));
  // Nothing is found for an application without a known template, and its name is then null.
  const template = applicationTemplates.rows.find(({ no }) => no === order.templateNo);
  // The lines stay outside the conversion because applicationLine has converted them already.
  // Unless they are asked for, the list is empty and not absent.
  return {
    ...MapExt.camelToSnakeCase({
      ...headerJson(order),
      businessTime: order.businessTime,
      remark: order.remark,
      refusedReason: order.refusedReason ?? null,
      templateNo: order.templateNo,
      templateName: template?.name ?? null,
      itemsCountStr: amountText(totalOf(order.lines)),
      totalAllocatedNumStr: amountText(totalOf(deliveredOf(order))),
      totalApplyAmountStr: worth,
      totalAllocatedAmountStr: deliveryText(worthOf(deliveredOf(order), 'deliveryPrice')),
      withTaxTotalPriceStr: worth,
      customFieldMap: { totalSalePriceStr: priceText(worthOf(order.lines, 'price')) },
    }),
    business_order_items: params.show_item
      ? pageOf(order.lines, params, (line) => applicationLine(order, line)).items
      : [],
  };
}
