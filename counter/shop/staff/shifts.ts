import { moment, records, refuse } from '../shop';
import { staff } from './staff';

export interface Shift {
  /** 19 digits, as the server gives them. */
  id: bigint;
  clerkId: number;
  openedAt: number;
  /** Null while it runs. */
  closedAt: number | null;
}

const FIRST = 1860000000000000001n;

export const shifts = records<Shift>('shifts', () => [
  { id: FIRST, clerkId: 5002, openedAt: moment(-1, '09:00'), closedAt: moment(-1, '21:30') },
  { id: FIRST + 1n, clerkId: 5001, openedAt: moment(0, '00:05'), closedAt: null },
]);

export const openShift = () => shifts.rows.find((shift) => shift.closedAt === null);

export const clerkOf = (shift: Shift) => staff.get(shift.clerkId).name;

/** Closes a shift, the running one without an id, and opens the next for the same clerk. */
export function handOver(id: bigint | number | null): Shift {
  const shift = id === null ? openShift() : shifts.find(id);
  if (!shift || shift.closedAt !== null) refuse(400, '该班次已交班');
  shift.closedAt = Date.now();
  shifts.add({ clerkId: shift.clerkId, openedAt: Date.now(), closedAt: null });
  return shift;
}
