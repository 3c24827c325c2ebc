/** Whether any of them comes, as soon as that is known. */
const anyComes = (answers: readonly Promise<unknown>[]) =>
  new Promise<boolean>((resolve) => {
    for (const answer of answers) answer.then(() => resolve(true)).catch(() => {});
    void Promise.allSettled(answers).then(() => resolve(false));
  });

/**
 * Asks for pages together: one after the other, ten late answers would hold up the page, and whoever waits for it.
 *
 * One that fails where another comes is asked for once more, as long as it `isWanted`: of ten pages one fails now and
 * then, and the others would have come in vain. Where all fail, the clerk hears of it at once.
 */
export function askForPages<Reply>(
  first: number,
  last: number,
  ask: (pageNo: number) => Promise<Reply>,
  isWanted: () => boolean,
): Promise<Reply[]> {
  const answers = Array.from({ length: last - first + 1 }, (_, at) => ask(first + at));
  const othersCome = anyComes(answers);
  const orAgain = (answer: Promise<Reply>, at: number) =>
    answer.catch(async (error) => {
      if ((await othersCome) && isWanted()) return ask(first + at);
      throw error;
    });
  return Promise.all(answers.map(orAgain));
}
