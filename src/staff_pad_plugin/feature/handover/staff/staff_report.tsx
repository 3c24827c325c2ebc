/*
 * Draws the report of a loaded shift: the clerk with his times, then groups for sales, coupons,
 * cash and members. The figures come from `generateShiftReport`, while names and the coupon
 * details are read straight from the reply. The coupon group appears if the server sent its model,
 * and its details open in a popup.
 */
import type { StaffResponseModel } from '@/staff_common_plugin/feature/handover/model/staff_response_model';
import type { DayReportChildItem } from '../../../common/widget/day_report_item';
import { HandoverGroupItem } from '../../../common/widget/handover_group_item';
import { showVerifyDetailPopView } from '../../../common/widget/verify_detail_pop_view';
import { generateShiftReport } from './shift_report';
import style from './staff_report.module.css';

interface Props {
  response: StaffResponseModel;
  isRunning: boolean;
  /** How many figures stand side by side. */
  columns: number;
}

export function StaffReport({ response, isRunning, columns }: Props) {
  // Worked out at each render, so the present time of a running shift moves on when the view
  // renders again, not by itself.
  const report = generateShiftReport(response, isRunning);
  const { staffName, staffRole } = response.staffWorkDetailDTO;
  const coupons = response.receiptDetail.staffShiftPlatformCouponModel?.platformCouponVerifyDetailList ?? [];
  // One sign of use is enough: a named channel stays even with zeros, and a nameless one stays
  // with an amount of 5 and no count. Missing numbers become 0 or NaN, and neither is greater than
  // 0.
  const verified = coupons.filter(
    ({ channelName, couponVerifyCount, couponAmount }) =>
      channelName || Number(couponVerifyCount) > 0 || Number(couponAmount) > 0,
  );
  // `as const` keeps `pageType` the literal 'handover' instead of widening it to string.
  const group = { pageType: 'handover', columns } as const;
  return (
    <>
      <StaffInfo name={staffName} role={staffRole} items={report.staffInfoItems} />
      <HandoverGroupItem {...group} title="营收金额" items={report.salesItems} />
      {report.couponItems && (
        <HandoverGroupItem
          {...group}
          title="平台券核销概况"
          items={report.couponItems}
          onDetailTap={(anchor) => void showVerifyDetailPopView(anchor, verified)}
        />
      )}
      <HandoverGroupItem {...group} title="现金金额" items={report.cashItems} />
      <HandoverGroupItem {...group} title="会员概况" items={report.memberItems} />
    </>
  );
}

interface StaffInfoProps {
  name: string | null;
  role: string | null;
  items: readonly DayReportChildItem[];
}

/**
 * The titles serve as keys, so they must differ within `items`; those of `staffInfoItems` do, as
 * the present time and the end share one place.
 */
const StaffInfo = ({ name, role, items }: StaffInfoProps) => (
  <section className={style.staff} aria-label="班次">
    <div className={style.clerk}>
      <svg viewBox="0 0 40 40" width="40" height="40" aria-hidden="true">
        <circle cx="20" cy="20" r="20" fill="var(--kq-blue-pale)" />
        <path
          d="M20 9.5a5.5 5.5 0 1 1 0 11a5.5 5.5 0 1 1 0-11zM9.5 30.5a10.5 8 0 0 1 21 0z"
          fill="var(--kq-blue)"
        />
      </svg>
      <h2>{name}</h2>
      <p>{role}</p>
    </div>
    <ul className={style.times}>
      {items.map(({ title, value }) => (
        <li key={title}>
          {title}：{value}
        </li>
      ))}
    </ul>
  </section>
);
