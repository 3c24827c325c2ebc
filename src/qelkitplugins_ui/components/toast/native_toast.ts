import { hostChannel, invoke, takes } from '@/toolkit/host_link';
import { any } from '@/toolkit/model';

/** The kind of a toast that the host draws, as it is told. */
export const KQToastType = { normal: 0, warning: 1, success: 2 } as const;
/** Where a toast stands, as the host is told. */
export const KQToastAlignment = { top: 0, center: 1 } as const;

const channel = hostChannel('qelkitplugins_ui', {
  showToast: takes<{ message: string; type: number; alignment: number }>().gives(any),
});

export function showNativeToast(message: string, type: number, alignment: number) {
  void invoke(channel, 'showToast', { message, type, alignment });
}
