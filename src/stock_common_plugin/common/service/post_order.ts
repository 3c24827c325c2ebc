import type { Purpose, Sender } from '@/common_plugin/service/open_requests';
import { sendOnce } from '@/common_plugin/service/send_once';
import { callServer, ServiceError } from '@/qel_net_plugin';
import { writeJson } from '@/toolkit/host_link';
import { ServiceErrorExt } from '../utils/service_error_ext';

/** Passes a failure on with the lines that the server refused, as its `errorDataInfo`. */
function withRefusedLines(thrown: unknown): never {
  const error = ServiceError.error(thrown);
  ServiceErrorExt.transformErrorDataToOrderErrorItems(error);
  throw error;
}

/** A request to this API makes a new order, the part of one that comes `after` others, or changes a saved order. */
export function purposeOf(
  path: string,
  { biz_bill_no }: Record<string, unknown>,
  after: unknown = null,
): Purpose {
  if (!biz_bill_no) return { creates: path };
  return after === null
    ? { changes: String(biz_bill_no) }
    : { creates: writeJson([path, biz_bill_no, after]) };
}

/**
 * Sends an order. Sent again because no answer came, it is booked once. When the server refuses lines, the failure
 * names them.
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
    { ...purposeOf(path, params, after), openRequests },
  );

/** Reads the number of a new order. If a reply without one counted as an answer, the next try would make another. */
export function requiredOrderNo(result: unknown): string {
  if (typeof result === 'string' && result) return result;
  throw new ServiceError({ message: '未收到单号，请重试' });
}
