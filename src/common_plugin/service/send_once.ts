import { ServiceError } from '@/qel_net_plugin';
import { writeJson } from '@/toolkit/host_link';
import { newId } from '@/toolkit/new_id';
import { pageContainer } from '@/toolkit/page_container';

/** A new number for a request: the server carries out only one request of each number. */
export const idempotentNo = () => `${newId()}:${Date.now()}`;

const NO_PAGE = {};

/** The numbers of the requests that nobody has answered yet, by the page that sent them. */
const unanswered = new WeakMap<object, Map<string, string>>();

/** Those of the page on top. A draft that is gone on with on another page takes them along. */
export function numbersOfPage() {
  const page = pageContainer.top ?? NO_PAGE;
  const numbers = unanswered.get(page) ?? new Map<string, string>();
  unanswered.set(page, numbers);
  return numbers;
}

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
 * Sends what the server must not carry out twice. `send` gets the number for the request: a new one, or, as long as
 * the page is open, that of an equal request whose answer never came, because the server may have carried it out.
 * `send` may also wait for the end of a task that the request has begun. `makeNumber` is for numbers of a form of their
 * own.
 *
 *     sendOnce({ path, ...params }, (idempotent_no) => callServer(path, { ...params, idempotent_no }, read));
 */
export async function sendOnce<Answer>(
  request: object,
  send: (idempotentNo: string) => Promise<Answer>,
  makeNumber = idempotentNo,
): Promise<Answer> {
  const numbers = numbersOfPage();
  const text = textOf(request);
  const number = numbers.get(text) ?? makeNumber();
  numbers.set(text, number);
  try {
    const answer = await send(number);
    numbers.delete(text);
    return answer;
  } catch (error) {
    // Only the server's own refusals have a code.
    if (error instanceof ServiceError && error.code !== null) numbers.delete(text);
    else numbers.set(text, number);
    throw error;
  }
}
