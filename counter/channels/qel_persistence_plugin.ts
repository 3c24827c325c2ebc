/*
 * Answers typed reads and writes from one kept record. The type in a method's name plays no part:
 * what one setter stores, each getter can read.
 */
import { kept } from '../host/kept';
import { twin } from '../host/twin';

/** What the host itself writes before the app reads it. */
const store = kept<Record<string, unknown>>('persistence', () => ({
  STOCK_ALLOT_IN_MODE: 0,
  STOCK_ALLOT_OUT_MODE: 0,
}));

/**
 * A stored 0 or false comes back as it is.
 */
const get = ({ key }: { key: string }) => store.value[key] ?? null;
const set = ({ key, value }: { key: string; value: unknown }) => {
  store.value[key] = value;
};

export default twin('qel_persistence_plugin', {
  getBOOL: get,
  getString: get,
  getInt: get,
  getArray: get,
  setBOOL: set,
  setString: set,
  setInt: set,
  setArray: set,
  removeObjectForKey: ({ key }) => {
    delete store.value[key];
  },
});
