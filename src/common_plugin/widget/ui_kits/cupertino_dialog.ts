import type { Anchor } from '@/toolkit/page_container';
import { showAlert } from '../alert/show_alert';

export const CupertinoDialog = {
  /** Asks whether to close the business day; only a tap on the confirming button is a yes. */
  show: async (anchor: Anchor) =>
    (await showAlert(anchor, '日结后将结束本次营业，确定日结吗？', ['取消', '确定日结'])) === '确定日结',
};
