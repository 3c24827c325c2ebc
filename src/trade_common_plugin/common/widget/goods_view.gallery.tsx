/*
 * Shows GoodsView in the gallery at two widths, and once without goods. A tap only shows its event
 * text in a toast, so no operation is carried out.
 */
import { KQToast } from '@/qelkitplugins_ui';
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { GoodsInfo } from '../../feature/order/model/body_row/goods_info';
import { GoodsView } from './goods_view';

/**
 * Goes through fromJson, hence the snake_case keys. The prices on the right cover each place: two
 * with to_column on top, then ￥16.80 with (￥18.80) behind it, then the amount and the state as the
 * rest.
 */
const juice = GoodsInfo.fromJson({
  title: '鲜榨橙汁 300ml',
  other_infos: [
    { title: '少冰 大杯 S800231', buttons: [{ title: '查看配方', event: 'operation?code=bom' }] },
    { tags: ['限时', '满赠'] },
  ],
  left_price_infos: [{ content: '会员价', color: 'highlighted' }],
  right_price_infos: [
    { content: '￥33.60', color: 'highlighted', to_column: true },
    { content: '-￥4.00', color: 'failed', to_column: true },
    { content: '￥16.80', price_type: 'unitPrice' },
    { content: '￥18.80', price_type: 'unitOriginPrice', need_underline: true },
    { content: 'x2杯' },
    { content: '待发货', color: 'warn' },
  ],
  operations: [{ title: '开始加工', event: 'operation?code=process_manufacture_begin' }],
});

const shown = (width: number, goods: GoodsInfo | null) => () => (
  <div style={{ width }}>
    <GoodsView goods={goods} onEvent={(event) => KQToast.show(null, event)} />
  </div>
);

export default {
  title: 'Goods of an order',
  states: {
    'with all that there is': shown(760, juice),
    'beside a list, on a small tablet': shown(520, juice),
    'without goods': shown(520, null),
  },
} satisfies GalleryEntry;
