/*
 * Shapes manufacturing orders for the app, either one in full or a page of short rows with counts
 * by status. Both start from headerJson; the full order adds its products and materials and is
 * turned into snake_case as a whole at the end, while the search result stays in camelCase. The
 * type of an order is not stored but told from whether it starts later than it was created. Prices
 * are in fen for one unit and quantities in thousandths, hence the divisions by 1000.
 */
import { MapExt } from '@/common_plugin/utils/map_ext';
import { stores } from '../organisation/stores';
import { type Id, type Params, pageOf } from '../shop';
import { signedIn } from '../staff/staff';
import { GROUP } from './boms';
import { goods } from './goods';
import { skuJson } from './goods_json';
import {
  MANUFACTURE_STATUS,
  type ManufacturedLine,
  type ManufactureOrder,
  manufactureOrders,
  statusOf,
} from './manufacture_orders';
import { among, isBetween, isNamed } from './search_words';
import { costText } from './settings';
import { amountText, priceText } from './texts';

function lineJson(skuId: Id, order: ManufactureOrder) {
  const sku = skuJson(goods.get(skuId), order.warehouseId);
  // The name goes out twice, under the SKU's own key and as productName.
  return { ...sku, productName: sku.name };
}

/**
 * Goes by the planned amount, made or not: 2500 planned at 1990 fen is 4975 fen.
 */
const retailOf = ({ skuId, planned }: ManufacturedLine) => (goods.get(skuId).price * planned) / 1000;

/**
 * Goes by what was made, not by the plan, so it is added only to finished lines; for the others,
 * spreading null or undefined adds no keys.
 */
const costJson = ({ skuId, made }: ManufacturedLine) => {
  const { cost } = goods.get(skuId);
  return { withTaxCostStr: costText(cost), withTaxAmountStr: costText((cost * made) / 1000) };
};

/**
 * Takes the order first and gives back a function for its lines, so that it can be passed to map.
 */
const productJson = (order: ManufactureOrder) => (line: ManufacturedLine) => ({
  ...lineJson(line.skuId, order),
  bomBizNo: line.bomNo,
  planInStock: line.planned,
  planInStockStr: amountText(line.planned),
  goodAmountStr: amountText(line.made),
  lossAmountStr: amountText(line.lost),
  produceDate: line.produceDate ?? null,
  status: statusOf(order, line),
  errorMsg: order.status === MANUFACTURE_STATUS.exception ? '加工任务中断，请重新加工' : null,
  finishTime: line.finishedAt ?? null,
  ...(line.finishedAt && costJson(line)),
  customFieldMap: {
    salePriceStr: priceText(goods.get(line.skuId).price),
    salePriceAmountStr: priceText(retailOf(line)),
  },
});

/**
 * The cost follows the amount actually given out, not the recipe's standard.
 */
const materialJson = (order: ManufactureOrder) => (line: ManufactureOrder['materials'][number]) => ({
  ...lineJson(line.skuId, order),
  standOutStock: line.standard,
  actualOutStock: line.actual,
  withTaxAmountStr: costText((goods.get(line.skuId).cost * line.actual) / 1000),
});

/**
 * Stores and staff are asked at this moment: the operator is whoever is signed in now, not a name
 * kept with the order.
 */
const headerJson = (order: ManufactureOrder) => ({
  bizBillNo: order.billNo,
  status: order.status,
  lpnId: order.warehouseId,
  createdAt: order.createdAt,
  businessTime: order.start,
  businessEndTime: order.end,
  warehouseName: stores.get(order.warehouseId).name,
  operatorName: signedIn().name,
});

/** An order with its lines, in snake_case. */
export const manufactureJson = (order: ManufactureOrder) =>
  MapExt.camelToSnakeCase({
    ...headerJson(order),
    orderType: order.start > order.createdAt ? 2 : 1,
    remark: order.remark ?? null,
    cancelReason: order.cancelReason ?? null,
    manufactureGroupId: order.groupId ?? null,
    manufactureGroupName: order.groupId ? GROUP.name : null,
    customFieldMap: {
      totalSalePriceStr: priceText(order.products.reduce((sum, line) => sum + retailOf(line), 0)),
    },
    products: order.products.map(productJson(order)),
    materials: order.materials.map(materialJson(order)),
  });

const rowJson = (order: ManufactureOrder) => {
  // Adds up all products whatever their units: 10,000 and 8000 make 18,000, shown as 18.
  const planned = order.products.reduce((sum, line) => sum + line.planned, 0);
  const total = { totalPlanInNum: planned, totalPlanInNumStr: amountText(planned) };
  return { ...headerJson(order), ...total, itemsNum: order.products.length, autoManufacture: false };
};

/** A page of orders, the latest first, with how many there are of each status. */
export function searchManufacture(params: Params) {
  // The times are renamed to the keys that isBetween reads. A missing word becomes an empty text.
  const { plan_start_time: start_time, plan_end_time: end_time, name_or_no: word = '' } = params;
  // Filtering has made a new array, so reversing it leaves the stored orders in place.
  const found = manufactureOrders.rows
    .filter(({ start }) => isBetween(start, { start_time, end_time }))
    .filter(({ billNo, products }) => isNamed({ billNo, lines: products }, word))
    .reverse();
  // Counts orders before the status filter, so that choosing one status does not turn the other
  // counts to zero.
  const countOf = (wanted: number) => found.filter(({ status }) => status === wanted).length;
  // Only the page itself is narrowed to the wanted statuses.
  const shown = found.filter(({ status }) => among(params.status, status));
  const { items, paginator } = pageOf(shown, params, rowJson);
  return {
    duringProcessNum: countOf(MANUFACTURE_STATUS.processing),
    exceptionNum: countOf(MANUFACTURE_STATUS.exception),
    cancelNum: countOf(MANUFACTURE_STATUS.canceled),
    finishNum: countOf(MANUFACTURE_STATUS.finished),
    waitingProcessNum: countOf(MANUFACTURE_STATUS.waiting),
    partFinishNum: countOf(MANUFACTURE_STATUS.partFinished),
    data: items,
    paginator,
  };
}
