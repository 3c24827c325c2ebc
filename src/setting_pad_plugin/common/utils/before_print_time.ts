import type { PrintRuleConfig } from '../model/print_rule_response';

/** How long before the booked time tickets print by themselves, in minutes; null: they don't. */
export type BeforePrintTimes = Pick<
  PrintRuleConfig,
  'localDeliveryBeforePrintTime' | 'selfTakeBeforePrintTime'
>;

/** What is switched on begins with this: without a time it would count as off. */
export const FIRST_BEFORE_PRINT_TIME = 15;

/** "1小时15分钟" */
export const durationText = (minutes: number) =>
  [minutes >= 60 && `${Math.trunc(minutes / 60)}小时`, minutes % 60 > 0 && `${minutes % 60}分钟`]
    .filter(Boolean)
    .join('');

/** Every quarter of an hour up to four hours, then some long times. */
export const beforePrintTimes = [
  ...Array.from({ length: 16 }, (_, index) => (index + 1) * 15),
  ...[8, 12, 24].map((hours) => hours * 60),
].map((id) => ({ id, title: durationText(id) }));

export const beforePrintTimeText = (times: BeforePrintTimes) =>
  [
    (times.localDeliveryBeforePrintTime ?? 0) > 0 && '同城配送订单提前自动打印',
    (times.selfTakeBeforePrintTime ?? 0) > 0 && '到店自提订单提前自动打印',
  ]
    .filter(Boolean)
    .join('、');
