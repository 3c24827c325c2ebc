import { readJson, writeJson } from '@/toolkit/host_link';
import { Shown } from './shown';

type PageArguments = Record<string, unknown> | null;

/** The page that was opened last, until it closes. */
export const openRoute = new Shown<string | null>(null);

let latest = 0;

/**
 * Puts a page into the counter's address, `#//staff/main_handover?{"tabType":"staff"}`, so that a reload opens it
 * again. Returns what takes it out.
 */
export function enterAddress(name: string, args: PageArguments): () => void {
  const own = ++latest;
  write(name, args && Object.keys(args).length > 0 ? `${name}?${writeJson(args)}` : name);
  return () => {
    if (own === latest) clearAddress();
  };
}

export const clearAddress = () => write(null, '');

function write(route: string | null, hash: string) {
  openRoute.value = route;
  history.replaceState(null, '', hash ? `#${encodeURI(hash)}` : location.pathname + location.search);
}

/** The page that the address names, and its arguments. */
export function readAddress(): [name: string, args: PageArguments] | null {
  const [, name, args] = /^#(\/\/[^?]+)\??(.*)$/s.exec(decodeURI(location.hash)) ?? [];
  return name ? [name, args ? (readJson(args) as PageArguments) : {}] : null;
}
