import { setting } from '../../host/settings';
import { serverApis } from '../shop';

const reportType = setting({
  name: 'dailyReportType',
  title: '日结方式',
  initial: 1,
  choices: [
    [0, '自然日报表'],
    [1, '营业日报表'],
  ],
});

export default serverApis({
  'korvex.retail.trademanager.query.querydailyreportsubshopswitch/1.0.0': () => ({
    current_report_type: reportType.value,
  }),
});
