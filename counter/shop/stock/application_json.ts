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

const worthOf = (lines: readonly ApplicationLine[], price: 'cost' | 'price') =>
  lines.reduce((sum, { skuId, quantity }) => sum + (goods.get(skuId)[price] * quantity) / 1000, 0);

const deliveryText = (fen: number) => (priceRights[2].value ? priceText(fen) : '***');

/** Once it is finished, all has come. */
const deliveredOf = ({ status, lines }: Application) => (status === APPLICATION_STATUS.finished ? lines : []);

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
  totalWithTaxAmountStr: deliveryText(worthOf(order.lines, 'cost')),
  totalApplyNumStr: amountText(totalOf(order.lines)),
});

/** A line, in snake_case. */
export function applicationLine(order: Application, { skuId, quantity, orderUnit, remark }: ApplicationLine) {
  const good = goods.get(skuId);
  const holds = holdsOf(good, orderUnit);
  const ordered = amountText((quantity * 1000) / holds);
  const sku = skuJson(good);
  const delivered = deliveredOf(order).length > 0 ? quantity : 0;
  const [price, unitPrice] = [good.cost, (good.cost * holds) / 1000].map(deliveryText);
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
    allocatedAmountStr: deliveryText((good.cost * delivered) / 1000),
    withTaxDeliveryPriceStr: price,
    withTaxCheckedDeliveryPriceStr: price,
    withTaxRealDeliveryPriceStr: unitPrice,
    withTaxRealCheckedDeliveryPriceStr: unitPrice,
    applyAmountStr: deliveryText((good.cost * quantity) / 1000),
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
  const worth = deliveryText(worthOf(order.lines, 'cost'));
  const template = applicationTemplates.rows.find(({ no }) => no === order.templateNo);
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
      totalAllocatedAmountStr: deliveryText(worthOf(deliveredOf(order), 'cost')),
      withTaxTotalPriceStr: worth,
      customFieldMap: { totalSalePriceStr: priceText(worthOf(order.lines, 'price')) },
    }),
    business_order_items: params.show_item
      ? pageOf(order.lines, params, (line) => applicationLine(order, line)).items
      : [],
  };
}
