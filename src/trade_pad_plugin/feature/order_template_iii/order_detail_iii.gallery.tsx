/*
 * Shows the order page in the gallery with an order written out below, once for a viewer who may
 * see the buyer and once for one who may not. The order is built as JSON and goes through
 * OrderDetail.fromJson, so the parsing of rows is exercised along with their views. Taps end in
 * the dispatch of Detail, which shows them as toasts instead of acting on an order.
 */
import { Loaded } from '@/common_plugin/load';
import { KQToast } from '@/qelkitplugins_ui';
import { paramsOf } from '@/trade_common_plugin/common/utils/order_event';
import { OrderDetail } from '@/trade_common_plugin/feature/order/model/detail/order_detail';
import { OrderDetailAction } from '@/trade_common_plugin/feature/order/widget/detail_iii/order_detail_action';
import { OrderDetailState } from '@/trade_common_plugin/feature/order/widget/detail_iii/order_detail_state';
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { OrderDetailIIIComponent } from './order_detail_iii_component';
import { showRelations } from './widget/change_relation_modal_widget';

/**
 * The sums agree with the rows that open this popover: 139.90 - 3.00 + 5.00 = 141.90.
 */
const popover_data = {
  title: '金额明细',
  detail_list: [
    { title: '商品总价', content: '￥139.90', sub_detail_list: [{ title: '会员折扣', content: '-￥3.00' }] },
    { title: '运费', content: '￥5.00' },
  ],
  result: { title: '实收金额', content: '￥141.90' },
};

/**
 * The extra fields are spread last, so they win over type, title and content.
 */
const normal = (title: string, content: string, more: object = {}) => ({
  type: 'normalInfo',
  title,
  content,
  ...more,
});

/**
 * Has no title, only a sub_type by which it can be told apart.
 */
const eye = {
  event: 'operation?code=show_privacy_info',
  attributes: { align: 'left', sub_type: 'show_privacy_info' },
};

/**
 * Covers the edge cases of rows: buttons with no event or no title, a note long enough to wrap,
 * and boxes with and without an event.
 */
const people = [
  normal('买家', '陈* 138****8000', { event: 'operation?code=buyer_detail', event_desc: '金卡会员' }),
  normal('收货地址', '西湖区****', { buttons: [eye, { title: '变更记录', event: 'operation?code=x' }] }),
  normal('关系人', '妈妈', {
    buttons: [
      { title: '标记', event: 'operation?code=birthday_relation&selected=[611]' },
      { title: '不可点' },
      { event: 'operation?code=x' },
    ],
  }),
  normal(
    '备注',
    '门口有狗，请放在楼下的柜子里，到了以后不要按门铃，发短信就行，孩子在睡觉，谢谢。'.repeat(3),
    {
      operation: { code: 'click_copy', text: '备注已复制' },
    },
  ),
  { type: 'blockInfo', content: '换货记录', desc: '共 2 次换货', event: 'operation?code=exchange_record' },
  { type: 'blockInfo', content: '自提点', desc: '青禾生活·湖滨店' },
];

/**
 * The two payments, 100.00 and 41.90, add up to the 141.90 received. Rows with popover_data stand
 * beside rows without it, so both looks of an amount can be compared.
 */
const amounts = [
  { type: 'textInfo', title: '金额' },
  { type: 'orderPriceInfo', title: '商品总价', content: '￥139.90' },
  {
    type: 'orderPriceInfo',
    title: '实收金额',
    content: '￥141.90',
    content_font_size: 'Big',
    need_highlight: true,
    popover_data,
  },
  { type: 'splitLine' },
  { type: 'orderPayInfo', title: '微信支付', content: '￥100.00', color: 'success' },
  { type: 'orderPayInfo', title: '储值卡', content: '￥41.90', extra_content: '￥45.00', popover_data },
];

/**
 * The titles differ while the content is the same in all three.
 */
const numbers = ['订单编号', '创建时间', '付款时间'].map((title) => ({
  title,
  content: 'E20260506000000001',
  operation: { code: 'click_copy' },
}));

/**
 * The keys are in snake case because fromJson reads them. One operation is disabled and carries
 * its reason, the other has an event, so both kinds of button appear at the foot.
 */
const detail = OrderDetail.fromJson({
  header: { title: '进行中', desc: '等待商家发货', star_num: 3, out_meal: 'A023' },
  body: { sections: [people, amounts, [{ type: 'orderInfo', order_infos: numbers }]] },
  operations: [
    { title: '取消订单', disable: true, attributes: { reason_desc: '进行中的订单不能取消' } },
    { title: '打印订单', event: 'operation?code=print_order' },
  ],
  more_operations: ['打印分单汇总小票', '打印分单拆分小票'].map((title) => ({ title, event: title })),
  encrypt_str: 'PRIV-1',
  order_no: 'E20260506000000001',
});

/**
 * Puts the value straight onto a new Loaded, so the page has its content at the first drawing.
 */
const loaded = <Value,>(value: Value) =>
  Object.assign(new Loaded<undefined, Value>(() => OrderDetailAction.reload(), false, undefined), { value });

/**
 * The ids run from 611 to 615. The first is the one in selected=[611] above, so 妈妈 opens as marked
 * already and the others can be chosen.
 */
const persons = ['妈妈', '爸爸', '爱人', '孩子', '外婆'].map((relationAppellation, index) => ({
  relationPersonId: 611 + index,
  relationAppellation,
}));

/**
 * The one flag sets both mayView and showsEye.
 */
function Detail({ mayView }: { mayView: boolean }) {
  const state = new OrderDetailState(
    { orderNo: 'E20260506000000001', retail_print_diagnostic_entrance: true },
    loaded(detail),
    loaded({ mayView, showsEye: mayView }),
  );
  // An action's payload is shown as JSON, or its type when it has no payload. Marking relations is
  // the exception: it opens the real popover, so that can be tried out too.
  const dispatch = async ({ type, payload }: { type: unknown; payload?: unknown }) => {
    if (type !== OrderDetailAction.manualMarkOrderRelation)
      return KQToast.show(null, JSON.stringify(payload ?? String(type)));
    const { row, event } = payload as { row: Element; event: string };
    // The event's "selected=[611]" gives the text "[611]" and from it the array; without that
    // param it is an empty array.
    const marked = JSON.parse(paramsOf(event).get('selected') ?? '[]');
    // Waits until the popover is closed, then shows its result: choosing only 爸爸 gives [612].
    KQToast.show(null, JSON.stringify(await showRelations(row, { persons, marked })));
  };
  return (
    <div style={{ width: 830, height: 900 }}>
      <OrderDetailIIIComponent state={state} dispatch={dispatch} slots={{} as never} rows={{} as never} />
    </div>
  );
}

export default {
  title: 'Order detail on cards',
  states: {
    'with all kinds of rows': () => <Detail mayView />,
    'for who may not see the buyer': () => <Detail mayView={false} />,
  },
} satisfies GalleryEntry;
