/**
 * Until a finger lands where the clerk has seen something: when that changes by itself, taps count for nothing so long. In
 * milliseconds.
 */
export const untilSeen = 400;
