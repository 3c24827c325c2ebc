import { MapExt } from '@/common_plugin/utils/map_ext';
import { currentStore, stores } from '../organisation/stores';
import { moment, type Params, pageOf, records, refuse, serverApis } from '../shop';
import { BUSINESS } from './business';
import { goods } from './goods';
import { skuJson } from './goods_json';
import { costText } from './settings';
import { ORDER_STATUS, type StockOrder, type StockOrderLine, stockOrders } from './stock_orders';

/** Goods that another part of the business sends to this store: a purchase, or what a customer brings back. */
interface NotifyOrder {
  id: number;
  billNo: string;
  business: number;
  fromId: number;
  warehouseId: number;
  createdAt: number;
  lines: StockOrderLine[];
}

const notifyOrders = records<NotifyOrder>('notify_orders', () => {
  const plain = goods.rows.filter(({ kept }) => kept === 'plain');
  const order = (id: number, billNo: string, business: number, count: number, from = goods.rows) => ({
    id,
    billNo,
    business,
    fromId: stores.rows[1]?.id ?? 0,
    warehouseId: stores.rows[0]?.id ?? 0,
    createdAt: moment(-1, '16:00'),
    lines: from.slice(0, count).map((good) => ({ skuId: good.id, quantity: 6000 })),
  });
  return [
    order(1, 'CG0001', BUSINESS.purchaseIn, 3),
    order(2, 'CG0002', BUSINESS.purchaseIn, 12),
    order(3, 'TH0001', BUSINESS.returnIn, 1),
    order(4, 'CG0003', BUSINESS.purchaseIn, 120, plain),
  ];
});

const notifyOrderOf = (billNo: string) =>
  notifyOrders.rows.find((order) => order.billNo === billNo) ?? refuse(404, `没有找到单据 ${billNo}`);

/** The receipt of an announced order that somebody has begun. */
const draftOf = (billNo: string) =>
  stockOrders.rows.find((order) => order.sourceOrderNo === billNo && order.status === ORDER_STATUS.draft);

const draftJson = (draft: StockOrder) => ({
  id: draft.id,
  biz_bill_no: draft.billNo,
  show_order_no: draft.billNo,
  source_order_no: draft.sourceOrderNo,
  order_biz_type: draft.business,
  status: draft.status,
  lpn_id: draft.warehouseId,
  business_time: draft.createdAt,
  created_at: draft.createdAt,
  updated_at: draft.createdAt,
  remark: draft.remark ?? null,
  attachment_photos: draft.photos ?? [],
});

function search(params: Params) {
  const { name_or_no: word = '' } = params;
  const found = notifyOrders.rows.filter(
    ({ business, billNo }) => business === BUSINESS.purchaseIn && billNo.includes(word),
  );
  return pageOf(found, params, (order) => {
    const draft = draftOf(order.billNo);
    return {
      biz_bill_no: order.billNo,
      source_order_no: order.billNo,
      warehouse_id: order.warehouseId,
      warehouse_name: currentStore().name,
      created_at: order.createdAt,
      items_num: order.lines.length,
      status: 1,
      from_lpn_info: { from_lpn_id: order.fromId, from_lpn_name: stores.get(order.fromId).name },
      draft_order_dto: draft ? draftJson(draft) : null,
    };
  });
}

const lines = (params: Params) =>
  pageOf(notifyOrderOf(params.biz_bill_no).lines, params, ({ skuId, quantity }) => {
    const good = goods.get(skuId);
    return MapExt.camelToSnakeCase({
      ...skuJson(good),
      productName: skuJson(good).name,
      estimateNum: quantity,
      withTaxCostStr: costText(good.cost),
      orderUnitWithTaxCostStr: costText((good.cost * (good.orderUnits[0]?.holds ?? 1000)) / 1000),
    });
  });

export default serverApis({
  'korvex.retail.stock.order.notify.search/1.0.0': search,
  'korvex.retail.stock.order.notify.queryitems/1.0.0': lines,

  'korvex.retail.stock.order.notify.operate.check/1.0.0': ({ biz_bill_no }) => {
    const draft = draftOf(notifyOrderOf(biz_bill_no).billNo);
    return draft ? [draftJson(draft)] : [];
  },
});
