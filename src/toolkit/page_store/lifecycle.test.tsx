/*
 * Checks the life of pages and slots from outside: when their effects start and end, what state
 * and anchor they keep afterwards, and how far a throwing view does harm. The effects made by
 * `livesAs` log into `heard` and hand their contexts to `frame` and `panel`. The tests draw a
 * page, dispatch through those contexts or click, then compare the log or the screen.
 */
import { useLayoutEffect } from 'preact/compat';
import { beforeEach, expect, it } from 'vitest';
import { render } from '@/toolkit/render_for_test';
import {
  actionTypes,
  component,
  copyWith,
  type EffectContext,
  effectTable,
  Lifecycle,
  PageView,
  page,
  payload,
  reducerTable,
  slot,
  type ViewProps,
} from './index';

const Panel = actionTypes('Panel', {
  hello: payload<string>(),
  show: payload<boolean>(),
  rename: payload<string>(),
});

interface PanelState {
  name: string;
}
interface FrameState {
  title: string;
  /**
   * With null here the slot draws nothing and its effects leave the page.
   */
  panel: PanelState | null;
}

let heard: string[] = [];
let frame: EffectContext<FrameState>;
let panel: EffectContext<PanelState>;
beforeEach(() => {
  heard = [];
});

const livesAs = <State,>(name: string, hold: (context: EffectContext<State>) => void) =>
  effectTable<State>()
    .on(Lifecycle.initState, (context) => {
      hold(context);
      heard.push(`${name} starts`);
      // The frame has an effect for `hello` and answers itself. The panel has none, so its `hello`
      // is broadcast and reaches the frame if there is one.
      context.dispatch(Panel.hello(`${name} at its start`));
    })
    .on(Lifecycle.deactivate, (context) => {
      heard.push(`${name} is leaving`);
      context.dispatch(Panel.hello(`${name}, leaving`));
    })
    .on(Lifecycle.dispose, () => heard.push(`${name} is gone`));

function PanelView({ state, dispatch }: ViewProps<PanelState>) {
  useLayoutEffect(() => {
    // A layout effect can run before the microtask that settles the mounts. The dispatch settles
    // them first, so the frame has started by the time this arrives.
    dispatch(Panel.hello('the view, drawn'));
  }, [dispatch]);
  return <p>{state.name}</p>;
}

/**
 * Stands alone as a page in one test and in the frame's slot in others. In the slot its
 * `initState` is not used: its state is then the frame's `panel`.
 */
const PanelPage = page({
  initState: ({ args }): PanelState => ({ name: String(args.name) }),
  view: PanelView,
  effects: livesAs<PanelState>('panel', (context) => {
    panel = context;
  }),
  reducers: reducerTable<PanelState>().on(Panel.rename, (state, name) => copyWith(state, { name })),
});

const FramePage = page({
  initState: (): FrameState => {
    // Tells the making of the state from the start of the effects: a second `Lifecycle.initState`
    // repeats only the latter.
    heard.push('state is made');
    return { title: 'Frame', panel: { name: 'Panel in a slot' } };
  },
  view: ({ state, slots }: ViewProps<FrameState, 'panel'>) => (
    <main>
      <h1>{state.title}</h1>
      {slots.panel}
    </main>
  ),
  slots: { panel: slot('panel', PanelPage) },
  effects: livesAs<FrameState>('frame', (context) => {
    frame = context;
  }).on(Panel.hello, (_, who) => heard.push(`frame hears ${who}`)),
  reducers: reducerTable<FrameState>().on(Panel.show, (state, show) =>
    copyWith(state, { panel: show ? { name: 'Shown again' } : null }),
  ),
});

it('a page starts once and before its parts, and hears them from their first word to their last', async () => {
  const screen = render(<PageView page={FramePage} />);
  await expect.element(screen.getByText('Panel in a slot')).toBeVisible();
  expect(heard.filter((line) => !line.includes('drawn'))).toEqual([
    'state is made',
    'frame starts',
    'frame hears frame at its start',
    'panel starts',
    'frame hears panel at its start',
  ]);
  expect(heard).toContain('frame hears the view, drawn');

  heard = [];
  screen.unmount();
  await expect
    .poll(() => heard)
    .toEqual([
      'frame is leaving',
      'frame hears frame, leaving',
      'panel is leaving',
      'frame hears panel, leaving',
      'frame is gone',
      'panel is gone',
    ]);
  expect([frame.mounted, panel.mounted]).toEqual([false, false]);
  // The store closed when its root left, so this returns before the reducers and `panel` is still
  // the object from `initState`.
  frame.dispatch(Panel.show(false));
  expect(frame.state.panel, 'a closed page takes nothing more').not.toBe(null);
});

