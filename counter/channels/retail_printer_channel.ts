/*
 * Prints two daily reports: one for a business day, found by its number, and one for a date. Both
 * end in the same takings lines; only the payments behind them differ.
 */
import { print } from '../host/printer';
import { twin } from '../host/twin';
import { refuse, timeText } from '../shop/shop';
import { businessDayOf } from '../shop/staff/business_days';
import { paymentsOfBusinessDay, paymentsOfDate } from '../shop/staff/daily_reports';
import { takingsLines } from '../shop/staff/tickets';

/**
 * An unknown number is refused before anything prints. A day that is still open shows '-' as its
 * end.
 */
function printBusinessDay(billNo: string | null, isLoginOut: string | null) {
  const day = businessDayOf(billNo) ?? refuse(404, `没有找到日结单 ${billNo}`);
  print('营业日报', [
    ['日结单号', day.billNo],
    ['开始', timeText(day.openedAt)],
    ['结束', day.closedAt ? timeText(day.closedAt) : '-'],
    ['退出登录', isLoginOut === '1' ? '是' : '否'],
    ...takingsLines(paymentsOfBusinessDay(day)),
  ]);
}

export default twin('retail_printer_channel', {
  sync_business_print: ({ params: { type, billNo, queryDate, isLoginOut } }) => {
    if (type === 'biz-daily-report-receipt') printBusinessDay(billNo, isLoginOut);
    else print('日报表', [['日期', queryDate ?? '-'], ...takingsLines(paymentsOfDate(queryDate))]);
    return '打印成功';
  },
});
