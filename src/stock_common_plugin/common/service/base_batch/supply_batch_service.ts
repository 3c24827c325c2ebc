import type { OpenRequests } from '@/common_plugin/service/open_requests';
import { idempotentNo, sendOnce, stillOpen } from '@/common_plugin/service/send_once';
import { askUntilDone } from '@/common_plugin/utils/ask_until_done';
import { callServer, ServiceError } from '@/qel_net_plugin';
import { writeJson } from '@/toolkit/host_link';
import { listOf, model, text } from '@/toolkit/model';
import { ErrorItems, OrderErrorItems } from '../../../feature/stock/model/order_error_items';
import { ServiceErrorExt } from '../../utils/service_error_ext';
import { purposeOf } from '../post_order';
import type { ProcessingDataInterface } from './processing_data_interface';

/** How an order with many lines has ended. */
export interface SupplyBatchTaskResponse {
  success: boolean;
  /** Why it failed. */
  msg: string | null;
  /** The lines that the server refused. */
  errorItems: ErrorItems[] | null;
}

class InnerFailedReason extends model('InnerFailedReason', {
  msg: text,
  errorItems: listOf(() => ErrorItems),
}) {}

const TaskStatus = model('TaskStatus', { status: text });

const PAGE = 100;

/** Numbers for the parts of an order and their lines: the same each time that it is sent with the same number. */
function numbersOf(orderNo: string) {
  const [id, time] = orderNo.split(':');
  let count = 0;
  return () => `${id}:${Number(time) + ++count}`;
}

/**
 * The tasks whose last part has gone out and whose end nobody knows, by the number of their order: the server works off
 * no others.
 */
const completeTasks = new Map<string, string>();

/** Sends orders with many lines: in parts, as a task that the server works off afterwards. */
export const SupplyBatchService = {
  /**
   * Sends an order and waits for the end of its task. Sent again without a change, it is the same task, until the
   * server has said how that ended.
   */
  startBatchTask(
    data: ProcessingDataInterface,
    openRequests?: OpenRequests,
  ): Promise<SupplyBatchTaskResponse> {
    const { requestTaskIdApi, requestTaskIdParams, items } = data;
    return sendOnce(
      { ...requestTaskIdParams, requestTaskIdApi, items },
      async (orderNo) => {
        const taskId = await createBatchTaskId(data, orderNo);
        const end = await endOfTask(data, taskId, orderNo).catch(stillOpen);
        completeTasks.delete(orderNo);
        return end;
      },
      {
        openRequests,
        ...purposeOf(requestTaskIdApi, requestTaskIdParams),
        findOut: async (orderNo) => {
          const taskId = completeTasks.get(orderNo);
          return taskId !== undefined && taskStatusCheck(data, taskId, { times: 10 });
        },
      },
    );
  },

  /** Makes of a failed task the failure that `postOrder` gives, which names the lines that the server refused. */
  requireSuccess({ success, msg, errorItems }: SupplyBatchTaskResponse) {
    if (success) return;
    const errorDataInfo = errorItems?.length ? new OrderErrorItems({ errorItems }) : null;
    throw new ServiceError<OrderErrorItems>({ message: msg, errorDataInfo });
  },
};

async function endOfTask(
  data: ProcessingDataInterface,
  taskId: string,
  orderNo: string,
): Promise<SupplyBatchTaskResponse> {
  await batchUploadItems(data, taskId, orderNo);
  if (await taskStatusCheck(data, taskId)) return { success: true, msg: null, errorItems: null };
  const { msg, errorItems } = await queryTaskFailedErrorItems(data, taskId);
  return { success: false, msg, errorItems };
}

const createBatchTaskId = (data: ProcessingDataInterface, idempotent_no: string) =>
  callServer(data.requestTaskIdApi, { ...data.requestTaskIdParams, idempotent_no }, (result) =>
    text.required.read(result, 'task id'),
  );

/** An order without changed lines is one empty part. */
async function batchUploadItems(data: ProcessingDataInterface, taskId: string, orderNo: string) {
  const parts = data.items.length > 0 ? data.items : [[]];
  const { itemTaskIdKey, areItemsNumbered, batchNoOf = (number: number) => number } = data;
  const nextNumber = numbersOf(orderNo);
  for (const [index, part] of parts.entries()) {
    const partNo = nextNumber();
    const items = part.map((item) => ({
      ...item,
      ...(areItemsNumbered && { idempotent_no: nextNumber() }),
      ...(itemTaskIdKey && { [itemTaskIdKey]: taskId }),
    }));
    const params = {
      ...data.itemsUploadParams,
      idempotent_no: partNo,
      batch_no: batchNoOf(index + 1),
      items: data.itemsJsonEncode ? writeJson(items) : items,
      [data.itemsTaskIdKey]: taskId,
      [data.itemsFinishKey]: index === parts.length - 1,
      [data.itemsStartKey]: index === 0,
    };
    if (index === parts.length - 1) completeTasks.set(orderNo, taskId);
    await callServer(data.itemsUploadApi, params, () => null);
  }
}

/** Whether the server has booked the order; waits for the end. */
const taskStatusCheck = (
  { taskStatusApi, taskIdQueryKey }: ProcessingDataInterface,
  taskId: string,
  { times = 100 } = {},
) =>
  askUntilDone(
    async () => {
      const params = { idempotent_no: idempotentNo(), [taskIdQueryKey]: taskId };
      const { status } = await callServer(taskStatusApi, params, (result) => TaskStatus.fromJson(result));
      return status === 'HANDLING' ? undefined : status === 'HANDLED';
    },
    { times, pause: 300 },
  );

/** All lines that the server refused, page by page. */
async function queryTaskFailedErrorItems(data: ProcessingDataInterface, taskId: string) {
  const all: ErrorItems[] = [];
  for (let page = 1; ; page++) {
    const { msg, errorItems } = await failedPage(data, taskId, page);
    all.push(...(errorItems ?? []));
    if (errorItems?.length !== PAGE) return { msg: msg ?? '异步任务失败', errorItems: all };
  }
}

/** A page of refused lines; with a message when the server names them by refusing to answer. */
async function failedPage(data: ProcessingDataInterface, taskId: string, page_no: number) {
  const params = { [data.taskIdQueryKey]: taskId, page_no, page_size: PAGE };
  try {
    const { errorItems } = await callServer(data.queryTaskFailReasonApi, params, (result) =>
      InnerFailedReason.fromJson(result),
    );
    return { msg: null, errorItems };
  } catch (thrown) {
    const error = ServiceError.error<OrderErrorItems>(thrown);
    ServiceErrorExt.transformErrorDataToOrderErrorItems(error);
    return { msg: error.message, errorItems: error.errorDataInfo?.errorItems ?? null };
  }
}
