/*
 * Runs `reducePull` through a table: each row has a name, a list of events and the part of the
 * state they must lead to. The events are folded one after the other, beginning at `atRest`, so no
 * row depends on another; a name such as "and is gone" continues the row above only as a sentence.
 */
import { expect, it } from 'vitest';
import { atRest, type PullEvent, type PullState, reducePull } from './pull_state';

/**
 * A later pull replaces the verdict of an earlier one: true, then false leaves the header in
 * `drag` with `isFarEnough` false, so `release` starts nothing.
 */
const pull = (end: 'header' | 'footer', isFarEnough: boolean): PullEvent => ({
  type: 'pull',
  end,
  isFarEnough,
});
const release: PullEvent = { type: 'release' };
const rest: PullEvent = { type: 'rest' };
const close: PullEvent = { type: 'close' };
const refresh: PullEvent = { type: 'start', end: 'header' };
const load: PullEvent = { type: 'start', end: 'footer' };
/**
 * Without `success` the reducer assumes true, and without `noMore` it keeps what the state already
 * says.
 */
const refreshed: PullEvent = { type: 'finish', end: 'header' };
const loaded: PullEvent = { type: 'finish', end: 'footer' };
const noMore: PullEvent = { type: 'finish', end: 'footer', noMore: true };

/**
 * Three refreshes make two runs: the first starts run 1, the other two only set `isRefreshWanted`.
 * The first `refreshed` ends run 1 and starts run 2, which clears the wish; the second leaves
 * `task` null and `runs` at 2.
 */
const table: [what: string, events: PullEvent[], then: Partial<PullState>][] = [
  ['a short pull starts nothing', [pull('header', false), release], { header: 'drag', runs: 0 }],
  ['and ends when the list is back', [pull('header', false), release, rest], { header: 'inactive' }],
  ['held far enough it waits', [pull('header', true)], { header: 'drag', isFarEnough: true, runs: 0 }],
  ['pulled back in time', [pull('header', true), pull('header', false), release], { runs: 0 }],
  [
    'let go far enough it refreshes',
    [pull('header', true), release, rest],
    { header: 'armed', task: 'header' },
  ],
  ['only the controller ends it', [refresh, close, rest, loaded], { header: 'armed', task: 'header' }],
  ['its end is shown', [refresh, refreshed, rest], { header: 'finished', task: null }],
  ['then the header closes', [refresh, refreshed, close], { header: 'done' }],
  ['and is gone', [refresh, refreshed, close, rest], { header: 'inactive' }],
  ['the footer does the same', [pull('footer', true), release], { footer: 'armed', task: 'footer' }],
  ['without a text while it closes', [load, loaded, close], { footer: 'inactive', task: null }],

  [
    'a pull during a task does nothing',
    [load, pull('header', true), release],
    { header: 'inactive', runs: 1 },
  ],
  ['a load during a refresh is dropped', [refresh, load, refreshed], { footer: 'inactive', runs: 1 }],
  [
    'a refresh during a load follows it',
    [load, refresh, loaded],
    { header: 'armed', footer: 'inactive', runs: 2 },
  ],
  [
    'however often it is asked for',
    [refresh, refresh, refresh, refreshed, refreshed],
    { task: null, runs: 2 },
  ],
  [
    'a load takes the place of the header',
    [refresh, refreshed, load],
    { header: 'inactive', footer: 'armed' },
  ],

  [
    'no more: nothing loads',
    [load, noMore, close, pull('footer', true), release, load],
    { runs: 1, noMore: true },
  ],
  ['until the next refresh', [load, noMore, refresh, refreshed, load], { task: 'footer', noMore: undefined }],
  ['or until it is reset', [noMore, { type: 'reset', end: 'footer' }, load], { task: 'footer' }],
  [
    'a failure is no end',
    [load, { ...noMore, success: false } as PullEvent],
    { noMore: undefined, failed: 'footer' },
  ],

  [
    'a reset hides a running refresh',
    [refresh, { type: 'reset', end: 'header' }],
    { header: 'inactive', task: 'header' },
  ],
  [
    'whose end shows nothing',
    [refresh, { type: 'reset', end: 'header' }, refreshed],
    { header: 'inactive', task: null },
  ],
  ['nothing to finish', [refreshed, loaded], atRest],
];

it.each(table)('%s', (_, events, then) => {
  // `toMatchObject` compares only the fields a row names, so a row is silent about the rest.
  // `reduce` also passes an index and the array, which `reducePull` ignores.
  expect(events.reduce(reducePull, atRest)).toMatchObject(then);
});
