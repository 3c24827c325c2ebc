/*
 * Prepares the lines of takings for a printed ticket, with amounts turned from fen into yuan.
 * Sales, refunds and recharges are printed as they were, and what was actually taken is printed
 * after refunds.
 */
import { AmountUtils } from '@/common_plugin/utils/amount_utils';
import type { Paper } from '../../host/printer';
import { payWays } from './pay_ways';
import type { Payment } from './payments';
import { actualTakings, groupsOf, ofKind, sumOf } from './takings';

const yuan = (payments: readonly Payment[]) => AmountUtils.toYuanByFen(sumOf(payments).amount);

/** The lines that the tickets of shifts and days share. */
export function takingsLines(paid: readonly Payment[]): Paper['lines'] {
  // Grouped plainly and not with byWay, so that no combined entry appears and the indented lines
  // add up to the line above them.
  const actual = actualTakings(paid);
  return [
    ['销售金额', yuan(ofKind(paid, 'sale'))],
    ['退款金额', yuan(ofKind(paid, 'refund'))],
    ['实收金额', yuan(actual)],
    ...groupsOf(actual, ({ way }) => way).map(
      ([way, group]) => [`  ${payWays[way].name}`, yuan(group)] as const,
    ),
    ['储值金额', yuan(ofKind(paid, 'recharge'))],
  ];
}
