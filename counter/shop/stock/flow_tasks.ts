/*
 * Answers the queries about movements between stores that the server could not book: their number,
 * a page of them, and the goods that held one up. The tasks are seeded from transfers by bill
 * number and keep no status themselves. One counts as failed while its transfer still stands at
 * the step before the movement, so moving the transfer on takes it out of both count and list.
 */
import { MapExt } from '@/common_plugin/utils/map_ext';
import { stores } from '../organisation/stores';
import { type Id, pageOf, records, refuse, serverApis } from '../shop';
import { TRANSFER_STATUS } from './first_transfers';
import { itemOf } from './refused_lines';
import { transferOf } from './transfers';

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

const [OUT, IN] = [1, 2];

const tasks = records<FlowTask>('flow_tasks', () => {
  // The bill numbers follow from the places in `firstTransfers`: DB0010 is its tenth entry, so a
  // transfer put in before that would shift what is named here.
  const failed: [billNo: string, direction: number, message: string, errorMsg: string][] = [
    ['DB0001', OUT, '库存不足，自动出库失败', '库存不足'],
    ['DB0010', OUT, '库存不足，自动出库失败', '库存不足'],
    ['DB0011', IN, '商品盘点中，自动入库失败', '商品盘点中，不可出入库'],
  ];
  return failed.map(([billNo, direction, message, errorMsg], index) => {
    const { fromId, toId, lines } = transferOf(billNo);
    // Two lines at most: of the four in DB0010, the chocolate and the milk.
    const refused = lines.slice(0, 2).map(({ skuId }) => ({ skuId, errorMsg }));
    const serialNo = `LZ000${index + 1}`;
    return { id: index + 1, serialNo, billNo, direction, fromId, toId, message, refused };
  });
});

/** Those that nobody has done by hand since. */
const failedTasks = () =>
  tasks.rows.filter(({ billNo, direction }) => {
    // OUT waits at toSend, IN at toReceive; with any other status the task is left out.
    const { toSend, toReceive } = TRANSFER_STATUS;
    return transferOf(billNo).status === (direction === OUT ? toSend : toReceive);
  });

export default serverApis({
  'korvex.retail.stock.scm.flow.status.bar.query/1.0.0': () => ({
    flow_fail_count: failedTasks().length,
  }),

  'korvex.retail.stock.scm.flow.fail.query.page/1.0.0': (params) =>
    MapExt.camelToSnakeCase(
      pageOf(failedTasks(), params, (task) => ({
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
    // Looks through all tasks, so one that is no longer listed as failed can still be opened.
    const task = tasks.rows.find(({ serialNo }) => serialNo === params.serial_no);
    if (!task) refuse(404, `没有找到任务 ${params.serial_no}`);
    return pageOf(task.refused, params, (line) => MapExt.camelToSnakeCase(itemOf(line))).items;
  },
});
