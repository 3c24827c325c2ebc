/*
 * Starts small pages without rendering them and checks where a dispatched action goes: to the
 * dispatcher's own effect, to those of the other components, or on to the reducers. `start` builds
 * the page that several tests share, with one child component in two slots. Its effects and
 * reducers write to the common list `heard`, whose order shows the path. `start` must run before
 * `left` is used, because the left child's `initState` effect fills it in.
 */
import { expect, it } from 'vitest';
import {
  actionTypes,
  component,
  copyWith,
  type Dispatch,
  type EffectContext,
  effectTable,
  Lifecycle,
  page,
  payload,
  reducerTable,
  slot,
  startPage,
  type ViewProps,
} from './index';

const Talk = actionTypes('Talk', {
  own: payload<number>(),
  shared: payload(),
  fromChild: payload(),
  aside: payload(),
  hear: payload<string>(),
  nested: payload(),
});

interface Child {
  name: string;
}
interface State {
  heard: string[];
  left: Child;
  right: Child;
}

const heard: string[] = [];
let left: EffectContext<Child>;

const child = component({
  view: (_: ViewProps<Child>) => null,
  effects: effectTable<Child>()
    .on(Lifecycle.initState, (context) => {
      // Both slots hold the same component, so only the name in its state tells which one this
      // context belongs to.
      if (context.state.name === 'left') left = context;
    })
    .on(Talk.fromChild, (context) => {
      heard.push(`${context.state.name}'s effect`);
      return 'answered';
    })
    .on(Talk.shared, (context) => heard.push(`${context.state.name}'s effect`))
    .on(Talk.aside, (context) => heard.push(`${context.state.name}'s effect`)),
  reducers: reducerTable<Child>().on(Talk.shared, (state) => {
    heard.push(`${state.name}'s reducer`);
    return state;
  }),
});

let dispatchLater: Dispatch = () => {};
const start = () => {
  // Emptied in place, because the effects and reducers hold on to this very array.
  heard.length = 0;
  return startPage(
    page({
      initState: (): State => ({ heard: [], left: { name: 'left' }, right: { name: 'right' } }),
      view: (_: ViewProps<State, 'left' | 'right'>) => null,
      slots: { left: slot('left', child), right: slot('right', child) },
      effects: effectTable<State>()
        .on(Talk.own, async (_, value) => value * 2)
        .on(Talk.aside, () => heard.push("page's effect"))
        .on(Talk.fromChild, () => heard.push("page's effect")),
      reducers: reducerTable<State>()
        .on(Talk.shared, (state) => {
          heard.push("page's reducer");
          return state;
        })
        .on(Talk.own, (state) => {
          // The page has its own effect for `Talk.own`, which takes the action before it gets to
          // the reducers; this entry would show up in `heard`.
          heard.push('never');
          return state;
        })
        .on(Talk.hear, (state, text) => copyWith(state, { heard: [...state.heard, text] }))
        .on(Talk.nested, (state) => {
          // Run at once, this would change a state that the reducer is still replacing: the copy
          // below is made from the older `state` and would lose the text.
          dispatchLater(Talk.hear('dispatched by a reducer'));
          return copyWith(state, { heard: [...state.heard, 'nested'] });
        }),
    }),
  );
};

it("the dispatcher's own effect takes the action, and its answer comes back", async () => {
  const { dispatch } = start();
  expect(await dispatch(Talk.own(21))).toBe(42);
  expect(left.dispatch(Talk.fromChild())).toBe('answered');
  expect(heard).toEqual(["left's effect"]);
});

it('an action that the dispatcher has no effect for goes to all other effects, then to the reducers', () => {
  const { dispatch } = start();
  // The page has no effect for this action, so both children's effects run, and then the reducers
  // from the page down, in the order of the slots.
  dispatch(Talk.shared());
  expect(heard).toEqual([
    "left's effect",
    "right's effect",
    "page's reducer",
    "left's reducer",
    "right's reducer",
  ]);
});

it("a broadcast reaches the other components' effects and nothing else", () => {
  start();
  // The sender is left out in both broadcasts. `aside` reaches the page and the right child;
  // `shared` reaches the right child alone, as the page has only a reducer for it, and that
  // doesn't run.
  left.broadcast(Talk.aside());
  left.broadcast(Talk.shared());
  expect(heard).toEqual(["page's effect", "right's effect", "right's effect"]);
});

it('what a reducer dispatches waits until the reducers are done', () => {
  const started = start();
  dispatchLater = started.dispatch;
  started.dispatch(Talk.nested());
  expect(started.state.heard).toEqual(['nested', 'dispatched by a reducer']);
});

