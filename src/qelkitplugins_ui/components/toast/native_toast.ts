import { invoke } from '@/toolkit/host_link';
import { uiChannel } from '../../qelkitplugins_ui';

/** The kind of a toast that the host draws, as it is told. */
export const KQToastType = { normal: 0, warning: 1, success: 2 } as const;
/** Where a toast stands, as the host is told. */
export const KQToastAlignment = { top: 0, center: 1 } as const;

export function showNativeToast(message: string, type: number, alignment: number) {
  void invoke(uiChannel, 'showToast', { message, type, alignment });
}
