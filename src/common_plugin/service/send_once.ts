import { isRefusal, ServiceError } from '@/qel_net_plugin';
import { writeJson } from '@/toolkit/host_link';
import { newId } from '@/toolkit/new_id';
import type { Anchor } from '@/toolkit/page_container';
import { letPass, type Tries, type Try, triesOfPage } from './earlier_tries';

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
 * Whether a failure says that the server has done nothing. A refusal tells only of the request that it answers. Where an
 * earlier try got no answer, only a refusal that names wrong lines speaks for both: the server would have known the
 * number of one that it has booked. One that says busy, or sign in, hasn't looked.
 */
export const hasDoneNothing = (thrown: unknown, isRepeated: boolean) =>
  isRefusal(thrown) && (!isRepeated || (thrown as ServiceError).errorDataInfo !== null);

/** Those of the page that `sendFromPage` sends from. */
let triesOfSender: Tries | undefined;

/** For a page that waits for something before it comes to `sendOnce`: the page of a phone call may be on top by then. */
export async function sendFromPage<Answer>(anchor: Anchor, send: () => Promise<Answer>): Promise<Answer> {
  const tries = triesOfPage(anchor);
  triesOfSender = tries;
  try {
    return await send();
  } finally {
    if (triesOfSender === tries) triesOfSender = undefined;
  }
}

interface Sending {
  /** For numbers of a form of their own. */
  makeNumber?: () => string;
  /**
   * What another request would create a second one of, such as "other out". While an earlier one may have been booked,
   * the clerk is asked first.
   */
  creates?: string | null;
  /** Asks for the end of the request with this number, which nobody has answered. */
  findOut?: (idempotentNo: string) => Promise<boolean | undefined>;
}

/**
 * Sends what the server must not carry out twice. `send` gets the number for the request: a new one, or, as long as
 * the page is open, that of an equal request whose answer never came, because the server may have carried it out.
 * `send` may also wait for the end of a task that the request has begun.
 *
 *     sendOnce({ path, ...params }, (idempotent_no) => callServer(path, { ...params, idempotent_no }, read));
 */
export async function sendOnce<Answer>(
  request: object,
  send: (idempotentNo: string) => Promise<Answer>,
  { makeNumber = idempotentNo, creates = null, findOut }: Sending = {},
): Promise<Answer> {
  const tries = triesOfSender ?? triesOfPage();
  const text = textOf(request);
  if (creates !== null && !tries.has(text)) await letPass(tries, creates);
  const isRepeated = tries.has(text);
  const one: Try = tries.get(text) ?? { number: makeNumber() };
  const { number } = one;
  tries.set(text, one);
  try {
    const answer = await send(number);
    tries.delete(text);
    return answer;
  } catch (error) {
    if (hasDoneNothing(error, isRepeated)) tries.delete(text);
    else tries.set(text, { number, creates, findOut: findOut && (() => findOut(number)) });
    throw error;
  }
}
