/*
 * Turns the reply about one shift into titled texts, grouped as the page shows them.
 * `generateShiftReport` hands each part of the reply to its own builder; sales and coupons have
 * theirs in other modules. Nothing is stored, but a running shift reads the clock, so two calls
 * with the same reply can differ.
 */
import { AmountUtils } from '@/common_plugin/utils/amount_utils';
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import type {
  StaffResponseModel,
  StaffShiftWorkCashModel,
  StaffShiftWorkMemberModel,
  StaffWorkDetailDTOModel,
} from '@/staff_common_plugin/feature/handover/model/staff_response_model';
import { parseInteger } from '@/toolkit/model';
import { generateCouponItems } from '../../../common/widget/coupon_items';
import type { DayReportChildItem } from '../../../common/widget/day_report_item';
import { generateSalesItems } from './sales_items';

/** The figures of a shift as its page shows them. What the server left out is null. */
interface ShiftReport {
  staffInfoItems: DayReportChildItem[];
  salesItems: DayReportChildItem[];
  /**
   * Null makes `StaffReport` leave the whole group out.
   */
  couponItems: DayReportChildItem[] | null;
  cashItems: DayReportChildItem[];
  memberItems: DayReportChildItem[] | null;
}

/**
 * `isRunning` decides the second staff item alone: the present time, or the end of the shift. The
 * `&&` below passes a missing model on as null instead of building items of zeros.
 */
export function generateShiftReport(response: StaffResponseModel, isRunning: boolean): ShiftReport {
  const { staffWorkDetailDTO, receiptDetail } = response;
  const { staffShiftWorkMemberModel: members, staffShiftPlatformCouponModel: coupons } = receiptDetail;
  return {
    staffInfoItems: staffInfoItems(staffWorkDetailDTO, isRunning),
    salesItems: generateSalesItems(receiptDetail.staffShiftWorkSalesModel),
    couponItems: coupons && generateCouponItems(coupons),
    cashItems: cashItems(receiptDetail.staffShiftWorkCashModel),
    memberItems: members && memberItems(members),
  };
}

/**
 * Taken off its object, so it runs without `this`.
 */
const yuan = AmountUtils.toYuanByFen;
const time = (at: number | null) => DateFormatUtils.toTodayTime(at) ?? '-';

const staffInfoItems = (shift: StaffWorkDetailDTOModel, isRunning: boolean): DayReportChildItem[] => [
  { title: '上班时间', value: time(shift.startWorkTime) },
  isRunning
    ? { title: '当前时间', value: time(Date.now()) }
    : { title: '下班时间', value: time(shift.shiftWorkTime) },
  { title: '上班时长', value: workTime(shift.workDurationTime) },
  { title: '订单笔数', value: String(shift.count ?? '-') },
  { title: '首单时间', value: time(shift.firstOrderTime) },
  { title: '尾单时间', value: time(shift.lastOrderTime) },
];

/** Milliseconds as "1天0小时5分钟". */
function workTime(milliseconds: string | null): string {
  // A missing duration is "0" without a unit, while an unreadable one is a dash.
  if (milliseconds === null) return '0';
  const duration = parseInteger(milliseconds);
  if (duration === null) return '-';
  const minutes = Math.trunc(Number(duration) / 60_000);
  // The hours are kept in full and reduced in the text. For 90060000 there are 1501 minutes, 25
  // hours and 1 day, so 25 % 24 and 1501 % 60 give "1天1小时1分钟". Testing the full 24 hours of an
  // exact day is what keeps its "0小时".
  const hours = Math.trunc(minutes / 60);
  const days = Math.trunc(hours / 24);
  return `${days ? `${days}天` : ''}${hours ? `${hours % 24}小时` : ''}${minutes % 60}分钟`;
}

const cashItems = ({ totalCash, realCash, refundCash }: StaffShiftWorkCashModel): DayReportChildItem[] => [
  { title: '销售金额（元）', value: yuan(totalCash.amount), count: totalCash.count ?? 0, showCount: true },
  { title: '实收金额（元）', value: yuan(realCash.amount) },
  { title: '退款金额（元）', value: yuan(refundCash.amount), count: refundCash.count ?? 0, showCount: true },
];

/**
 * `yuan` divides by 100, which also suits a ratio in hundredths of a percent.
 */
const memberItems = (members: StaffShiftWorkMemberModel): DayReportChildItem[] => [
  { title: '注册会员数（人）', value: String(members.newMemberNum ?? 0) },
  { title: '支付订单占比', value: `${yuan(members.memberOrderCountRatio)}%` },
];
