/*
 * Answers the server calls about applications for goods: searching them, showing one with its
 * lines, paying and closing. Reading calls find the application, cut out a page and leave the
 * shape to the JSON helpers. Paying and closing change the kept application itself, so later reads
 * show the new state.
 */
import { MapExt } from '@/common_plugin/utils/map_ext';
import { type Params, pageOf, refuse, serverApis } from '../shop';
import { applicationJson, applicationLine, applicationRow } from './application_json';
import { APPLICATION_STATUS, applicationOf, applications, PAYMENT } from './applications';
import { goods } from './goods';
import { unitSettings } from './goods_json';
import { isBetween, isNamed } from './search_words';

const { inReview, inCentralReview, closed } = APPLICATION_STATUS;

/** Whoever looks for what is in review finds both kinds. */
const isOfStatus = (status: number, wanted: string | undefined) =>
  wanted === undefined || wanted === String(status === inCentralReview ? inReview : status);

function search(params: Params) {
  // The filters make a new array, so sorting leaves the kept rows alone. Newest come first, and
  // equal times fall back to the higher id, which keeps pages stable. A missing name is searched
  // as empty text.
  const found = applications.rows
    .filter(({ status }) => isOfStatus(status, params.order_status))
    .filter((order) => isBetween(order.createdAt, params) && isNamed(order, params.name_or_no ?? ''))
    .sort((one, other) => other.createdAt - one.createdAt || other.id - one.id);
  return MapExt.camelToSnakeCase(pageOf(found, params, applicationRow));
}

/** The lines for an editor. Of the units it names only those for ordering. */
function lines(params: Params) {
  const order = applicationOf(params.biz_bill_no);
  return pageOf(order.lines, params, (line) => ({
    itemVO: applicationLine(order, line),
    skuVO: { unitSettings: unitSettings(goods.get(line.skuId)).slice(1) },
  }));
}

export default serverApis({
  'korvex.retail.search.biz.goodsapply.api.searchgoodsapplyorder/1.1.1': search,

  'korvex.retail.stock.biz.goodsapply.api.page/1.0.0/detail': (params) =>
    applicationJson(applicationOf(params.biz_bill_no), params),

  'korvex.retail.stock.inter.biz.order.item.api/1.0.0/page': lines,

  'korvex.retail.stock.goodsapply.payment/1.0.0/create': ({ biz_bill_no }) => {
    const order = applicationOf(biz_bill_no);
    // Only an unpaid application can start a payment, so a repeated call is refused before
    // anything changes.
    if (order.paymentStatus !== PAYMENT.unpaid) refuse(400, '该申请单已发起付款');
    order.paymentStatus = PAYMENT.paying;
    return true;
  },

  'korvex.retail.stock.biz.goodsapply.api/1.0.0/close': ({ biz_bill_no }) => {
    const order = applicationOf(biz_bill_no);
    // A second closing gets an error instead of another success, which tells the client that its
    // view is out of date.
    if (order.status === closed) refuse(400, '该申请单已作废，请刷新后重试');
    order.status = closed;
    return true;
  },

  'korvex.retail.stock.config.delivery.contract.status/1.0.0/query': () => ({ status: 'SIGNED' }),
});
