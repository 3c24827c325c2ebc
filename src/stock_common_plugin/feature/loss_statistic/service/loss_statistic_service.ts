import { askUntilDone } from '@/common_plugin/utils/ask_until_done';
import { callServer, ServiceError } from '@/qel_net_plugin';
import { text } from '@/toolkit/model';
import { LossStatisticDetailModel } from '../model/loss_statistic_detail';
import {
  LossStatisticQueryTaskResultModel,
  LossStatisticQueryTaskStatus,
  type LossStatisticSearchSubmitModel,
} from '../model/loss_statistic_request';

const submit = (search: LossStatisticSearchSubmitModel) =>
  callServer(
    'korvex.retail.stock.lossout.report.search.submit/1.0.0',
    { query_analysis: true, ...search.toJson() },
    (result) => text.required.read(result, 'serial_no'),
  );

/** True when the report is there, undefined while the server works on it. */
async function isDone(serial_no: string) {
  const { status, errMsg } = await callServer(
    'korvex.retail.stock.lossout.report.query.taskresult/1.0.0',
    { serial_no },
    (result) => LossStatisticQueryTaskResultModel.fromJson(result),
  );
  if (status === LossStatisticQueryTaskStatus.handling) return undefined;
  if (status === LossStatisticQueryTaskStatus.successed) return true;
  throw new ServiceError({ message: status === null ? '异步任务失败' : errMsg });
}

export const LossStatisticService = {
  /** Lets the server sum up losses and sales, and waits for as long as it takes, or as anybody wants to know. */
  async queryLossStatisticData(search: LossStatisticSearchSubmitModel, isWanted?: () => boolean) {
    const serial_no = await submit(search);
    await askUntilDone(() => isDone(serial_no), { pause: 100, isWanted });
    return callServer('korvex.retail.stock.lossout.query.reportresult/1.0.0', { serial_no }, (result) =>
      LossStatisticDetailModel.fromJson(result),
    );
  },
};
