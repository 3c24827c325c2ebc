/*
 * Prints shift tickets and tells the app whether handover and daily report are switched on. A
 * reprint takes the shift as it stands, while a handover runs `handOver` first and prints the
 * shift that comes back.
 */
import { print } from '../host/printer';
import { setting } from '../host/settings';
import { twin } from '../host/twin';
import { timeText } from '../shop/shop';
import { paymentsOf } from '../shop/staff/shift_reports';
import { clerkOf, handOver, type Shift, shifts } from '../shop/staff/shifts';
import { takingsLines } from '../shop/staff/tickets';

const handover = setting({ name: 'handOverSwitch', domain: '交接班', title: '交班', initial: true });
const dailyReport = setting({
  name: 'dailyReportSwitch',
  domain: '交接班',
  title: '日结报表',
  initial: true,
});

/**
 * A shift that is not closed yet shows '-' as its end, so a reprint also works for a running
 * shift.
 */
function printShift(shift: Shift) {
  const paid = paymentsOf(shift);
  print('交班小票', [
    ['班次', String(shift.id)],
    ['店员', clerkOf(shift).name],
    ['开班', timeText(shift.openedAt)],
    ['交班', shift.closedAt ? timeText(shift.closedAt) : '-'],
    ...takingsLines(paid),
  ]);
  return '打印成功';
}

export default twin('retail_staff_channel', {
  hand_over_switch: () => handover.value,
  daily_report_switch: () => dailyReport.value,
  re_print_staff: ({ workId }) => printShift(shifts.get(workId)),
  handover_and_print: ({ workId }) => printShift(handOver(workId)),
});
