/** What shows at an end of the list: the header while it refreshes, the footer while it loads more. */
type PullEnd = 'header' | 'footer';

/**
 * - `drag`: the list is being pulled, or springs back without having been pulled far enough;
 * - `armed`: the task runs;
 * - `finished`: its end is shown for a moment;
 * - `done`: the list closes over the header.
 */
export type PullMode = 'inactive' | 'drag' | 'armed' | 'finished' | 'done';

export interface PullState {
  readonly header: PullMode;
  readonly footer: PullMode;
  /** Whether letting go now starts the task. */
  readonly isFarEnough: boolean;
  readonly task: PullEnd | null;
  /** How many tasks have been started. */
  readonly runs: number;
  /** A refresh was asked for while a task ran: it follows. */
  readonly isRefreshWanted: boolean;
  /** The last task, if it has failed. */
  readonly failed: PullEnd | null;
  /** There is nothing more to load, until the next refresh; undefined where nobody has said so or otherwise. */
  readonly noMore: boolean | undefined;
}

export type PullEvent =
  | { type: 'pull'; end: PullEnd; isFarEnough: boolean }
  | { type: 'release' }
  | { type: 'start'; end: PullEnd }
  | { type: 'finish'; end: PullEnd; success?: boolean; noMore?: boolean }
  /** The finished task has been shown for long enough. */
  | { type: 'close' }
  /** The list is back in its place. */
  | { type: 'rest' }
  | { type: 'reset'; end: PullEnd };

export const atRest: PullState = {
  header: 'inactive',
  footer: 'inactive',
  isFarEnough: false,
  task: null,
  runs: 0,
  isRefreshWanted: false,
  failed: null,
  noMore: false,
};

/** One task at a time, and never something at both ends. */
export function reducePull(now: PullState, event: PullEvent): PullState {
  switch (event.type) {
    case 'pull':
      return pull(now, event.end, event.isFarEnough);
    case 'release':
      if (!now.isFarEnough) return now;
      if (now.header === 'drag') return start(now, 'header');
      return now.footer === 'drag' ? start(now, 'footer') : now;
    case 'start':
      return start(now, event.end);
    case 'finish':
      return finish(now, event);
    case 'close':
      if (now.header === 'finished') return { ...now, header: 'done' };
      return now.footer === 'finished' ? { ...now, footer: 'inactive' } : now;
    case 'rest':
      return rest(now);
    case 'reset':
      if (event.end === 'header') return { ...now, header: 'inactive', failed: null };
      return { ...now, footer: 'inactive', failed: null, noMore: false };
  }
}

/** Whether the header or footer takes room in the list. */
export const isOpen = (mode: PullMode) => mode === 'armed' || mode === 'finished';

function pull(now: PullState, end: PullEnd, isFarEnough: boolean): PullState {
  if (now.task || (end === 'footer' && now.noMore)) return now;
  if (now[end] !== 'inactive' && now[end] !== 'drag') return now;
  if (now[end] === 'drag' && now.isFarEnough === isFarEnough) return now;
  return { ...now, header: 'inactive', footer: 'inactive', [end]: 'drag', isFarEnough };
}

function start(now: PullState, end: PullEnd): PullState {
  if (now.task) return end === 'header' ? { ...now, isRefreshWanted: true } : now;
  if (end === 'footer' && now.noMore) return now;
  return {
    ...atRest,
    noMore: end === 'footer' ? undefined : false,
    [end]: 'armed',
    task: end,
    runs: now.runs + 1,
  };
}

function rest(now: PullState): PullState {
  const header = isOpen(now.header) ? now.header : 'inactive';
  const footer = isOpen(now.footer) ? now.footer : 'inactive';
  return header === now.header && footer === now.footer ? now : { ...now, header, footer };
}

function finish(
  now: PullState,
  { end, success = true, noMore = now.noMore }: PullEvent & { type: 'finish' },
): PullState {
  // A page tells both ends what has failed: where nothing ran, the list ends as it did.
  const known = success ? { ...now, failed: null, noMore } : now;
  if (now.task !== end) return known;
  const ended: PullState = {
    ...known,
    task: null,
    failed: success ? null : end,
    [end]: now[end] === 'armed' ? 'finished' : now[end],
  };
  return ended.isRefreshWanted ? start(ended, 'header') : ended;
}
