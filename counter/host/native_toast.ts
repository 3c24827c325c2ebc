import { useSyncExternalStore } from 'react';

export interface NativeToast {
  message: string;
  kind: 'normal' | 'warning' | 'success';
  alignment: 'top' | 'center';
}

const SHOWN_FOR = 2000;

let toast: NativeToast | null = null;
let timer: ReturnType<typeof setTimeout> | undefined;
const listeners = new Set<() => void>();

function set(next: NativeToast | null) {
  toast = next;
  for (const listener of listeners) listener();
}

/** Shows a toast of the host above the app; a newer one takes its place. */
export function showNativeToast(next: NativeToast) {
  clearTimeout(timer);
  timer = setTimeout(() => set(null), SHOWN_FOR);
  set(next);
}

const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => void listeners.delete(listener);
};

export const useNativeToast = () => useSyncExternalStore(subscribe, () => toast);