it('an effect reads the state of the moment, also long after it began', () => {
  const started = start();
  const context = left;
  const replaced = { name: 'new left' };
  // The context was taken before this change, so it can return the new object only by reading the
  // slot's field again.
  started.state.left = replaced;
  expect(context.state).toBe(replaced);
});

it('an effect can tell that it has been started again, on the same page and for the same action', async () => {
  const search = actionTypes('Search', { load: payload<string>(), other: payload() });
  const late: string[] = [];
  const open = () =>
    startPage(
      page({
        initState: () => ({}),
        view: (_: ViewProps<object>) => null,
        effects: effectTable<object>()
          .on(search.other, () => {})
          .on(search.load, async (_, word, isLatest) => {
            // The rest runs after all four dispatches have begun. By then "coffee" has replaced
            // "tea" on the first page, while neither the other action there nor "milk" on the
            // second page outdates anything.
            await null;
            if (!isLatest()) late.push(word);
          }),
      }),
    );
  const [first, second] = [open(), open()];
  await Promise.all([
    first.dispatch(search.load('tea')),
    first.dispatch(search.load('coffee')),
    second.dispatch(search.load('milk')),
    first.dispatch(search.other()),
  ]);
  expect(late).toEqual(['tea']);
});

it("waits for the other components' effects that still run, and fails when one of them does", async () => {
  const Order = actionTypes('Order', { send: payload(), refused: payload() });
  const sent: string[] = [];
  let arrive = () => {};
  const bar = component({
    view: () => null,
    effects: effectTable<object>().on(Lifecycle.initState, ({ dispatch }) => {
      // From here on `dispatchLater` dispatches for the bar, which has no effect for either order
      // action, so the page's effects answer.
      dispatchLater = dispatch;
    }),
  });
  startPage(
    page({
      initState: () => ({ bar: {} }),
      view: (_: ViewProps<{ bar: object }, 'bar'>) => null,
      slots: { bar: slot('bar', bar) },
      effects: effectTable<{ bar: object }>()
        .on(Order.send, async () => {
          await new Promise<void>((resolve) => {
            arrive = resolve;
          });
          sent.push('order');
        })
        .on(Order.refused, () => Promise.reject(new Error('库存不足'))),
    }),
  );
  const sending = dispatchLater(Order.send());
  expect(sending).toBeInstanceOf(Promise);
  // The effect has set `arrive` while `dispatchLater` was running. Had it begun later, this would
  // call the empty function and the promise would stay open.
  arrive();
  await sending;
  expect(sent).toEqual(['order']);
  await expect(dispatchLater(Order.refused())).rejects.toThrow('库存不足');
});

it('takes what a loader does before its own, which can replace it', () => {
  const heard: string[] = [];
  const Load = actionTypes('Load', { now: payload() });
  const tables = (name: string) => ({
    reducers: reducerTable<object>().on(Load.now, () => ({ name })),
    effects: effectTable<object>()
      .on(Lifecycle.initState, () => heard.push(name))
      .on(Talk.aside, () => heard.push(`${name} aside`)),
  });
  const loads = [tables('shop'), tables('orders')];
  // On `initState` the effects of all three tables run, loaders first. For `aside` only the page's
  // own is left, and the state ends up with its name.
  const opened = startPage(page({ initState: () => ({}), view: () => null, loads, ...tables('own') }));
  opened.dispatch(Talk.aside());
  expect(heard).toEqual(['shop', 'orders', 'own', 'own aside']);
  opened.dispatch(Load.now());
  expect(opened.state).toEqual({ name: 'own' });
});

it('runs the effects of all tables on the life of a component, and each once', async () => {
  const started: string[] = [];
  const Load = actionTypes('Load', { now: payload() });
  const starts = (name: string) =>
    effectTable<object>()
      .on(Lifecycle.initState, async () => started.push(name))
      .on(Load.now, () => name);
  const scans = starts('scans');
  // `scans` comes in twice, directly and inside the nested table, but its effect on `initState`
  // runs once per dispatch: three entries at the start, six after the reload. For `Load.now` the
  // later table wins, hence "loads".
  const effects = effectTable<object>(scans, effectTable(scans, starts('loads'))).on(
    Lifecycle.initState,
    () => started.push('own'),
  );
  const opened = startPage(page({ initState: () => ({}), view: () => null, effects }));
  expect(started).toEqual(['scans', 'loads', 'own']);
  await opened.dispatch(Lifecycle.initState());
  expect(started).toHaveLength(6);
  expect(opened.dispatch(Load.now())).toBe('loads');
});
