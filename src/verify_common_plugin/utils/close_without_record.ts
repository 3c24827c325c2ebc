import { KQToast } from '@/qelkitplugins_ui';
import type { Id } from '@/toolkit/model';
import { type Anchor, closePage } from '@/toolkit/page_container';

/** A page that was opened without the id of its record says so and closes. */
export function closeWithoutRecord(page: { anchor: Anchor; state: { recordId: Id | null } }) {
  if (page.state.recordId !== null) return;
  KQToast.show(null, '数据加载失败，请重试');
  closePage(page.anchor);
}
