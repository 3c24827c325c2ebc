import { hostChannel, invoke, takes } from '@/toolkit/host_link';
import { any, bool, int, list, text } from '@/toolkit/model';

const nothing = any;
const key = takes<{ key: string }>();
const value = <T>() => takes<{ key: string; value: T }>();

const store = hostChannel('qel_persistence_plugin', {
  getBOOL: key.gives(bool),
  setBOOL: value<boolean>().gives(nothing),
  getString: key.gives(text),
  setString: value<string>().gives(nothing),
  getInt: key.gives(int),
  setInt: value<number>().gives(nothing),
  getArray: key.gives(list(any)),
  setArray: value<readonly unknown[]>().gives(nothing),
  removeObjectForKey: key.gives(nothing),
});

/** The host's key-value store: what the app remembers between visits. A key that was never set reads as null. */
export const QelPersistencePlugin = {
  getBOOL: (key: string) => invoke(store, 'getBOOL', { key }),
  getString: (key: string) => invoke(store, 'getString', { key }),
  getInt: (key: string) => invoke(store, 'getInt', { key }),
  getArray: (key: string) => invoke(store, 'getArray', { key }),

  async setBOOL(key: string, value: boolean): Promise<void> {
    await invoke(store, 'setBOOL', { key, value });
  },
  async setString(key: string, value: string): Promise<void> {
    await invoke(store, 'setString', { key, value });
  },
  async setInt(key: string, value: number): Promise<void> {
    await invoke(store, 'setInt', { key, value });
  },
  async setArray(key: string, value: readonly unknown[]): Promise<void> {
    await invoke(store, 'setArray', { key, value });
  },
  async removeObjectForKey(key: string): Promise<void> {
    await invoke(store, 'removeObjectForKey', { key });
  },
};

/**
 * For what a page only takes over from the last time, such as a sort order. When it cannot be read, the page goes on
 * without it:
 *
 *     const sort = await remembered(QelPersistencePlugin.getString(key));
 */
export const remembered = <Value>(reading: Promise<Value | null>): Promise<Value | null> =>
  reading.catch(() => null);
