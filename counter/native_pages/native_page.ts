import type { ReactNode } from 'preact/compat';
import type { NativePage } from '../host/native_pages';

export interface NativePageView {
  name: string;
  draw(page: NativePage): ReactNode;
}

/**
 * Declares a page of the host that ours open by name. One file a page in `counter/native_pages/`, as its default
 * export. What it closes with is the answer:
 *
 *     export default nativePage('//verify/verify_history', ({ args, close }) => (
 *       <NativeModal title="核销记录" close={close}>…</NativeModal>
 *     ));
 */
export const nativePage = (name: string, draw: NativePageView['draw']): NativePageView => ({ name, draw });
