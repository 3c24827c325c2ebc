import { QelPersistencePlugin } from '@/qel_persistence_plugin';

const MOST = 10;

let last: Promise<unknown> = Promise.resolve();

/** Else a search that is still being kept would be missing in the panel, or come back after all were forgotten. */
function inTurn<Result>(task: () => Promise<Result>) {
  const result = last.then(task);
  last = result.catch(() => {});
  return result;
}

const read = async (key: string) => ((await QelPersistencePlugin.getArray(key)) ?? []).map(String);

/** The last searches of a page, newest first, which the host keeps under the page's own key. */
export const SearchHistory = {
  /** A history that cannot be read counts as none. */
  query: (key: string) => inTurn(() => read(key)).catch(() => []),

  /** Keeps what has been searched for, each text once. */
  add: (key: string, text: string) =>
    inTurn(async () => {
      if (!text) return;
      const others = (await read(key)).filter((other) => other !== text);
      await QelPersistencePlugin.setArray(key, [text, ...others].slice(0, MOST));
    }),

  clear: (key: string) => inTurn(() => QelPersistencePlugin.removeObjectForKey(key)),
};
