/*
 * Sends quick taps to small views in a browser and checks which of them press something. `show`
 * closes the layers of the shared stack and renders a view; `tap` and `tapAt` then pass fixed
 * points to `tapPlace`, so what lies under the finger may change between two taps. Handlers note
 * their presses in a counter or a list. The clock is real: taps some 90 ms apart belong together,
 * and after `pause` the next one starts afresh.
 */
import { type ReactNode, useEffect, useState } from 'preact/compat';
import { expect, it, onTestFinished } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from '@/toolkit/render_for_test';
import { softKeyboard } from '../soft_keyboard';
import { wait } from '../wait';
import { appLayers, Layers, openLayer } from './index';

const pause = () => wait(500);
const anchor = () => document.querySelector('#anchor');

function show(content: ReactNode) {
  // The stack is shared by these tests: a layer left open by one would lie over the view of the
  // next.
  appLayers.closeAll();
  render(<Layers stack={appLayers}>{content}</Layers>);
}

/** Taps with a finger so far from the left edges of what has this name, whatever lies there by then. */
async function tapAt(name: string, ...distances: number[]) {
  const button = page.getByText(name);
  await expect.element(button).toBeVisible();
  // Measured once, before the first tap, so later taps don't follow a button that moves or goes.
  const { left, top } = button.element().getBoundingClientRect();
  for (const distance of distances) await tapPlace(left + distance, top + 9);
}

async function tapPlace(clientX: number, clientY: number) {
  const finger = { pointerType: 'touch', clientX, clientY, bubbles: true };
  const target = document.elementFromPoint(clientX, clientY);
  target?.dispatchEvent(new PointerEvent('pointerdown', finger));
  // With `detail` 0 the click would pass for one made by a key or a script, which `onClick` in
  // `useSecondTap` leaves alone.
  target?.dispatchEvent(new PointerEvent('click', { ...finger, detail: 1 }));
  await wait(90);
}

/** Taps one time after the other. The finger may move to the right meanwhile. */
const tap = (name: string, times = 1, wandering = 0) =>
  tapAt(name, ...Array.from({ length: times }, (_, time) => 9 + time * wandering));

it('a double tap presses nothing in the page that its first tap has uncovered', async () => {
  let pressed = 0;
  show(
    <button type="button" id="anchor" onClick={() => pressed++}>
      Delete
    </button>,
  );
  const open = () =>
    openLayer(anchor(), { kind: 'page' }, (layer) => (
      <button type="button" onClick={() => layer.close()}>
        Save
      </button>
    ));
  open();
  await page.getByText('Save').dblClick();
  expect(pressed).toBe(0);
  open();
  await pause();
  await tap('Save', 2);
  expect(pressed).toBe(0);
  await pause();
  await tap('Delete', 2);
  expect(pressed).toBe(2);
});

interface OrdersProps {
  onApprove: (order: number) => void;
  answersIn?: number;
}

function Orders({ onApprove, answersIn = 0 }: OrdersProps) {
  const [order, setOrder] = useState(1);
  const approve = async () => {
    onApprove(order);
    await wait(answersIn);
    setOrder(order + 1);
  };
  // The key gives the next order a new element. It looks the same and lies in the same place, but
  // isn't in the `pressed` set of the tap before.
  return (
    <button key={order} type="button" data-job style={{ width: 120 }} onClick={approve}>
      Approve
    </button>
  );
}

it('taps without a pause press nothing that has taken the place of the first button', async () => {
  const approved: number[] = [];
  show(<Orders onApprove={(order) => approved.push(order)} />);
  // From first to last these take over 600 ms, yet the late ones are held back too, since a stray
  // tap renews `at`.
  await tap('Approve', 8);
  expect(approved).toEqual([1]);
  await pause();
  // The taps fall 9 and 59 pixels from the left edge. Their distance of 50 exceeds `NEAR`, but
  // both points lie on the same 120 pixels wide button, so the limit is 60.
  await tap('Approve', 2, 50);
  expect(approved).toEqual([1, 2]);
});

function SearchBar({ onPressed }: { onPressed: (name: string) => void }) {
  const [isEmpty, setIsEmpty] = useState(false);
  const clear = () => {
    onPressed('Clear');
    setIsEmpty(true);
  };
  return (
    <div style={{ display: 'flex' }}>
      <div style={{ width: 40 }}>
        {isEmpty || (
          <button type="button" onClick={clear}>
            Clear
          </button>
        )}
      </div>
      <button type="button" style={{ width: 90 }} onClick={() => onPressed('Cancel')}>
        Cancel
      </button>
    </div>
  );
}

