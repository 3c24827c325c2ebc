/** What was chosen on a page or picker of the host: null where it was left, for which the host may also send `{}`. */
export const answerOf = (reply: unknown): unknown => (isEmptyMap(reply) ? null : reply);

const isEmptyMap = (reply: unknown) =>
  typeof reply === 'object' && !Array.isArray(reply) && Object.keys(reply ?? {}).length === 0;
