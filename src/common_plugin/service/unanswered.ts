import { isRefusal, ServiceError } from '@/qel_net_plugin';
import { newId } from '@/toolkit/new_id';
import { letPass, openRequestsOf } from './open_requests';

/** The server has not answered: nobody knows whether it has carried the request out. */
export class UnansweredError extends ServiceError {
  override name = 'UnansweredError';
}

/**
 * For what the server would carry out a second time, as it knows no "idempotent_no": when no answer comes, the message
 * says where to look before trying again.
 */
export const mayBeDone = <Answer>(answer: Promise<Answer>, whereToLook: string): Promise<Answer> =>
  answer.catch((error: ServiceError) => {
    if (isRefusal(error)) throw error;
    throw new UnansweredError({ code: error.code, message: `${error.message}（${whereToLook}）` });
  });

/** For what stands in a list, which loads anew when the page closes. */
export const mayBeSaved = <Answer>(answer: Promise<Answer>) => mayBeDone(answer, '是否已保存，以列表为准');

/**
 * For a form that creates something, which then stands in such a list. After a lost answer the clerk is asked before
 * another one is created:
 *
 *     await KQLoading.during(anchor, () => createOnce(() => RelationService.create(relation)));
 *
 * Where something is awaited first, ask for the `openRequests` before that.
 */
export async function createOnce<Answer>(
  create: () => Promise<Answer>,
  openRequests = openRequestsOf(),
): Promise<Answer> {
  await letPass(openRequests, 'form');
  return mayBeSaved(create()).catch((error) => {
    const number = newId();
    if (error instanceof UnansweredError) openRequests.set(number, { number, creates: 'form' });
    throw error;
  });
}

/**
 * For what stands in a list that is on the screen. When no answer comes, the list is read again, and so tells the clerk
 * whether it was saved. He hears of the lost answer at once: the list may be late, too, and he goes on with the next job.
 *
 *     await orShowAnew(
 *       KQLoading.during(anchor, () => mayBeSaved(GoodsService.changePrice(goods))),
 *       () => dispatch(goods.reload()),
 *     );
 */
export const orShowAnew = <Answer>(saving: Promise<Answer>, readAgain: () => unknown): Promise<Answer> =>
  saving.catch((error) => {
    // Why the list can't be read either, nobody needs to know beside the first failure.
    if (error instanceof UnansweredError) void Promise.resolve(readAgain()).catch(() => {});
    throw error;
  });
