/*
 * Runs the loss report service against a demo host. Each query submits a search for yesterday,
 * polls the task's status until it is settled and then reads the report. One test follows that
 * path to its end, the other overrides the status answer to make the polling fail.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { DatePeriod } from '../../../common/widget/qel_period_picker/date_period';
import { LossStatisticSearchSubmitModel } from '../model/loss_statistic_request';
import { LossStatisticService } from './loss_statistic_service';

const STATUS = 'korvex.retail.stock.lossout.report.query.taskresult/1.0.0';

const yesterday = (lossReason?: number) => {
  const { startTimeStamp: recordDateStart, endTimeStamp: recordDateEnd } = new DatePeriod('yesterday');
  return LossStatisticService.queryLossStatisticData(
    new LossStatisticSearchSubmitModel({ recordDateStart, recordDateEnd, lossReason }),
  );
};

it('asks for the report until it is there', async () => {
  const counter = demoHost();
  const { items, productNum, totalLossRate } = await yesterday();
  expect(productNum).toBeGreaterThan(0);
  expect(items).toMatchObject([{ lossRate: totalLossRate }]);
  expect(await counter.sent(STATUS)).toHaveLength(4);
});

it('fails with what the server says of its task, or without a known status', async () => {
  const counter = demoHost();
  counter.answer(STATUS, { status: 1, err_msg: '数据量过大' });
  await expect(yesterday()).rejects.toMatchObject({ message: '数据量过大' });
  // No status and a code outside the enum end alike: the status reads as null, so the fixed text
  // stands in for the server's own message.
  for (const unknown of [{}, { status: 3 }]) {
    counter.answer(STATUS, unknown);
    await expect(yesterday()).rejects.toMatchObject({ message: '异步任务失败' });
  }
});
