import { useSyncExternalStore } from 'react';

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

const LIMIT = 2000;
let lines: readonly JournalLine[] = [];
let calls: Call[] = [];
let lastId = 0;
const listeners = new Set<() => void>();

/** Writes a line into the host log, which the panel shows. */
export function logLine(tag: string, text: string, level: JournalLine['level'] = 'info', call?: Call) {
  lines = [...lines.slice(1 - LIMIT), { id: ++lastId, at: Date.now(), level, tag, text, call }];
  for (const listener of listeners) listener();
}

export const recordCall = (call: Call) => void calls.push(call);
export const recordedCalls = (channel?: string) =>
  calls.filter((call) => channel === undefined || call.channel === channel);

export function clearJournal() {
  lines = [];
  calls = [];
  for (const listener of listeners) listener();
}

const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => void listeners.delete(listener);
};

export const useJournal = () => useSyncExternalStore(subscribe, () => lines);
