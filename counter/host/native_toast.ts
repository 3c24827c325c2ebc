import { Shown } from './shown';

export interface NativeToast {
  message: string;
  kind: 'normal' | 'warning' | 'success';
  alignment: 'top' | 'center';
}

const SHOWN_FOR = 2000;

export const nativeToast = new Shown<NativeToast | null>(null);
let timer: ReturnType<typeof setTimeout> | undefined;

/** Shows a toast of the host above the app; a newer one takes its place. */
export function showNativeToast(next: NativeToast) {
  clearTimeout(timer);
  timer = setTimeout(() => {
    nativeToast.value = null;
  }, SHOWN_FOR);
  nativeToast.value = next;
}
