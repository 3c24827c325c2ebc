/*
 * Sample states of the report cards, built from fixed data. `report_cards.test.tsx` renders
 * `figures` and looks for its titles, names and amounts, so a change to that data can break the
 * test.
 */
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import type { DayReportChildItem } from './day_report_item';
import { HandoverCardItem, HandoverCardRows } from './handover_card_item';
import { HandoverGroupItem } from './handover_group_item';
import { PlaceHolderStaff } from './place_holder_staff';
import { showVerifyDetailPopView } from './verify_detail_pop_view';

const detail = (name: string, amount: number) => ({ iconUrl: '', name, amount, count: 3 });
/**
 * The two kinds add up to the 10,000 fen of 标记收款 below.
 */
const kinds = ['企业团购', '外卖平台代收'].map((name) => ({ name, amount: 5000 }));
/**
 * 12,300 + 10,000 + 0 fen gives the 223.00 of the first figure. The zero for 组合支付 fits its tip,
 * which says that such amounts are already counted under the single ways of payment.
 */
const details = [
  detail('现金', 12_300),
  { ...detail('标记收款', 10_000), payDetails: kinds },
  detail('组合支付', 0),
];

/**
 * Covers the variants of a cell: parts with counts; parts without counts under a very long amount;
 * no parts, with a count that falls back to 0; and a time with a tip.
 */
const items: DayReportChildItem[] = [
  { title: '销售金额（元）', value: '223.00', count: 6, showCount: true, itemName: '销售金额明细', details },
  { title: '实收金额（元）', value: '123456789012345.00', itemName: '实收金额明细', details },
  { title: '退款金额（元）', value: '0.00', showCount: true },
  { title: '首单时间', value: '2026-05-01 09:30:00', valueType: 2, tip: '当天第一笔订单的支付时间' },
];

/**
 * 20,000 of 120,000 fen is 16.67 percent, written as 1667 hundredths.
 */
const coupons = {
  couponVerifyCount: 12,
  couponAmount: 120_000,
  couponPayAmount: 100_000,
  couponPromotionAmount: 20_000,
  discountPercent: 1667,
};
/**
 * In the pop-up these nulls become blank cells, not zeros.
 */
const noCoupons = {
  couponVerifyCount: null,
  couponAmount: null,
  couponPayAmount: null,
  couponPromotionAmount: null,
  discountPercent: null,
};

const channels = [
  { channelName: '美团', ...coupons },
  { channelName: '抖音', ...coupons },
  { channelName: '银联优惠', ...noCoupons },
];

export default {
  title: 'Report cards',
  states: {
    figures: () => <HandoverGroupItem title="营收金额" pageType="handover" columns={4} items={items} />,
    'a link beside the title': () => (
      <HandoverGroupItem
        title="平台券核销概况"
        pageType="dailyCount"
        columns={4}
        items={[]}
        onDetailTap={(anchor) => void showVerifyDetailPopView(anchor, channels)}
      />
    ),
    row: () => (
      <HandoverCardRows>
        <HandoverCardItem
          leftContent="收款方式"
          middleContent="收款金额"
          rightContent="数量"
          look="heading"
        />
        <HandoverCardItem leftContent="现金" middleContent="¥123.00" rightContent="12" />
        <HandoverCardItem leftContent="收款金额小计" rightContent="¥123.00" look="total" />
      </HandoverCardRows>
    ),
    'while it loads': () => <PlaceHolderStaff columnItems={4} />,
  },
} satisfies GalleryEntry;
