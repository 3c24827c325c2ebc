/*
 * Draws sample order rows for the gallery, one for each of three ways of delivery. Fixed
 * fulfilment data is wrapped into a full row model by `item`, and `Rows` draws the results at a
 * given width. Which rows are marked is kept in `Rows`, so ticking works without a server or a
 * page store. Events of a row end in a toast that shows the event's name.
 */
import { useState } from 'preact/compat';
import { KQToast } from '@/qelkitplugins_ui';
import type { GalleryEntry } from '../../../../../../gallery/gallery_entry';
import { DistType } from '../../model/list/order_codes';
import { OrderRow, type OrderRowLook } from './item/order_row';
import type {
  KQTradeListOrderListItemFulfillViewModel,
  KQTradeListOrderListItemViewModel,
} from './order_row_view_model';

/**
 * Spread first into the samples below, so that a later field can replace one of these, as
 * `isReminder: true` does for 同城配送.
 */
const buyer = { isReminder: false, fulfillNo: 'F2605060001', receiverName: '陈*' };

/**
 * The keys serve as the React keys and as the names in `marked`, so they must differ and '自提' must
 * stay for the first mark to show. 同城配送 fills the most fields: its three deliveries cover a blue
 * state with two buttons, a green one with none and a red one with one.
 */
const byWay: Record<string, KQTradeListOrderListItemFulfillViewModel> = {
  同城配送: {
    ...buyer,
    distType: DistType.localDelivery,
    distTypeDesc: '同城配送',
    expectTimeDesc: '今天 14:30-15:00',
    isReminder: true,
    timeoutDesc: '即将超时',
    address: '西湖区文三路 138 号东方通信大厦 12 楼 1203 室前台',
    deliveryDistance: '2.4km',
    deliveries: [
      {
        stateColor: 'blue',
        stateDesc: '正在呼叫骑手',
        callDurationDesc: '已呼叫时长：3分20秒',
        operations: [
          { text: '重新呼叫', event: 'delivery_recall' },
          { text: '取消呼叫', event: 'delivery_call_cancel' },
        ],
      },
      { stateColor: 'green', stateDesc: '已送达' },
      {
        stateColor: 'red',
        stateDesc: '骑手已取消',
        operations: [{ text: '重新呼叫', event: 'delivery_recall' }],
      },
    ],
  },
  自提: { ...buyer, distType: DistType.selfFetch, distTypeDesc: '自提', pickUpCode: 'A023' },
  快递: {
    ...buyer,
    distType: DistType.express,
    warehouseName: '青禾生活·中央仓',
    deliveries: [
      {
        stateColor: 'package',
        stateDesc: '包裹三天没有新的物流信息',
        operations: [{ text: '查看物流详情', event: 'view_delivery' }],
      },
    ],
  },
};

/**
 * Header, goods and payments are the same for the samples, except that the order number ends in
 * the `distType` and a self-fetch order counts as printed twice. The sums agree: 2 × 16.80 + 1.00
 * = 34.60, and 2 cups and 1 pair make the 3 goods. The amount is cut into '￥', '34' and '.60' so
 * that the middle can be larger.
 */
const item = (fulfill: KQTradeListOrderListItemFulfillViewModel): KQTradeListOrderListItemViewModel => ({
  header: {
    saleWayDesc: '小程序',
    createTime: '2026-05-06 14:02:11',
    orderNo: `E20260506000000${fulfill.distType}`,
    statusDesc: '待发货',
    isModifyLogistics: true,
    printTimes: fulfill.distType === DistType.selfFetch ? 2 : 0,
  },
  fulfill,
  goods: [
    {
      imgUrl: null,
      name: '鲜榨橙汁 300ml 冷藏，当天榨取，请在两小时内饮用，不含任何添加剂',
      skuDesc: '少冰 大杯',
      buyerMemoDesc: '不要吸管',
      priceDesc: '￥16.80',
      numDesc: '2 杯',
      refundStateDesc: null,
      deliveryStatusDesc: '待发货',
    },
    {
      imgUrl: null,
      name: '棉袜 白色',
      skuDesc: null,
      priceDesc: '200 积分 + 1.00 元',
      numDesc: '1 双',
      refundStateDesc: '退款成功',
    },
  ],
  payments: [
    { text: '共3件商品，实收：', fontSize: 14, isBold: false },
    { text: '￥', fontSize: 14, isBold: true },
    { text: '34', fontSize: 20, isBold: true },
    { text: '.60', fontSize: 14, isBold: true },
  ],
  encryptStr: 'PRIV-1',
});

function Rows({ width, ...look }: OrderRowLook & { width: number }) {
  // Starts with one marked row, so that both looks are visible before any tap.
  const [marked, mark] = useState<readonly string[]>(['自提']);
  // Gives a new array, since state that is changed in place would not draw anew. With ['自提']
  // marked, a tap on 快递 gives ['自提', '快递'] and a second one gives ['自提'] again. Outside
  // multi-select the tap replaces the list instead, so a marked row stays marked when tapped.
  const toggle = (way: string) =>
    marked.includes(way) ? marked.filter((one) => one !== way) : [...marked, way];
  return (
    <div style={{ width, background: 'var(--kq-fill)' }}>
      {Object.entries(byWay).map(([way, fulfill]) => (
        <OrderRow
          key={way}
          {...look}
          item={item(fulfill)}
          isMarked={marked.includes(way)}
          onTap={() => mark(look.isMultiSelectMode ? toggle(way) : [way])}
          onReceiveItemEvent={(event) => KQToast.show(null, event)}
          onShowPrivacyInfo={() => KQToast.show(null, '查看地址')}
        />
      ))}
    </div>
  );
}

export default {
  title: 'Order rows',
  states: {
    'to be sent, each in its way': () => <Rows width={450} withBgStyle />,
    'ticked for their pick tickets': () => <Rows width={450} withBgStyle isMultiSelectMode />,
    'as on a phone': () => <Rows width={360} isPad={false} />,
  },
} satisfies GalleryEntry;
