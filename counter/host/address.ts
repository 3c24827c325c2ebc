import { readJson, writeJson } from '@/toolkit/host_link';
import { Shown } from './shown';

type PageArguments = Record<string, unknown> | null;

/** The page that the host has opened last, of those that are open. */
export const openRoute = new Shown<string | null>(null);

interface Entry {
  route: string;
  hash: string;
}

let entries: Entry[] = [];

/**
 * Puts a page into the counter's address, `#//staff/main_handover?{"tabType":"staff"}`, so that a reload opens it
 * again. Returns what takes it out.
 */
export function enterAddress(route: string, args: PageArguments): () => void {
  const hash = args && Object.keys(args).length > 0 ? `${route}?${writeJson(args)}` : route;
  const entry = { route, hash };
  entries.push(entry);
  showLast();
  return () => {
    const open = entries.filter((other) => other !== entry);
    if (open.length === entries.length) return;
    entries = open;
    showLast();
  };
}

export function clearAddress() {
  entries = [];
  showLast();
}

function showLast() {
  const last = entries[entries.length - 1];
  const address = last ? `#${encodeURI(last.hash)}` : location.pathname + location.search;
  history.replaceState(null, '', address);
  openRoute.value = last?.route ?? null;
}

/** The page that the address names, and its arguments. After a reload of the app no other is open. */
export function readAddress(): [name: string, args: PageArguments] | null {
  entries = [];
  const [, name, args] = /^#(\/\/[^?]+)\??(.*)$/s.exec(decodeURI(location.hash)) ?? [];
  return name ? [name, args ? (readJson(args) as PageArguments) : {}] : null;
}
