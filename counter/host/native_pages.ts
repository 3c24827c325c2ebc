import type { ReactNode } from 'preact/compat';
import { Shown } from './shown';

/** A page or dialog that the host itself has. `counter/native_pages` draws those with a file there. */
export interface NativePage {
  id: number;
  name: string;
  args: Record<string, unknown> | null;
  draw?(page: NativePage): ReactNode;
  close(result?: unknown): void;
}

/** The open ones, the top one last. */
export const nativePages = new Shown<readonly NativePage[]>([]);
let lastId = 0;

/** Shows a page of the host on top of the app; resolves with its result when it closes. */
export const openNativePage = (name: string, args: NativePage['args'], draw?: NativePage['draw']) =>
  new Promise<unknown>((resolve) => {
    const page: NativePage = {
      id: ++lastId,
      name,
      args,
      draw,
      close(result = null) {
        nativePages.value = nativePages.value.filter((other) => other !== page);
        resolve(result);
      },
    };
    nativePages.value = [...nativePages.value, page];
  });

/** False when none is open. */
export function closeTopNativePage(result: unknown): boolean {
  const top = nativePages.value.at(-1);
  top?.close(result);
  return top !== undefined;
}

export const closeNativePages = () => {
  while (closeTopNativePage(null));
};
