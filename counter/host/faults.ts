import { HostError, readJson, writeJson } from '@/toolkit/host_link';

export interface RefusalOf {
  code: number | string;
  message: string;
  error_data?: unknown;
}

type Outcome = { result: unknown } | { refusal: RefusalOf } | { broken: true } | { lost: true };

interface Armed {
  delay?: number;
  outcome?: Outcome;
}

const armed = new Map<string, Armed[]>();

/**
 * Arms the next call of a name: a server API's path with its version, or "channel/method".
 * A delay joins the outcome armed for the same call; a second outcome waits for the call after it.
 */
export function arm(name: string, part: Armed) {
  const waiting = armed.get(name) ?? [];
  const free = waiting.find((one) => (part.outcome ? one.outcome : one.delay) === undefined);
  if (free) Object.assign(free, part);
  else waiting.push({ ...part });
  armed.set(name, waiting);
}

/** Changes a copy of a reply, or returns another. No boolean: that is what `delete reply.id` gives. */
// biome-ignore lint/suspicious/noExplicitAny: each call has a reply of its own
export type Change = (reply: any) => object | string | null | undefined;

const changes = new Map<string, Change>();

/** Changes all replies of a name from now on; a later change takes the place of the first. */
export function alter(name: string, change: Change) {
  changes.set(name, change);
}

async function altered(change: Change, answer: () => unknown) {
  const reply = readJson(writeJson(await answer()));
  const other = await change(reply);
  return other === undefined ? reply : other;
}

export function disarm() {
  armed.clear();
  changes.clear();
}

/** Answers a call of a name: as armed for it, else as `answer` does. */
export async function withFaults(
  name: string,
  answer: () => unknown,
  refused: (refusal: RefusalOf) => Error,
): Promise<unknown> {
  const next = armed.get(name)?.shift();
  const change = changes.get(name);
  const given = outcomeOf(next?.outcome, change ? () => altered(change, answer) : answer, refused);
  // Only the reply is late: the call is taken up in its turn, so that its answer can be out of date on arrival.
  if (next?.delay) {
    given.catch(() => {});
    await new Promise((resolve) => setTimeout(resolve, next.delay));
  }
  return given;
}

async function outcomeOf(
  outcome: Outcome | undefined,
  answer: () => unknown,
  refused: (refusal: RefusalOf) => Error,
) {
  if (!outcome) return answer();
  if ('result' in outcome) return outcome.result;
  if ('refusal' in outcome) throw refused(outcome.refusal);
  if ('lost' in outcome) await outcomeOf(undefined, answer, refused).catch(() => {});
  throw new HostError('network', '网络连接失败，请检查网络后重试');
}
