type Tell = () => void;

/** Each view's records. */
const recordsOf = new WeakMap<object, object>();

export interface Live<T> {
  readonly view: T;
  /** Takes back all that has been changed by the view. */
  takeBack(): void;
}

/** What has changed, each part with a copy from before. */
type Changes = Map<object, { was: object; changed: Tell }>;

/** What the running call has changed. */
let before: Changes | null = null;

/**
 * A view of records that tells of each change in them, however deep, and can take back all of them. Looking for
 * changes afterwards would mean to go through all records after each call, also after one that only reads.
 */
export function live<T extends object>(records: T, changed: Tell): Live<T> {
  const views = new WeakMap<object, object>();
  const everything: Changes = new Map();
  const willChange = (target: object) => {
    for (const changes of before ? [everything, before] : [everything])
      if (!changes.has(target)) changes.set(target, { was: copyOf(target), changed });
    changed();
  };
  const viewOf = (part: object): object => {
    if (recordsOf.has(part)) return part;
    const known = views.get(part);
    if (known) return known;
    const view = new Proxy(part, handler);
    views.set(part, view);
    recordsOf.set(view, part);
    return view;
  };
  const handler: ProxyHandler<object> = {
    get(target, key) {
      const part = Reflect.get(target, key);
      return typeof part === 'object' && part !== null ? viewOf(part) : part;
    },
    set(target, key, next) {
      const part = recordsOf.get(next) ?? next;
      if (Reflect.get(target, key) === part && key in target) return true;
      willChange(target);
      return Reflect.set(target, key, part);
    },
    deleteProperty(target, key) {
      willChange(target);
      return Reflect.deleteProperty(target, key);
    },
  };
  return { view: viewOf(records) as T, takeBack: () => takeBack(everything) };
}

const copyOf = (target: object) => (Array.isArray(target) ? [...target] : { ...target });

/**
 * Runs what changes either all that it means to or, when it fails, nothing. It must not wait for anything. What runs
 * in it may try something in the same way, and go on after that has failed.
 */
export function allOrNothing<T>(run: () => T): { result: T; hasChanged: boolean } {
  const changes: Changes = new Map();
  const outer = before;
  before = changes;
  try {
    const result = run();
    for (const [target, change] of changes) if (outer && !outer.has(target)) outer.set(target, change);
    return { result, hasChanged: changes.size > 0 };
  } catch (error) {
    takeBack(changes);
    throw error;
  } finally {
    before = outer;
  }
}

function takeBack(changes: Changes) {
  for (const [target, { was, changed }] of changes) {
    restore(target, was);
    changed();
  }
  changes.clear();
}

function restore(target: object, was: object) {
  if (Array.isArray(target)) target.length = 0;
  else for (const key of Object.keys(target)) Reflect.deleteProperty(target, key);
  Object.assign(target, was);
}
