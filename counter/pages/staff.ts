/*
 * Lists the shift handover pages and the daily report as one menu group.
 */
import { menuGroup } from './pages';

export default menuGroup({
  title: '交接班',
  order: 80,
  pages: {
    '//staff/main_handover': { title: '交接班', args: () => ({}) },
    '//staff/handover_record': '交接班记录',
    '//staff/daily_report': '日结报表',
  },
});
