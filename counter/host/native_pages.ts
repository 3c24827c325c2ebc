import { type ReactNode, useSyncExternalStore } from 'react';

/** A page or dialog that the host itself has. Without a picture of its own the counter shows its arguments. */
export interface NativePage {
  id: number;
  name: string;
  args: Record<string, unknown> | null;
  draw?(page: NativePage): ReactNode;
  close(result?: unknown): void;
}

let pages: readonly NativePage[] = [];
let lastId = 0;
const listeners = new Set<() => void>();

function set(next: readonly NativePage[]) {
  pages = next;
  for (const listener of listeners) listener();
}

/** Shows a page of the host on top of the app; resolves with its result when it closes. */
export const openNativePage = (name: string, args: NativePage['args'], draw?: NativePage['draw']) =>
  new Promise<unknown>((resolve) => {
    const page: NativePage = {
      id: ++lastId,
      name,
      args,
      draw,
      close(result = null) {
        set(pages.filter((other) => other !== page));
        resolve(result);
      },
    };
    set([...pages, page]);
  });

/** False when none is open. */
export function closeTopNativePage(result: unknown): boolean {
  const top = pages[pages.length - 1];
  top?.close(result);
  return top !== undefined;
}

export const closeNativePages = () => {
  while (closeTopNativePage(null));
};

const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => void listeners.delete(listener);
};

export const useNativePages = () => useSyncExternalStore(subscribe, () => pages);
