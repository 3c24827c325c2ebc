import { bool, int, list, model, modelOf, snakeKeys, text } from '@/toolkit/model';

/** The caller as a customer, also when he is no member. */
export class TableBookingUserInfoResponse extends model(
  'TableBookingUserInfoResponse',
  snakeKeys({
    levelName: text,
    phone: text,
    consumeCount: int,
    averageConsumeAmount: int,
    userName: text,
    tags: list(text.required).or([]),
    sex: int,
    isMember: bool,
  }),
) {}

/** What he has booked the last time. */
export class TableBookingHistoryInfo extends model(
  'TableBookingHistoryInfo',
  snakeKeys({ lastBookingScene: text, lastBookingRemark: text, lastBookingTime: text }),
) {}

export class TelephoneMemberResponse extends model(
  'TelephoneMemberResponse',
  snakeKeys({
    tableBookingUserInfoResponse: modelOf(() => TableBookingUserInfoResponse),
    tableBookingHistoryInfo: modelOf(() => TableBookingHistoryInfo),
  }),
) {}
