import { bool, id, int, list, model, rule, snakeKeys, text } from '@/toolkit/model';

const idText = rule<string>((value, where) => String(id.required.read(value, where)));

/** What the shop offers on another platform, for coupons without a code. */
export class ThirdActivityModel extends model(
  'ThirdActivityModel',
  snakeKeys({
    title: text,
    startTime: int,
    endTime: int,
    thirdActivityId: text,
    kqActivityId: text,
    oneOrderUseLimit: int,
    offlineRangeType: int,
    offlineGoodsIds: list(text.required),
    validDayOfWeeks: list(text.required),
    /** Stands for the code. */
    id: idText,
    /** 2 is a voucher, anything else a coupon for goods. */
    activityType: int,
    valid: bool,
    /** Why it can't be used now. */
    invalidReason: text,
  }),
) {}
