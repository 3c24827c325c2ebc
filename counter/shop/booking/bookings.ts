/*
 * Keeps the demo shop's table bookings and answers the calls that ask about them and about the
 * person on the telephone. The telephone number ties it all together: it finds the member, his
 * bookings and, through the member's id, his orders. acceptBooking changes the same rows, so a
 * later list shows the new status.
 */
import { attributes } from '../member/attributes';
import { levelOf } from '../member/benefit_cards';
import { genderOf, type Member, members } from '../member/members';
import { orders } from '../order/orders';
import { moment, pageOf, records, serverApis, timeText } from '../shop';

/**
 * A booking waits at TO_REVIEW until acceptBooking moves it to TO_ARRIVE; DONE marks those that
 * count as history.
 */
const TO_REVIEW = 10;
const TO_ARRIVE = 40;
const DONE = 60;

/** A table that somebody has booked by telephone, member or not. */
interface Booking {
  id: number;
  name: string;
  phone: string;
  at: number;
  people: number;
  status: typeof TO_REVIEW | typeof TO_ARRIVE | typeof DONE;
  scene: string;
  remark: string;
}

/**
 * The order matters, as the rows are taken apart by position: name, phone, day, time, people,
 * status, scene, remark.
 */
type Line = [string, string, day: number, time: string, number, Booking['status'], string, string];

const LINES: readonly Line[] = [
  ['陈静', '13800138000', -12, '18:30', 4, DONE, '家庭聚餐', '靠窗，需要儿童椅'],
  ['陈静', '13800138000', 0, '18:00', 6, TO_REVIEW, '生日聚会', '自带蛋糕'],
  ['陈静', '13800138000', 2, '12:00', 2, TO_ARRIVE, '朋友聚餐', ''],
  ['王海涛', '13800138001', 1, '19:00', 8, TO_REVIEW, '商务宴请', '需要包间'],
  ['周先生', '13900139000', 0, '19:30', 3, TO_ARRIVE, '', ''],
];

/**
 * Ids follow the order of LINES from 5001 on, so the fifth booking has 5005.
 */
const bookings = records<Booking>('bookings', () =>
  LINES.map(([name, phone, day, time, people, status, scene, remark], index) => ({
    ...{ id: 5001 + index, name, phone, at: moment(day, time), people, status, scene, remark },
  })),
);

/**
 * Drops the last three characters of the time text. The result goes out in the answers and is
 * compared in acceptBooking, so changing its form breaks that match.
 */
const minuteText = (at: number) => timeText(at).slice(0, -3);
const memberOf = (phone: string) => members.rows.find((member) => member.phone === phone);

/** What the member likes, as he has told the shop. */
function tagsOf({ values }: Member) {
  // A member's interests are stored as ids joined by '、': '1、3' picks the values with ids 1 and 3.
  // The ids are compared as text, and without the attribute or a stored value the list is empty.
  const interests = attributes.find(({ name }) => name === '兴趣爱好');
  const chosen = values[interests?.attribute_id ?? 0]?.split('、') ?? [];
  return (
    interests?.sys_values?.filter(({ id }) => chosen.includes(String(id))).map(({ value }) => value) ?? []
  );
}

function memberInfo(member: Member) {
  // Orders without lines do not count as purchases, neither in the number nor in the average.
  const bought = orders.rows.filter(({ memberId, lines }) => memberId === member.id && lines.length > 0);
  const spent = bought.reduce((sum, { amount }) => sum + amount, 0);
  // The average is divided by 100 and rounded: 12000 and 8050 make 20050, by two orders 10025,
  // shown as 100. Without purchases it is null, which avoids a division by zero.
  return {
    user_name: member.name,
    phone: member.phone,
    sex: genderOf(member),
    is_member: true,
    level_name: member.level,
    user_level: levelOf(member),
    consume_count: bought.length,
    average_consume_amount: bought.length > 0 ? Math.round(spent / bought.length / 100) : null,
    tags: tagsOf(member),
  };
}

export default serverApis({
  'korvex.retail.booking.query.userinfo/1.0.0': ({ phone }) => {
    const member = memberOf(phone);
    const own = bookings.rows.filter((booking) => booking.phone === phone);
    // The last one done in the order of the rows, which need not be the latest by time.
    const last = own.filter(({ status }) => status === DONE).at(-1);
    const [guest] = own;
    // A member's own data goes before what a booking says. A number known from bookings alone
    // gives the name of its first booking, and an unknown one leaves both fields undefined.
    return {
      table_booking_user_info_response: member
        ? memberInfo(member)
        : guest && { user_name: guest.name, phone, is_member: false },
      table_booking_history_info: last && {
        last_booking_scene: last.scene,
        last_booking_remark: last.remark,
        last_booking_time: minuteText(last.at),
      },
    };
  },

  /** Without a number or a name, those of everybody. */
  'korvex.retail.booking.list/1.0.0': (params) => {
    const { phone_or_name: sought = '', booking_start_time: from } = params;
    // Times are compared as text, so booking_start_time must have the form of timeText; a booking
    // at exactly that time is included.
    const found = bookings.rows.filter(
      ({ phone, name, at }) => timeText(at) >= from && (phone.includes(sought) || name.includes(sought)),
    );
    return pageOf(found, params, ({ at, status, people }) => ({
      booking_start_time: minuteText(at),
      booking_status: status,
      dinner_num: people,
    }));
  },

  'korvex.retail.booking.query.usercrowd/1.0.0': ({ phone }) => {
    const member = memberOf(phone);
    // Exactly 1000 points still fall into the second group; it takes 1001 to reach the first.
    return member ? { user_crowd_name: member.points > 1000 ? '高价值客户' : '待唤醒客户' } : {};
  },
});

/** Accepts what a customer has booked for that time. */
export function acceptBooking(phone: string, time: string) {
  // The status is part of the search, so a booking already accepted is not found again. Of several
  // that match, the first is taken, and without a match nothing changes.
  const booking = bookings.rows.find(
    (one) => one.phone === phone && one.status === TO_REVIEW && minuteText(one.at) === time,
  );
  if (booking) booking.status = TO_ARRIVE;
}
