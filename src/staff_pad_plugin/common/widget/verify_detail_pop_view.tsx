/*
 * Shows a table with one row per channel in a pop-up. Each column turns a raw field into text, and
 * `ReportTable` lays the rows out in the order given. The last row is shaded whatever it holds, so
 * the caller's order decides which one stands out.
 */
import { AmountUtils } from '@/common_plugin/utils/amount_utils';
import { KQNavigationBar, showModalPopup } from '@/qelkitplugins_ui';
import type { Anchor } from '@/toolkit/page_container';
import { type ReportColumn, ReportTable } from './report_table';

/** The coupons of one platform; amounts in fen. */
export interface VerifyDetailItem {
  channelName: string | null;
  couponVerifyCount: number | null;
  couponAmount: number | null;
  couponPayAmount: number | null;
  couponPromotionAmount: number | null;
  /** Hundredths of a percent. */
  discountPercent: number | null;
}

/**
 * A null leaves the cell blank, while a zero is shown as an amount.
 */
const yuan = (fen: number | null) => (fen === null ? '' : AmountUtils.toYuanByFen(fen));

/**
 * The titles double as keys in `ReportTable`, so they must differ.
 */
const columns: ReportColumn<VerifyDetailItem>[] = [
  { title: '渠道', width: 132, text: ({ channelName }) => channelName ?? '' },
  { title: '券核销数量', width: 104, text: ({ couponVerifyCount }) => String(couponVerifyCount ?? '') },
  { title: '券面额(元)', align: 'right', text: ({ couponAmount }) => yuan(couponAmount) },
  { title: '券支付金额(元)', align: 'right', text: ({ couponPayAmount }) => yuan(couponPayAmount) },
  {
    title: '券优惠金额(元)',
    align: 'right',
    text: ({ couponPromotionAmount }) => yuan(couponPromotionAmount),
  },
  {
    title: '折扣率',
    align: 'right',
    width: 112,
    // Null is caught first, since `yuan(null)` would leave a lone percent sign. Fen to yuan
    // divides by 100, which suits hundredths of a percent as well: 1667 becomes 16.67%.
    text: ({ discountPercent }) => (discountPercent === null ? '' : `${yuan(discountPercent)}%`),
  },
];

/** Shows the coupons of other platforms by channel. */
export const showVerifyDetailPopView = (anchor: Anchor, items: readonly VerifyDetailItem[]) =>
  showModalPopup(
    anchor,
    () => (
      <>
        <KQNavigationBar isBig={false} title="平台券核销明细" hasClose />
        <ReportTable columns={columns} rows={items} shadesLast />
      </>
    ),
    { width: 800, height: 'auto' },
  );
