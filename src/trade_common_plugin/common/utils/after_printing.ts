import { wait } from '@/toolkit/wait';

/** In milliseconds. */
const LONGEST = 3000;

/** Shows what the host has printed, or failed to. It may never say so: then that is shown after a while, and again if it does. */
export async function afterPrinting(printing: readonly Promise<unknown>[], show: () => unknown) {
  const ended = Promise.allSettled(printing);
  const isLate = !(await Promise.race([ended, wait(LONGEST)]));
  if (isLate) void ended.then(show).catch(() => {});
  await show();
}
