import { beforeEach, expect, it } from 'vitest';
import { render } from '@/toolkit/render_for_test';
import {
  actionTypes,
  component,
  copyWith,
  type EffectContext,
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

const Cart = actionTypes('Cart', {
  change: payload<{ id: number; count: number }>(),
  scan: payload<Line>(),
  remove: payload<number>(),
  nothing: payload(),
});

interface Line {
  id: number;
  count: number;
}

const drawn = new Set<string>();
let line3: EffectContext<Line>;

const LineRow = component({
  view({ state }: ViewProps<Line>) {
    drawn.add(`line ${state.id}`);
    return (
      <label>
        {`Line ${state.id} has ${state.count}`}
        <input aria-label={`Remark ${state.id}`} />
      </label>
    );
  },
  effects: effectTable<Line>().on(Lifecycle.initState, (context) => {
    if (context.state.id === 3) line3 = context;
  }),
  reducers: reducerTable<Line>().on(Cart.change, (state, { id, count }) =>
    id === state.id ? copyWith(state, { count }) : state,
  ),
});

class LinesState extends ItemListState<Line> {
  readonly itemType = 'line';
  items: Line[] = [1, 2, 3].map((id) => ({ id, count: 1 }));
  keyOf = (line: Line) => line.id;
}

const Lines = component({
  view({ rows }: ViewProps<LinesState>) {
    drawn.add('list');
    return <div>{rows.all()}</div>;
  },
  rows: { line: LineRow },
  reducers: reducerTable<LinesState>()
    .on(Cart.scan, (state, line) => copyWith(state, { items: [line, ...state.items] }))
    .on(Cart.remove, (state, id) => copyWith(state, { items: state.items.filter((line) => line.id !== id) })),
  // `scan` and `remove` put another array in place, which redraws the list. A row's own change is
  // written by index through `updateItemData`, and the first test expects the list to stay as it
  // is then.
  shouldUpdate: (before, now) => before.items !== now.items,
});

interface CartState {
  lines: LinesState;
  name: { text: string };
}

let cart: EffectContext<CartState>;
const CartPage = page({
  initState: (): CartState => ({ lines: new LinesState(), name: { text: 'Name' } }),
  view({ slots }: ViewProps<CartState, 'lines' | 'name' | 'computed'>) {
    drawn.add('page');
    return (
      <main>
        {slots.name}
        {slots.lines}
        {slots.computed}
      </main>
    );
  },
  slots: {
    lines: slot('lines', Lines),
    name: slot(
      'name',
      component({
        view: ({ state }: ViewProps<{ text: string }>) => {
          drawn.add('name');
          return <h1>{state.text}</h1>;
        },
      }),
    ),
    computed: slot(
      { get: (state: CartState) => ({ total: state.lines.itemCount }) },
      component({
        // The connector builds a new `{ total }` at each read, so this slice differs by identity
        // even while the total stays 3.
        view: ({ state }: ViewProps<{ total: number }>) => {
          drawn.add('computed');
          return <p>{`${state.total} lines`}</p>;
        },
      }),
    ),
  },
  effects: effectTable<CartState>().on(Lifecycle.initState, (context) => {
    cart = context;
  }),
});

const openCart = () => render(<PageView page={CartPage} />);
beforeEach(() => drawn.clear());

it('an edit redraws its row and what holds a copied state, and neither its list nor its neighbours', async () => {
  const screen = await openCart();
  drawn.clear();
  cart.dispatch(Cart.change({ id: 2, count: 5 }));
  await expect.element(screen.getByText('Line 2 has 5')).toBeVisible();
  // The changed row gives the page a new state, so `page` runs again. The object behind `name` is
  // still the same one, so its view is left out.
  expect([...drawn].sort()).toEqual(['computed', 'line 2', 'page']);
});

it('after any dispatch a slice that is made afresh redraws, and one written in place does not', async () => {
  const screen = await openCart();
  // The slot still reads the same object, so nothing shows that its text has changed.
  cart.state.name.text = 'Written in place';
  drawn.clear();
  cart.dispatch(Cart.nothing());
  // No new text will appear that could be waited for, so the test waits for the frame itself.
  await cart.afterFrame();
  expect([...drawn]).toEqual(['computed']);
  cart.state.name = { text: 'Replaced' };
  cart.dispatch(Cart.nothing());
  await expect.element(screen.getByText('Replaced')).toBeVisible();
});

it('a line scanned on top leaves what is being typed where it is', async () => {
  const screen = await openCart();
  const remark = screen.getByLabelText('Remark 2');
  await remark.fill('half a rem');
  const element = remark.element();
  cart.dispatch(Cart.scan({ id: 9, count: 1 }));
  await expect.element(screen.getByText('Line 9 has 1')).toBeVisible();
  // A row made anew would have an input with the same label, so only the identity of the element
  // shows that it was kept.
  expect(screen.getByLabelText('Remark 2').element()).toBe(element);
  await expect.element(remark).toHaveFocus();
  await expect.element(remark).toHaveValue('half a rem');
  cart.dispatch(Cart.change({ id: 2, count: 7 }));
  await expect.element(screen.getByText('Line 2 has 7')).toBeVisible();
});

it('the edit of a row that no longer stands on the screen is still taken', async () => {
  const screen = await openCart();
  cart.dispatch(Cart.remove(3));
  await expect.element(screen.getByText('Line 3 has 1')).not.toBeInTheDocument();
  expect([line3.mounted, line3.state.count]).toEqual([false, 1]);
  line3.dispatch(Cart.change({ id: 1, count: 8 }));
  await expect.element(screen.getByText('Line 1 has 8')).toBeVisible();
});
