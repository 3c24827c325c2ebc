/*
 * Lays out the report of a day as titled groups of figures, with a placeholder for the time of
 * loading. `generateDayReport` makes the rows; the response itself is used only for the coupons,
 * whose details open in a popover from their group.
 */
import type { DailyReportResponseModel } from '@/staff_common_plugin/feature/handover/model/daily_report_response_model';
import { HandoverGroupItem } from '../../../common/widget/handover_group_item';
import { PlaceHolderCard, PlaceHolderReport } from '../../../common/widget/place_holder_staff';
import { showVerifyDetailPopView } from '../../../common/widget/verify_detail_pop_view';
import { generateDayReport } from './day_report';

/**
 * Shared by the groups, and its column count by the placeholder cards too, so that the grid keeps
 * its width when the figures arrive.
 */
const group = { pageType: 'dailyCount', columns: 4 } as const;

interface Props {
  response: DailyReportResponseModel;
  isWangShop: number;
}

export function DayReportGroups({ response, isWangShop }: Props) {
  const report = generateDayReport(response, isWangShop);
  const coupons = response.dailyReportPlatformCouponDTO;
  const channels = coupons?.platformCouponVerifyDetailList ?? [];
  // Four groups are always rendered, even if their items are null. The coupon group needs its
  // section and a verify count that isn't null; a count of 0 still shows it. The channel group
  // goes only when its items are null, as an empty list is truthy.
  return (
    <>
      <HandoverGroupItem {...group} title="营业概况" items={report.orderItems} />
      <HandoverGroupItem {...group} title="营收概况" items={report.revenueItems} />
      {coupons && coupons.couponVerifyCount !== null && (
        <HandoverGroupItem
          {...group}
          title="平台券核销概况"
          items={report.couponItems}
          onDetailTap={(anchor) => void showVerifyDetailPopView(anchor, channels)}
        />
      )}
      <HandoverGroupItem {...group} title="收款概况" items={report.summaryItems} />
      {report.onlineSummaryItems && (
        <HandoverGroupItem {...group} title="渠道概况" items={report.onlineSummaryItems} />
      )}
      <HandoverGroupItem {...group} title="会员概况" items={report.memberItems} />
    </>
  );
}

/** Holds the place of the groups while they load. */
export const PlaceHolderDaily = () => (
  <PlaceHolderReport>
    <PlaceHolderCard columns={group.columns} itemCount={8} item="value" />
    <PlaceHolderCard columns={group.columns} itemCount={5} item="value" />
    <PlaceHolderCard columns={group.columns} itemCount={5} item="value" />
  </PlaceHolderReport>
);
