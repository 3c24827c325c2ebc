import { ServiceError } from '@/qel_net_plugin';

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
    if (error.code !== null) throw error;
    throw new UnansweredError({ message: `${error.message}（${whereToLook}）` });
  });

/**
 * For what creates something that then stands in a list, which loads anew when the page closes:
 *
 *     await KQLoading.during(anchor, () => mayBeSaved(RelationService.create(relation)));
 */
export const mayBeSaved = <Answer>(answer: Promise<Answer>) => mayBeDone(answer, '是否已保存，以列表为准');
