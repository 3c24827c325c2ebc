import { readJson } from '@/toolkit/host_link';
import { ReadError, Rule, type Where } from '@/toolkit/model';

/** A host reply that is JSON written as a text. The text must be there; the JSON in it may be null. */
export const jsonText = <T>(content: Rule<T>): Rule<T> =>
  new Rule<T>(
    (value, where) => content.read(parse(value, where), where),
    (value) => JSON.stringify(content.write(value)),
    null,
  );

function parse(value: unknown, where: Where): unknown {
  if (typeof value !== 'string')
    throw new ReadError(`${where}: the host answered ${typeof value} in place of JSON text.`);
  try {
    return readJson(value);
  } catch (error) {
    throw new ReadError(`${where}: the host's answer is no JSON: ${(error as Error).message}`);
  }
}
