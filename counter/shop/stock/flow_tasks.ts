import { MapExt } from '@/common_plugin/utils/map_ext';
import { stores } from '../organisation/stores';
import { type Id, pageOf, records, refuse, serverApis } from '../shop';
import { goods } from './goods';
import { itemOf } from './refused_lines';

/** A movement between stores that the server should have booked by itself, and could not. */
interface FlowTask {
  id: number;
  serialNo: string;
  billNo: string;
  /** 1 leaves the first store, 2 enters the second. */
  direction: number;
  fromId: number;
  toId: number;
  message: string;
  refused: { skuId: Id; errorMsg: string }[];
}

const failedTasks = records<FlowTask>('flow_tasks', () => [
  {
    id: 1,
    serialNo: 'LZ0001',
    billNo: 'DB0001',
    direction: 1,
    fromId: stores.rows[1]?.id ?? 0,
    toId: stores.rows[0]?.id ?? 0,
    message: '库存不足，自动出库失败',
    refused: goods.rows.slice(0, 2).map(({ id }) => ({ skuId: id, errorMsg: '库存不足' })),
  },
]);

export default serverApis({
  'korvex.retail.stock.scm.flow.status.bar.query/1.0.0': () => ({
    flow_fail_count: failedTasks.rows.length,
  }),

  'korvex.retail.stock.scm.flow.fail.query.page/1.0.0': (params) =>
    MapExt.camelToSnakeCase(
      pageOf(failedTasks.rows, params, (task) => ({
        serialNo: task.serialNo,
        bizBillNo: task.billNo,
        operateType: task.direction,
        fromLpnId: task.fromId,
        fromLpnName: stores.get(task.fromId).name,
        toLpnId: task.toId,
        toLpnName: stores.get(task.toId).name,
        status: -1,
        error: { errorType: 1, errorMsg: task.message },
      })),
    ),

  'korvex.retail.stock.scm.flow.error.items.query/1.0.0': (params) => {
    const task = failedTasks.rows.find(({ serialNo }) => serialNo === params.serial_no);
    if (!task) refuse(404, `没有找到任务 ${params.serial_no}`);
    return pageOf(task.refused, params, (line) => MapExt.camelToSnakeCase(itemOf(line))).items;
  },
});