it('a quick tap may mean what lies beside a control that has gone', async () => {
  const pressed: string[] = [];
  show(<SearchBar onPressed={(name) => pressed.push(name)} />);
  // The second tap lands 50 pixels further on, on Cancel, and nothing is left where the first
  // fell. The limit is then 24, so it counts as a new first tap.
  await tap('Clear', 2, 50);
  expect(pressed).toEqual(['Clear', 'Cancel']);
});

it('who taps on while the loading box covers the page makes no pause', async () => {
  const approved: number[] = [];
  const send = (order: number) => {
    approved.push(order);
    const box = openLayer(null, { kind: 'modal', slot: 'loading', dismissible: false }, () => <p>Sending</p>);
    // The box stays longer than the half second of the first tap. Taps on it renew `at`; otherwise
    // those that follow its closing would approve the next order.
    setTimeout(box.close, 600);
  };
  show(<Orders onApprove={send} />);
  await tap('Approve', 10);
  expect(approved).toEqual([1]);
});

it('who has missed a button taps on at once', async () => {
  const approved: number[] = [];
  show(
    <div style={{ paddingLeft: 60 }}>
      <Orders answersIn={150} onApprove={(order) => approved.push(order)} />
    </div>,
  );
  // The first tap hits the padding and presses nothing. The second, 18 pixels away, belongs to it,
  // but counts because no control has come to where the first fell.
  await tapAt('Approve', -12, 6);
  expect(approved).toEqual([1]);
  await pause();
  // Off the button and back again he does one job still.
  await tapAt('Approve', 6, -12, 6);
  // With an answer after 150 ms, the tap beside the button, at about 90, presses nothing and
  // leaves `last` with the first tap. The third, at about 180, finds the next order's button there
  // and is held back.
  expect(approved).toEqual([1, 2]);
});

it('a quick tap beside the field leaves its keypad open; who taps on there means the button', async () => {
  let pieces = 0;
  const open = () => openLayer(anchor(), { kind: 'floating', barrier: 'clear' }, () => <p>Keys</p>);
  show(
    <div style={{ display: 'flex', paddingTop: 99 }}>
      <button type="button" id="anchor" style={{ width: 60 }} onClick={open}>
        Price
      </button>
      <button type="button" style={{ width: 60 }} onClick={() => pieces++}>
        More
      </button>
    </div>,
  );
  const isOpen = () => document.querySelector('[data-barrier]') !== null;
  await tapAt('Price', 40);
  // The newest layer takes no tap at first.
  await wait(200);
  await tapAt('Price', 40, 40);
  await tapAt('More', 20);
  // This tap over the field clears `missed`, so the next one on More is again the first of its
  // kind.
  await tapAt('Price', 40);
  await tapAt('More', 20);
  expect(isOpen()).toBe(true);
  // `missed` holds More from the tap before, so the first of these reaches the barrier and closes
  // the pop-up. It also sets `last` to null, which lets the second press More.
  await tapAt('More', 20, 20);
  expect([isOpen(), pieces]).toEqual([false, 1]);
});

/**
 * The paragraph contains both "approve" and "Apples": `getByText` ignores case and accepts part of
 * a text, so taps can begin before the button is there.
 */
function Late({ children }: { children: ReactNode }) {
  const [isThere, setIsThere] = useState(false);
  useEffect(() => {
    setTimeout(() => setIsThere(true), 200);
  }, []);
  return isThere ? children : <p>Apples to approve soon</p>;
}

it('taps where nothing lay do no job that an answer has brought there', async () => {
  const approved: number[] = [];
  show(
    <Late>
      <Orders onApprove={(order) => approved.push(order)} />
    </Late>,
  );
  await tap('Approve', 6);
  expect(approved).toEqual([]);
  await pause();
  await tap('Approve');
  expect(approved).toEqual([1]);
});

it('each tap counts on goods that have come where nothing lay', async () => {
  let taken = 0;
  show(
    <Late>
      <button type="button" onClick={() => taken++}>
        Apples
      </button>
    </Late>,
  );
  await tap('Apples', 6);
  expect(taken).toBeGreaterThan(2);
});

