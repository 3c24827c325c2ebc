import { ServiceError } from '@/qel_net_plugin';

interface Patience {
  /** How often it asks at most. */
  times?: number;
  /** Milliseconds between an answer and the next question. */
  pause?: number;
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
  { times = Number.POSITIVE_INFINITY, pause = 0, giveUp = '异步任务查询超时，请重试' }: Patience = {},
): Promise<Answer> {
  for (let asked = 0; asked < times; asked++) {
    if (asked > 0 && pause > 0) await new Promise((resolve) => setTimeout(resolve, pause));
    const answer = await ask();
    if (answer !== undefined) return answer;
  }
  throw new ServiceError({ message: giveUp });
}
