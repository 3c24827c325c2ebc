import { isRefusal, ServiceError } from '@/qel_net_plugin';
import { writeJson } from '@/toolkit/host_link';
import { newId } from '@/toolkit/new_id';
import { letPass, openRequestsOf, type Purpose, type Sender } from './open_requests';

/** A new number for a request: the server carries out only one request of each number. */
export const idempotentNo = () => `${newId()}:${Date.now()}`;

/** The same request has another number each time that a page puts it together. */
const textOf = (request: object) => {
  const { idempotent_no: _, ...others } = request as Record<string, unknown>;
  return writeJson(others);
};

/**
 * For what fails after the server has taken a request up, such as a question how far it is: nobody knows yet how the
 * request ends. Without the failure's code, the next try goes on with the same number.
 *
 *     sendOnce(request, async (number) => endOf(await begin(number)).catch(stillOpen));
 */
export function stillOpen(thrown: unknown): never {
  const { message, errorData, errorDataInfo } = ServiceError.error(thrown);
  throw new ServiceError({ message, errorData, errorDataInfo });
}

/**
 * Whether a failure says that nothing has been done. A refusal tells only of the request that it answers. Where an
 * earlier try got no answer, only one that names wrong lines speaks for both: the server has looked at the request, and
 * would have known the number of one that it has booked. One that says busy, or sign in, hasn't.
 */
const hasDoneNothing = (thrown: unknown, isRepeated: boolean) =>
  isRefusal(thrown) && (!isRepeated || (thrown as ServiceError).errorDataInfo !== null);

interface Sending extends Sender, Purpose {
  /** For numbers of a form of their own. */
  makeNumber?: () => string;
  /** Asks for the end of the request with this number, which nobody has answered. */
  findOut?: (idempotentNo: string) => Promise<boolean | undefined>;
}

/**
 * Sends what the server must not carry out twice. `send` gets the number for the request: a new one, or, as long as
 * the page is open, that of an equal request whose end nobody knows, because the server may have carried it out.
 * `send` may also wait for the end of a task that the request has begun.
 *
 *     sendOnce({ path, ...params }, (idempotent_no) => callServer(path, { ...params, idempotent_no }, read));
 */
export async function sendOnce<Answer>(
  request: object,
  send: (idempotentNo: string) => Promise<Answer>,
  {
    openRequests = openRequestsOf(),
    makeNumber = idempotentNo,
    creates = null,
    changes = null,
    findOut,
  }: Sending = {},
): Promise<Answer> {
  const text = textOf(request);
  if (creates !== null) await letPass(openRequests, creates, text);
  const earlier = openRequests.get(text);
  const { number } = earlier ?? { number: makeNumber() };
  openRequests.last = text;
  openRequests.set(text, earlier ?? { number });
  try {
    const answer = await send(number);
    openRequests.delete(text);
    openRequests.overtake(changes);
    return answer;
  } catch (error) {
    if (hasDoneNothing(error, !!earlier)) openRequests.delete(text);
    else {
      openRequests.overtake(changes);
      openRequests.set(text, { number, creates, changes, findOut: findOut && (() => findOut(number)) });
    }
    throw error;
  }
}
