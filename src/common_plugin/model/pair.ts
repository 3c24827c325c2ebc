/**
 * Keeps two values together, each with a type of its own.
 */
export interface Pair<A, B> {
  first: A;
  second: B;
}