it('a slot lives as long as the state has something for it', async () => {
  const screen = render(<PageView page={FramePage} />);
  heard = [];
  frame.dispatch(Panel.show(false));
  await expect.element(screen.getByText('Panel in a slot')).not.toBeInTheDocument();
  expect(heard).toEqual(['panel is leaving', 'frame hears panel, leaving', 'panel is gone']);
  // The slice is null by now, and the getter falls back to the last state that was there.
  expect(panel.state.name, 'an effect still at work keeps its last state').toBe('Panel in a slot');
  frame.dispatch(Panel.show(true));
  await expect.element(screen.getByText('Shown again')).toBeVisible();
  // The slot's `MountedView` outlived the empty time, so the same component enters again, with a
  // new boundary.
  expect(heard).toContain('panel starts');
});

it('a page starts anew when it dispatches initState to itself', () => {
  // Nothing is awaited here: the dispatch in the panel's layout effect has already settled the
  // mounts, so `frame` is the context of this page.
  render(<PageView page={FramePage} />);
  heard = [];
  frame.dispatch(Lifecycle.initState());
  expect(heard).toEqual(['frame starts', 'frame hears frame at its start']);
});

it('a page inside another view keeps its store until another page takes its place', async () => {
  const OtherPage = page({ initState: () => ({}), view: () => <p>Other</p> });
  const tab = (name: string, other = false) => (
    <>
      <PageView page={other ? OtherPage : PanelPage} args={{ name }} />
    </>
  );
  const screen = render(tab('First'));
  panel.dispatch(Panel.rename('Edited'));
  // The same page means the same key, so the store made for `First` stays and `initState` does not
  // run again.
  screen.rerender(tab('Second'));
  await expect.element(screen.getByText('Edited')).toBeVisible();
  screen.rerender(tab('', true));
  await expect.element(screen.getByText('Other')).toBeVisible();
  screen.rerender(tab('Third'));
  await expect.element(screen.getByText('Third')).toBeVisible();
  // Once for `First` and once for `Third`; `Second` met a store that was already there.
  expect(heard.filter((line) => line === 'panel starts')).toHaveLength(2);
});

it('what a component opens is anchored at the element that its view draws', () => {
  const screen = render(<PageView page={FramePage} />);
  expect(panel.anchor).toBe(screen.getByText('Panel in a slot').element());
  expect(frame.anchor?.tagName).toBe('MAIN');
  screen.unmount();
  // The element was saved when the view's ref was released, and unmounting has taken it out of the
  // document.
  expect(frame.anchor?.isConnected, 'a closed page keeps an anchor, from which nothing opens').toBe(false);
});

const Fragile = component({
  view: ({ state }: ViewProps<PanelState>) => {
    if (state.name === 'broken') throw new Error('This view cannot be drawn.');
    return <p>{state.name}</p>;
  },
  reducers: reducerTable<PanelState>().on(Panel.rename, (state, name) => copyWith(state, { name })),
});

const FragilePage = page({
  initState: (): FrameState => ({ title: 'Rename', panel: { name: 'whole' } }),
  view: ({ state, slots, dispatch }: ViewProps<FrameState, 'panel'>) => (
    <main>
      {slots.panel}
      <button type="button" onClick={() => dispatch(Panel.rename('broken'))}>
        Break
      </button>
      <button type="button" onClick={() => dispatch(Panel.rename('mended'))}>
        Mend
      </button>
      {state.title}
    </main>
  ),
  slots: { panel: slot('panel', Fragile) },
});

it('a component that cannot be drawn leaves the rest of its page alive', async () => {
  const screen = render(<PageView page={FragilePage} />);
  await expect.element(screen.getByText('whole')).toBeVisible();
  await screen.getByText('Break').click();
  // A slot's boundary has no fallback, so the panel's place is empty while the buttons around it
  // still work.
  await expect.element(screen.getByText('whole')).not.toBeInTheDocument();
  await screen.getByText('Mend').click();
  await expect.element(screen.getByText('mended')).toBeVisible();
});
