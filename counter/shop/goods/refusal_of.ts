import { allOrNothing } from '../../host/live';
import { Refusal } from '../shop';

/** Why the server refuses a part of what it is asked for, of which nothing is left then; null once it is done. */
export function refusalOf(run: () => unknown): string | null {
  try {
    allOrNothing(run);
    return null;
  } catch (error) {
    if (error instanceof Refusal) return error.message;
    throw error;
  }
}