function Counter() {
  const [count, setCount] = useState(0);
  // Without a key the button stays the same element while its text changes, and the padding moves
  // it down by just one pixel per tap.
  return (
    <div style={{ paddingTop: count }}>
      {count > 2 && <p style={{ position: 'absolute', left: 200 }}>Many</p>}
      <button type="button" onClick={() => setCount((before) => before + 1)}>
        {count} pieces
      </button>
    </div>
  );
}

it('each tap on one button counts, though it changes and moves a little', async () => {
  show(<Counter />);
  await tap('pieces', 5);
  await expect.element(page.getByText('5 pieces')).toBeVisible();
});

it('the second tap on a field types nothing on the keys that have opened over it', async () => {
  let typed = '';
  const open = () =>
    openLayer(anchor(), { kind: 'floating', barrier: 'clear' }, () => (
      <button type="button" onPointerDown={() => (typed += '3')}>
        Key
      </button>
    ));
  show(
    <button type="button" id="anchor" onClick={open}>
      Price
    </button>,
  );
  // The keypad is another layer than the field's, so `pointerdown` itself is stopped. Holding back
  // only the click would be too late for a key that types on touch.
  await tap('Price', 3);
  expect(typed).toBe('');
  await pause();
  await tap('Key', 2);
  expect(typed).toBe('33');
});

/** With a keyboard 300 pixels high the button comes to where the field was. */
function showField() {
  const pressed: string[] = [];
  show(
    <>
      <input
        placeholder="Name"
        style={{ position: 'absolute', bottom: 300 }}
        onClick={() => pressed.push('Name')}
      />
      <button
        type="button"
        style={{ position: 'absolute', bottom: 'var(--keyboard)' }}
        onClick={() => pressed.push('Save')}
      >
        Save the member
      </button>
    </>,
  );
  onTestFinished(() => softKeyboard.setHeight(0));
  const field = page.getByPlaceholder('Name').element() as HTMLInputElement;
  const { left, top } = field.getBoundingClientRect();
  const tapThere = async () => {
    await tapPlace(left + 9, top + 9);
    if (pressed.at(-1) === 'Name') field.focus();
  };
  return { pressed, tapThere };
}

it('the second tap on a field presses nothing that the soft keyboard has brought under the finger', async () => {
  const { pressed, tapThere } = showField();
  await tapThere();
  await pause();
  // The half second after the tap is over by now, but the keyboard's coming starts it again, so
  // the next tap still follows the one on the field.
  softKeyboard.setHeight(300);
  await tapThere();
  expect(pressed).toEqual(['Name']);
  await pause();
  await tapThere();
  expect(pressed).toEqual(['Name', 'Save']);
});

it('who has typed, or seen the soft keyboard go, means what he taps then', async () => {
  const { pressed, tapThere } = showField();
  await tapThere();
  softKeyboard.setHeight(250);
  // The input event sets `last` to null, so the keyboard's further growth finds no tap to renew.
  await userEvent.keyboard('a');
  // An input method shows what it offers.
  softKeyboard.setHeight(300);
  await tapThere();
  expect(pressed).toEqual(['Name', 'Save']);
  await pause();
  softKeyboard.setHeight(0);
  await tapThere();
  expect(pressed).toEqual(['Name', 'Save', 'Name']);
});

function Lines() {
  const [lines, setLines] = useState(9);
  return (
    <button type="button" data-once onClick={() => setLines((before) => before - 1)}>
      {lines} lines
    </button>
  );
}

it('a double tap takes out one line, though the next one comes up under the finger', async () => {
  show(<Lines />);
  const button = page.getByText('lines');
  const left = () => button.element().textContent;
  // The second click is held back and the button loses the focus. If it kept it, Enter would take
  // out another line, as a click from a key has `detail` 0 and isn't checked.
  await button.dblClick();
  // A scan gun types this after each code.
  await userEvent.keyboard('{Enter}');
  await expect.poll(left).toBe('8 lines');
  await pause();
  // The held-back second tap becomes `last` with `isOnce` false, which is why a third in the same
  // place counts.
  await tap('lines', 2);
  await expect.poll(left).toBe('7 lines');
  // Who taps on and on means it, and so does who presses a key.
  await tap('lines');
  await expect.poll(left).toBe('6 lines');
  (button.element() as HTMLElement).click();
  await expect.poll(left).toBe('5 lines');
});
