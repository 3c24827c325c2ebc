/*
 * Runs pages without drawing them and checks what a dispatch does to the tree of states: which
 * objects are replaced, how often a parent is copied and what reaches slots and rows. Reducers
 * answer with the same object when nothing changes, so many checks compare by identity with the
 * state kept from before the dispatch. `Counter` serves as slice and as row, while `Board` is a
 * parent that counts its copies.
 */
import { expect, it } from 'vitest';
import {
  actionTypes,
  type Component,
  type Connector,
  component,
  copyWith,
  ItemListState,
  page,
  payload,
  reducerTable,
  type Slot,
  slot,
  startPage,
  type ViewProps,
} from './index';

const Count = actionTypes('Count', {
  up: payload<string>(),
  both: payload(),
  unheard: payload(),
});

class Counter {
  value = 0;
  constructor(readonly name: string) {}
}

/**
 * `up` reaches every counter, but only the one named in the payload answers with a copy. `both`
 * changes each counter that it reaches.
 */
const counter = component({
  view: (_: ViewProps<Counter>) => null,
  reducers: reducerTable<Counter>()
    .on(Count.up, (state, name) =>
      name === state.name ? copyWith(state, { value: state.value + 1 }) : state,
    )
    .on(Count.both, (state) => copyWith(state, { value: state.value + 1 })),
});

class Board {
  copies = 0;
  first = new Counter('first');
  second: Counter | null = new Counter('second');
  /**
   * The last argument wins over what `this` brings along, so each copy counts one more than its
   * source. The counters are carried over by reference, which keeps an untouched slice the same
   * object.
   */
  clone() {
    return Object.assign(new Board(), this, { copies: this.copies + 1 });
  }
}

const pageWith = (slots: Record<string, Slot<Board>>, reducers = reducerTable<Board>()) =>
  startPage(
    page({ initState: () => new Board(), view: (_: ViewProps<Board, string>) => null, slots, reducers }),
  );

it('a changed slice is written into a copy of its parent; an unchanged one leaves the parent as it is', () => {
  const board = pageWith({ first: slot('first', counter), second: slot('second', counter) });
  const before = board.state;
  board.dispatch(Count.unheard());
  // Both counters run and return their own state, so the board is never written to. `unheard` does
  // not even get that far.
  board.dispatch(Count.up('nobody'));
  expect(board.state).toBe(before);
  board.dispatch(Count.up('first'));
  expect(board.state).not.toBe(before);
  expect([before.first.value, board.state.first.value]).toEqual([0, 1]);
  expect(board.state.second).toBe(before.second);
});

it('the parent is copied once, however many slices change, and not at all after its own reducer has', () => {
  const slots = { first: slot('first', counter), second: slot('second', counter) };
  const board = pageWith(slots);
  board.dispatch(Count.both());
  // The first slot makes the copy and the second writes into it: `copies` goes from 0 to 1, not to
  // 2.
  expect(board.state).toMatchObject({ copies: 1, first: { value: 1 }, second: { value: 1 } });

  // Built without `clone`, so `copies` stays 0 unless the slots cause a copy of their own. The new
  // board differs from the old one already, and the slots write straight into it.
  const own = reducerTable<Board>().on(Count.both, (state) =>
    Object.assign(new Board(), { copies: state.copies }),
  );
  const replaced = pageWith(slots, own);
  replaced.dispatch(Count.both());
  expect(replaced.state).toMatchObject({ copies: 0, first: { value: 1 }, second: { value: 1 } });
});

it('a connector may read nothing, read a copy, and keep the change from its parent', () => {
  // Each read gives a new counter, so the change comes back only through `set`, which takes over
  // the value alone.
  const copied: Connector<Board, Counter> = {
    get: (state) => Object.assign(new Counter('copy'), { value: state.first.value }),
    set: (state, { value }) => {
      state.first.value = value;
    },
  };
  const readOnly: Connector<Board, Counter> = { get: (state) => state.first };
  const board = pageWith({ copied: slot(copied, counter), second: slot('second', counter) });
  // A slot without a slice is passed over before its reducer runs. The one copy comes from the
  // other slot.
  board.state.second = null;
  board.dispatch(Count.both());
  expect(board.state).toMatchObject({ copies: 1, first: { value: 1 }, second: null });

  const watched = pageWith({ readOnly: slot(readOnly, counter) });
  watched.dispatch(Count.both());
  // The parent is copied before the connector is asked to `set`. Without a `set` the counter's new
  // value is dropped, but the copy stays.
  expect(watched.state, 'the parent redraws all the same').toMatchObject({ copies: 1, first: { value: 0 } });
});

class Lines extends ItemListState<Counter> {
  readonly itemType: string = 'counter';
  items = [new Counter('first'), new Counter('second'), new Counter('third')];
  asked = 0;
  keyOf = (item: Counter) => item.name;
  /**
   * Counts the reads of rows, so that a test can tell whether an action went through the list.
   */
  override getItemData(index: number) {
    this.asked++;
    return super.getItemData(index);
  }
}

it('every row sees the actions that rows handle; for others the list is not even looked at', () => {
  const rows: Record<string, Component<Counter>> = { counter };
  const list = startPage(
    page({ initState: () => new Lines(), view: (props: ViewProps<Lines>) => props.rows.all(), rows }),
  );
  const before = list.state;
  list.dispatch(Count.unheard());
  expect(before.asked).toBe(0);
  list.dispatch(Count.up('third'));
  // The third row is the last, so all three reads fall on the old list. After a change the loop
  // goes on with the copy: `up('first')` would leave this at 1.
  expect(before.asked).toBe(3);
  expect(list.state).not.toBe(before);
  expect(list.state.items.map((item) => item.value)).toEqual([0, 0, 1]);
});

it('a table takes over what others hold, also those of the state that its own derives from', () => {
  class Derived extends Counter {
    tip = '';
  }
  const shared = reducerTable<Counter>()
    .on(Count.up, (state) => copyWith(state, { value: 10 }))
    .on(Count.both, (state) => copyWith(state, { value: 20 }));
  const own = reducerTable<Derived>(shared).on(Count.both, (state) => copyWith(state, { tip: 'own' }));
  const started = startPage(
    page({ initState: () => new Derived('a'), view: (_: ViewProps<Derived>) => null, reducers: own }),
  );
  started.dispatch(Count.up(''));
  started.dispatch(Count.both());
  // `up` comes from the shared table and sets 10. For `both` the own entry replaces the shared
  // one, so the value does not become 20.
  expect(started.state).toEqual({ name: 'a', value: 10, tip: 'own' });
  expect(started.state).toBeInstanceOf(Derived);
});

it('pages share a view and tables, each with a state and slots of its own', () => {
  const reducers = reducerTable<Counter>().on(Count.both, (state) => copyWith(state, { value: 20 }));
  class WithPart extends Counter {
    part = new Counter('part');
  }
  const started = startPage(
    page({
      initState: () => new WithPart('a'),
      view: (_: ViewProps<Counter, 'part'>) => null,
      reducers,
      slots: { part: slot('part', counter) },
    }),
  );
  started.dispatch(Count.both());
  // The page's own reducer sets 20 first, then the slot writes its part into that same copy. The
  // part follows the reducers of `counter` and goes from 0 to 1.
  expect([started.state.value, started.state.part.value]).toEqual([20, 1]);
});
