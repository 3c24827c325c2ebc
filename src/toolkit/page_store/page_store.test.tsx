/*
 * Draws a cart page with a list in a slot and records which views run again after one row is
 * edited. The page's start dispatches `loaded`, the list's reducer puts the lines in place, and a
 * click on a row sends `change` to the reducers. The test then compares the views in `drawn` and
 * the effects in `heard`.
 */
import { StrictMode, useEffect } from 'react';
import { expect, it } from 'vitest';
import { render } from 'vitest-browser-react';
import {
  actionTypes,
  component,
  copyWith,
  effectTable,
  ItemListState,
  Lifecycle,
  PageView,
  page,
  payload,
  reducerTable,
  slot,
  type ViewProps,
} from './index';

const CartAction = actionTypes('CartAction', {
  load: payload(),
  loaded: payload<Line[]>(),
  change: payload<{ id: number; count: number }>(),
  hint: payload<string | null>(),
});

interface Line {
  id: number;
  count: number;
}

class LinesState extends ItemListState<Line> {
  readonly itemType = 'line';
  constructor(public items: Line[]) {
    super();
  }
  keyOf = (line: Line) => line.id;
}

interface CartState {
  name: string;
  list: LinesState;
  hint: { text: string } | null;
}

const drawn: string[] = [];

const LineRow = component({
  view({ state, dispatch }: ViewProps<Line>) {
    drawn.push(`line ${state.id}`);
    return (
      <button
        type="button"
        onClick={() => dispatch(CartAction.change({ id: state.id, count: state.count + 1 }))}
      >
        {`line ${state.id} has ${state.count}`}
      </button>
    );
  },
  reducers: reducerTable<Line>().on(CartAction.change, (state, { id, count }) =>
    id === state.id ? copyWith(state, { count }) : state,
  ),
});

const Lines = component({
  view({ rows }: ViewProps<LinesState>) {
    drawn.push('list');
    return <div>{rows.all()}</div>;
  },
  rows: { line: LineRow },
  reducers: reducerTable<LinesState>().on(CartAction.loaded, (_, lines) => new LinesState(lines)),
  // An edit that keeps the `items` array does not redraw the list. Its rows still read their
  // slices, as they wait only when their list is about to be drawn.
  shouldUpdate: (before, now) => before.items !== now.items,
});

function HintView({ state, dispatch }: ViewProps<{ text: string }>) {
  useEffect(() => {
    // `hint` stays null in this test, so this view is not drawn and `load` is not heard.
    dispatch(CartAction.load());
  }, [dispatch]);
  return <p>{state.text}</p>;
}
const Hint = component({ view: HintView });

const heard: string[] = [];
const CartPage = page({
  initState: ({ args }): CartState => ({ name: String(args.name), list: new LinesState([]), hint: null }),
  view({ state, slots }: ViewProps<CartState, 'list' | 'hint'>) {
    drawn.push('page');
    return (
      <main>
        <h1>{state.name}</h1>
        {slots.hint}
        {slots.list}
      </main>
    );
  },
  slots: { list: slot('list', Lines), hint: slot('hint', Hint) },
  reducers: reducerTable<CartState>().on(CartAction.hint, (state, text) =>
    copyWith(state, { hint: text ? { text } : null }),
  ),
  effects: effectTable<CartState>()
    .on(Lifecycle.initState, (context) => {
      // The tag shows that the view already stands when the start effect runs.
      heard.push(`start ${context.anchor?.tagName}`);
      context.dispatch(
        CartAction.loaded([
          { id: 1, count: 1 },
          { id: 2, count: 5 },
        ]),
      );
    })
    .on(CartAction.load, () => heard.push('load')),
});

it('an edit redraws its row and no other, and the page starts once', async () => {
  const screen = await render(
    <StrictMode>
      <PageView page={CartPage} args={{ name: 'Cart' }} />
    </StrictMode>,
  );
  await expect.element(screen.getByText('line 2 has 5')).toBeVisible();
  drawn.length = 0;
  await screen.getByText('line 2 has 5').click();
  await expect.element(screen.getByText('line 2 has 6')).toBeVisible();
  // The click sends count 5 + 1 = 6 for id 2. Row 1 gets its old state back and stays as it is;
  // the page's state is a new object, so the page redraws too. `StrictMode` accounts for the
  // pairs.
  expect(drawn).toEqual(['page', 'page', 'line 2', 'line 2']);
  // A mount that is undone and repeated before the mounts settle cancels out, so the page starts
  // once.
  expect(heard).toEqual(['start MAIN']);
});
