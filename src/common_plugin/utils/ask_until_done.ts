import { ServiceError } from '@/qel_net_plugin';
import { wait } from '@/toolkit/wait';

interface Patience {
  /** How often it asks at most. */
  times?: number;
  /** Milliseconds between an answer and the next question. */
  pause?: number;
  /** Milliseconds after which it gives up, also on a question that has no answer yet. */
  within?: number;
  /** For a task that may never end: whether anybody still waits for it. */
  isWanted?: () => boolean;
  /** What the failure says when it gives up. */
  giveUp?: string;
}

/**
 * Asks for a task of the server until it is done: `ask` gives undefined while it still runs, and throws when it has
 * failed. Fails with a `ServiceError` after the last time.
 *
 *     const report = await askUntilDone(async () => {
 *       const { status, url } = await taskOf(id);
 *       return status === 'HANDLING' ? undefined : url;
 *     }, { times: 15 });
 */
export async function askUntilDone<Answer>(
  ask: () => Promise<Answer | undefined>,
  {
    times = Number.POSITIVE_INFINITY,
    pause = 0,
    within,
    isWanted = () => true,
    giveUp = '异步任务查询超时，请重试',
  }: Patience = {},
): Promise<Answer> {
  let isOver = false;
  const askOn = async () => {
    for (let asked = 0; asked < times && !isOver && isWanted(); asked++) {
      if (asked > 0 && pause > 0) await wait(pause);
      const answer = isOver ? undefined : await ask();
      if (answer !== undefined) return answer;
    }
    throw new ServiceError({ message: giveUp });
  };
  if (within === undefined) return askOn();
  const end = new Promise<never>((_, reject) => {
    setTimeout(() => {
      isOver = true;
      reject(new ServiceError({ message: giveUp }));
    }, within);
  });
  return Promise.race([askOn(), end]);
}
