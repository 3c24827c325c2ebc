import { MapExt } from '@/common_plugin/utils/map_ext';
import { CENTRAL_WAREHOUSE } from '../organisation/warehouses';
import { type Id, moment, type Params, pageOf, records, refuse, serverApis } from '../shop';
import { signedIn } from '../staff/staff';
import { goods } from './goods';
import { skuJson } from './goods_json';
import { holdsOf, totalOf } from './order_lines';
import { isBetween, isNamed } from './search_words';
import { amountText, priceText } from './texts';

/** How far an application is, as the server numbers it. */
const STATUS = { waiting: 1, closed: 5, saved: 11 };
const PAYMENT = { unpaid: 0, paying: 1 };

/** What this store has asked its supplier for. It moves no stock: what is delivered does. */
interface Application {
  id: number;
  billNo: string;
  status: number;
  paymentStatus: number;
  createdAt: number;
  remark: string | null;
  /** In thousandths of the stock unit. */
  lines: { skuId: Id; quantity: number; orderUnit: string | null }[];
}

export const applications = records<Application>('applications', () => {
  const [apples, water] = [0, 14].map((place) => goods.rows[place]?.id ?? 0) as [Id, Id];
  const application = (id: number, status: number, lines: Application['lines']): Application => ({
    id,
    billNo: `YH000${id}`,
    status,
    paymentStatus: PAYMENT.unpaid,
    remark: null,
    lines,
    createdAt: moment(-1, '09:00'),
  });
  return [
    application(1, STATUS.waiting, [
      { skuId: water, quantity: 48_000, orderUnit: '箱' },
      { skuId: apples, quantity: 5000, orderUnit: null },
    ]),
    application(2, STATUS.saved, [{ skuId: water, quantity: 24_000, orderUnit: '箱' }]),
  ];
});

const applicationOf = (billNo: string) =>
  applications.rows.find((one) => one.billNo === billNo) ?? refuse(404, `没有找到申请单 ${billNo}`);

const worthOf = (lines: Application['lines']) =>
  lines.reduce((sum, { skuId, quantity }) => sum + (goods.get(skuId).cost * quantity) / 1000, 0);

const headerJson = (order: Application) => ({
  bizBillNo: order.billNo,
  status: order.status,
  paymentStatus: order.paymentStatus,
  createdAt: order.createdAt,
  businessTime: order.createdAt,
  remark: order.remark,
  itemsNum: order.lines.length,
  operatorName: signedIn().name,
  settlementWay: 2,
  priceType: 2,
  toLpnId: CENTRAL_WAREHOUSE,
  toLpnName: '总部仓库',
});

function lineJson({ skuId, quantity, orderUnit }: Application['lines'][number]) {
  const good = goods.get(skuId);
  const holds = holdsOf(good, orderUnit);
  const ordered = amountText((quantity * 1000) / holds);
  const sku = skuJson(good);
  return MapExt.camelToSnakeCase({
    ...sku,
    productName: sku.name,
    isCanUse: true,
    orderUnit: orderUnit ?? good.unit,
    unitTransformTimes: holds,
    applyNumStr: amountText(quantity),
    orderUnitApplyNumStr: ordered,
    goodsApplyNumStr: ordered,
    goodApplyUnit: orderUnit ?? good.unit,
    allocatedNumStr: '0',
    waitAllocateNumStr: amountText(quantity),
    withTaxDeliveryPriceStr: priceText(good.cost),
    withTaxRealDeliveryPriceStr: priceText((good.cost * holds) / 1000),
    applyAmountStr: priceText((good.cost * quantity) / 1000),
  });
}

function detail(params: Params) {
  const order = applicationOf(params.biz_bill_no);
  return {
    ...MapExt.camelToSnakeCase({
      ...headerJson(order),
      itemsCountStr: amountText(totalOf(order.lines)),
      totalApplyAmountStr: priceText(worthOf(order.lines)),
      withTaxTotalPriceStr: priceText(worthOf(order.lines)),
      allotPriceType: 'transferPrice',
    }),
    business_order_items: params.show_item ? pageOf(order.lines, params, lineJson).items : [],
  };
}

function search(params: Params) {
  const found = applications.rows
    .filter(({ status }) => String(params.order_status ?? status) === String(status))
    .filter((order) => isBetween(order.createdAt, params) && isNamed(order, params.name_or_no ?? ''))
    .reverse();
  return MapExt.camelToSnakeCase(
    pageOf(found, params, (order) => ({
      ...headerJson(order),
      totalWithTaxAmountStr: priceText(worthOf(order.lines)),
      totalApplyNumStr: amountText(totalOf(order.lines)),
    })),
  );
}

export default serverApis({
  'korvex.retail.search.biz.goodsapply.api.searchgoodsapplyorder/1.1.1': search,
  'korvex.retail.stock.biz.goodsapply.api.page/1.0.0/detail': detail,

  'korvex.retail.stock.goodsapply.payment/1.0.0/create': ({ biz_bill_no }) => {
    const order = applicationOf(biz_bill_no);
    if (order.paymentStatus !== PAYMENT.unpaid) refuse(400, '该申请单已发起付款');
    order.paymentStatus = PAYMENT.paying;
    return true;
  },

  'korvex.retail.stock.biz.goodsapply.api/1.0.0/close': ({ biz_bill_no }) => {
    const order = applicationOf(biz_bill_no);
    if (order.status === STATUS.closed) refuse(400, '该申请单已作废，请刷新后重试');
    order.status = STATUS.closed;
    return true;
  },

  'korvex.retail.stock.config.delivery.contract.status/1.0.0/query': () => ({ status: 'SIGNED' }),
});
