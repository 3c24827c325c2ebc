/*
 * Makes up the deposits that the store starts with. Customers are the members followed by the
 * guests, and goods are chosen by name or taken from the rest of the stock. Each pairing gets
 * moves from movesOf, and ids are given last, by position, so a change of order in the list gives
 * deposits other ids.
 */
import { members } from '../member/members';
import { dice, type Id, moment } from '../shop';
import { staff } from '../staff/staff';
import { goods } from '../stock/goods';
import { spus } from '../stock/spus';

/** One good that a customer has left in the store, and what was brought or taken out since, in thousandths. */
export interface Deposit {
  id: number;
  skuId: Id;
  /**
   * Null for a guest, whose name and phone are then kept here; a member's are left empty and
   * looked up by this id.
   */
  memberId: number | null;
  /** Of who is no member. */
  name: string;
  phone: string;
  /**
   * Oldest first, as the numbering of records relies on it. Bringing is positive, taking negative.
   */
  moves: { at: number; quantity: number; clerkId: number }[];
}

/** What many people keep in the store. */
const FAVOURITE = '精酿啤酒 330ml';
const WEIGHED = '红富士苹果';
const OTHERS = ['无糖乌龙茶 500ml', '黑巧克力 100g', '每日坚果 7 包', '鲜榨橙汁 1L'];
/**
 * Counts the favourite and the weighed good too, so 24 others remain.
 */
const MOST_GOODS = 26;
const GUESTS = '张李王赵钱孙周吴郑冯陈褚卫蒋沈韩'.split('');

type Roll = (sides: number) => number;
type Move = Deposit['moves'][number];

/**
 * The first good of that name, or 0 if there is none.
 */
const skuOf = (family: string) => {
  const spu = spus.rows.find(({ name }) => name === family);
  return goods.rows.find(({ spuId }) => spuId === spu?.id)?.id ?? 0;
};

/** Brings much once, and takes a little each time. */
function movesOf(roll: Roll, times: number, brought = (times + 1 + roll(6)) * 1000): Move[] {
  const clerkId = () => staff.rows[roll(staff.rows.length)]?.id ?? 0;
  // Three takings fall at -3, -2 and -1, and the bringing at -4, so the list is already in order
  // of time.
  const taken = Array.from({ length: times }, (_, index) => ({
    at: moment(index - times, '15:20'),
    quantity: -1000,
    clerkId: clerkId(),
  }));
  return [{ at: moment(-times - 1, '11:05'), quantity: brought, clerkId: clerkId() }, ...taken];
}

type Customer = Pick<Deposit, 'memberId' | 'name' | 'phone'>;

const ofMembers = (): Customer[] => members.rows.map(({ id }) => ({ memberId: id, name: '', phone: '' }));
const ofGuests = (): Customer[] =>
  GUESTS.map((name, index) => ({
    memberId: null,
    name: `${name}先生`,
    phone: String(13_700_137_000 + index),
  }));

export function firstDeposits(): Deposit[] {
  const roll = dice('deposits');
  const everybody = [...ofMembers(), ...ofGuests()];
  const of = (skuId: Id, customers: readonly Customer[], moves: (index: number) => Move[]) =>
    customers.map((customer, index) => ({ skuId, ...customer, moves: moves(index) }));
  const known = [FAVOURITE, WEIGHED, ...OTHERS].map(skuOf);
  const [favourite = 0, weighed = 0, ...others] = known;
  const more = goods.rows.map(({ id }) => id).filter((id) => !known.includes(id));
  // The first customer takes 24 times, which makes 25 records. The weighed good goes to the second
  // customer only: 3500 brought less 1000 taken leaves 2500, a balance with a fraction.
  return [
    ...of(favourite, everybody, (index) => movesOf(roll, index === 0 ? 24 : roll(3))),
    ...of(weighed, everybody.slice(1, 2), () => movesOf(roll, 1, 3500)),
    ...[...others, ...more].slice(0, MOST_GOODS - 2).flatMap((skuId, index) => {
      // Starts one customer further for each good and wraps round at the end of the list.
      const first = index % everybody.length;
      return of(skuId, everybody.slice(first, first + 1 + roll(3)), () => movesOf(roll, roll(3)));
    }),
  ].map((deposit, index) => ({ id: 610_001 + index, ...deposit }));
}
