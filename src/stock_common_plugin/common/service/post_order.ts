import type { Purpose, Sender } from '@/common_plugin/service/open_requests';
import { sendOnce } from '@/common_plugin/service/send_once';
import { callServer, ServiceError } from '@/qel_net_plugin';
import { ServiceErrorExt } from '../utils/service_error_ext';

/** Passes a failure on with the lines that the server refused, as its `errorDataInfo`. */
function withRefusedLines(thrown: unknown): never {
  const error = ServiceError.error(thrown);
  ServiceErrorExt.transformErrorDataToOrderErrorItems(error);
  throw error;
}

/** A request to this API makes a new order, books a part of a saved one, or changes a saved one. */
export function purposeOf(path: string, { biz_bill_no }: Record<string, unknown>, isPart = false): Purpose {
  if (!biz_bill_no) return { creates: path };
  return isPart ? { creates: `${path} ${biz_bill_no}` } : { changes: String(biz_bill_no) };
}

/**
 * Sends an order. Sent again because no answer came, it is booked once. When the server refuses lines, the failure
 * names them. For a part of an order, `after` is what was booked before: an equal part after another one is a new one.
 */
export const postOrder = <Answer>(
  path: string,
  params: Record<string, unknown>,
  read: (result: unknown) => Answer,
  { after = null, openRequests }: Sender & { after?: unknown } = {},
): Promise<Answer> =>
  sendOnce(
    { ...params, path, after },
    (idempotent_no) => callServer(path, { ...params, idempotent_no }, read).catch(withRefusedLines),
    { ...purposeOf(path, params, after !== null), openRequests },
  );

/** Reads the number of a new order. If a reply without one counted as an answer, the next try would make another. */
export function requiredOrderNo(result: unknown): string {
  if (typeof result === 'string' && result) return result;
  throw new ServiceError({ message: '未收到单号，请重试' });
}
