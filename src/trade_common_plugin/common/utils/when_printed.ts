import { wait } from '@/toolkit/wait';

/** In milliseconds. */
const LONGEST = 3000;

/** Once the host has printed all, or failed to; it may also never say so. */
export const whenPrinted = (printing: readonly Promise<unknown>[]) =>
  Promise.race([Promise.allSettled(printing), wait(LONGEST)]);
