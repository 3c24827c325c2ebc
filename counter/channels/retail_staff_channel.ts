import { AmountUtils } from '@/common_plugin/utils/amount_utils';
import { print } from '../host/printer';
import { setting } from '../host/settings';
import { twin } from '../host/twin';
import { timeText } from '../shop/shop';
import { payWays } from '../shop/staff/pay_ways';
import type { Payment } from '../shop/staff/payments';
import { paymentsOf } from '../shop/staff/shift_reports';
import { clerkOf, handOver, type Shift, shifts } from '../shop/staff/shifts';
import { actualTakings, groupsOf, type Sum, sumOf } from '../shop/staff/takings';

const handover = setting({ name: 'handOverSwitch', title: '交班', initial: true });
const dailyReport = setting({ name: 'dailyReportSwitch', title: '日结报表', initial: true });

const yuan = (sum: Sum) => AmountUtils.toYuanByFen(sum.amount);

function printShift(shift: Shift) {
  const paid = paymentsOf(shift);
  const of = (kind: Payment['kind']) => sumOf(paid.filter((payment) => payment.kind === kind));
  const actual = actualTakings(paid);
  print('交班小票', [
    ['班次', String(shift.id)],
    ['店员', clerkOf(shift).name],
    ['开班', timeText(shift.openedAt)],
    ['交班', shift.closedAt ? timeText(shift.closedAt) : '-'],
    ['销售金额', yuan(of('sale'))],
    ['退款金额', yuan(of('refund'))],
    ['实收金额', yuan(sumOf(actual))],
    ...groupsOf(actual, ({ way }) => way).map(
      ([way, group]) => [`  ${payWays[way].name}`, yuan(sumOf(group))] as const,
    ),
    ['储值金额', yuan(of('recharge'))],
  ]);
  return '打印成功';
}

export default twin('retail_staff_channel', {
  hand_over_switch: () => handover.value,
  daily_report_switch: () => dailyReport.value,
  re_print_staff: ({ workId }) => printShift(shifts.get(workId)),
  handover_and_print: ({ workId }) => printShift(handOver(workId)),
});
