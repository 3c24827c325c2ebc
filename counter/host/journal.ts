import { Shown } from './shown';

/** A call of the app, with what it was answered. */
export interface Call {
  channel: string;
  method: string;
  args: unknown;
  reply: unknown;
  error: { code: string; message: string; details: unknown } | null;
}

export interface JournalLine {
  id: number;
  at: number;
  level: 'info' | 'error';
  tag: string;
  text: string;
  call?: Call;
}

const SHOWN = 500;
const CALLS_KEPT = 5000;
const REDRAW_EVERY = 100;

let lines: JournalLine[] = [];
/** What the panel shows of the log. */
export const journal = new Shown<readonly JournalLine[]>(lines);
let calls: Call[] = [];
let lastId = 0;
let redrawing = false;

/** The panel shares its thread with the app, so a burst of lines is drawn once. */
function changed() {
  if (redrawing) return;
  redrawing = true;
  setTimeout(() => {
    redrawing = false;
    journal.value = lines.slice(-SHOWN);
  }, REDRAW_EVERY);
}

function add(line: Omit<JournalLine, 'id' | 'at'>) {
  lines.push({ id: ++lastId, at: Date.now(), ...line });
  if (lines.length > 2 * SHOWN) lines = lines.slice(-SHOWN);
  changed();
}

/** Writes a line into the host log, which the panel shows. */
export const logLine = (tag: string, text: string, level: JournalLine['level'] = 'info') =>
  add({ tag, text, level });

/** Channels whose calls write their own line into the log. */
const TALKATIVE = new Set(['retail_log_channel', 'qel_eventtracker_plugin']);

export function callArrived(call: Call) {
  calls.push(call);
  // Replies can be large, and a counter stays open all day.
  if (calls.length > CALLS_KEPT) calls.shift();
  if (!TALKATIVE.has(call.channel)) add({ tag: call.channel, text: call.method, level: 'info', call });
}

export const callAnswered = changed;

export const recordedCalls = (channel?: string) =>
  calls.filter((call) => channel === undefined || call.channel === channel);

/** Without those that only write into the log. */
export const lastCalls = (count: number) => lines.flatMap(({ call }) => call ?? []).slice(-count);

/** What was sent to a server API, or to a "channel/method". */
export const sentTo = (name: string) =>
  calls.flatMap(({ channel, method, args }) => {
    if (`${channel}/${method}` === name) return [args];
    const request = args as { path?: string; params?: unknown } | null;
    return channel === 'qel_net_plugin' && request?.path === name ? [request.params] : [];
  });

export function clearLog() {
  lines = [];
  changed();
}

export function clearJournal() {
  calls = [];
  clearLog();
}
