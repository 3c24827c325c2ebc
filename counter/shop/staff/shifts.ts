import { moment, records, refuse } from '../shop';
import { signedIn, staff } from './staff';

export interface Shift {
  /** 19 digits, as the server gives them. */
  id: bigint;
  clerkId: number;
  openedAt: number;
  /** Null while it runs. */
  closedAt: number | null;
}

/** Whether something happened in a shift, or on a business day. */
export const isWithin = ({ openedAt, closedAt }: Pick<Shift, 'openedAt' | 'closedAt'>, at: number) =>
  at >= openedAt && at < (closedAt ?? Number.POSITIVE_INFINITY);

const FIRST_ID = 1860000000000000001n;
const DAYS = 30;
const FOUR_HOURS = 4 * 3_600_000;

/** The clerks work by turns; once the first of them stayed until after midnight. */
function earlierShifts(): Omit<Shift, 'id'>[] {
  return Array.from({ length: DAYS }, (_, index) => index - DAYS).flatMap((day) => {
    const isLate = day === -4;
    const first = {
      clerkId: 5001,
      openedAt: moment(day, isLate ? '17:00' : '08:30'),
      closedAt: isLate ? moment(day + 1, '00:40') : moment(day, '16:35'),
    };
    const second = { clerkId: 5002, openedAt: moment(day, '16:40'), closedAt: moment(day, '22:10') };
    return day % 3 === 0 ? [first, second] : [first];
  });
}

export const shifts = records<Shift>('shifts', () => {
  const running = {
    clerkId: 5001,
    openedAt: Math.max(moment(0), Date.now() - FOUR_HOURS),
    closedAt: null,
  };
  return [...earlierShifts(), running].map((shift, index) => ({ id: FIRST_ID + BigInt(index), ...shift }));
});

const openFor = (clerkId: number) => shifts.add({ clerkId, openedAt: Date.now(), closedAt: null });

/** The running shift of the clerk at the tablet; it begins when there is none. */
export function openShift(): Shift {
  const { id } = signedIn();
  return shifts.rows.find((shift) => shift.closedAt === null && shift.clerkId === id) ?? openFor(id);
}

export const clerkOf = (shift: Shift) => staff.get(shift.clerkId);

/** Closes a shift, the running one without an id, and opens the next for the same clerk. */
export function handOver(id: bigint | number | null): Shift {
  const shift = id === null ? openShift() : shifts.get(id);
  if (shift.closedAt !== null) refuse(400, '该班次已交班');
  shift.closedAt = Date.now();
  openFor(shift.clerkId);
  return shift;
}
