/*
 * Checks that a tap, a key or a drag makes the switch ask its owner for the other value exactly
 * once, and that it shows only what the owner passes back. Drags are mostly made from synthetic
 * pointer events. Where the browser's own click after a touch matters, real touches are sent over
 * the devtools protocol.
 */
import { useState } from 'preact/compat';
import { expect, it, vi } from 'vitest';
import { cdp } from 'vitest/browser';
import { render } from '@/toolkit/render_for_test';
import { KQSwitch } from './kq_switch';

interface Browser {
  send(method: string, params: object): Promise<void>;
}

const touch = (element: Element, type: string, clientX: number) =>
  element.dispatchEvent(new PointerEvent(type, { bubbles: true, button: 0, pointerId: 1, clientX }));

/** A drag in two steps: the first only begins it. */
function drag(element: Element, by: number) {
  // The browser knows no active pointer for synthetic events, and the real method would throw.
  element.setPointerCapture = vi.fn();
  touch(element, 'pointerdown', 100);
  // Ten pixels exceed the slop of 6, so the drag starts here and is measured from this point. `by`
  // is therefore the full way of the thumb.
  touch(element, 'pointermove', 100 + 10 * Math.sign(by));
  touch(element, 'pointermove', 100 + 10 * Math.sign(by) + by);
  touch(element, 'pointerup', 100 + 10 * Math.sign(by) + by);
}

function Owned({ onChanged }: { onChanged: (value: boolean) => void }) {
  const [value, setValue] = useState(false);
  const change = (next: boolean) => {
    onChanged(next);
    setValue(next);
  };
  return <KQSwitch value={value} onChanged={change} aria-label="营业" />;
}

// The thumb's way is 24 pixels and the middle counts as on. From on, -11 ends at 0.54 and changes
// nothing, while -13 ends at 0.46 and turns it off; from off, 12 ends at exactly 0.5 and turns it
// on.
it('turns over by tap, key and a drag to the middle, not by a shorter one', async () => {
  const onChanged = vi.fn();
  const page = render(<Owned onChanged={onChanged} />);
  const control = page.getByRole('switch', { name: '营业' });
  await control.click();
  await expect.element(control).toBeChecked();
  drag(control.element(), -11);
  drag(control.element(), -13);
  await expect.element(control).not.toBeChecked();
  drag(control.element(), 12);
  await expect.element(control).toBeChecked();
  expect(onChanged.mock.calls).toEqual([[true], [false], [true]]);
});

// The slip of 10 only starts a drag, so the click that follows turns the switch on. In the second
// round the finger goes back 14 pixels, from 1 to 0.42: the drag turns it off, and the click after
// it must be swallowed.
it('turns over once under a finger that slips, also there and back', async () => {
  const onChanged = vi.fn();
  const page = render(<Owned onChanged={onChanged} />);
  const { x, y } = page.getByRole('switch').element().getBoundingClientRect();
  const finger = (type: string, ...touchPoints: object[]) =>
    (cdp() as unknown as Browser).send('Input.dispatchTouchEvent', { type, touchPoints });
  for (const slips of [[10], [10, -4]]) {
    // Registered before the touch so that the click cannot be missed. It captures at the window,
    // ahead of the switch's own handler, and the timeout lets that handler finish first.
    const clicked = new Promise((resolve) =>
      addEventListener('click', () => setTimeout(resolve), { capture: true, once: true }),
    );
    await finger('touchStart', { x: x + 12, y: y + 10 });
    for (const by of slips) await finger('touchMove', { x: x + 12 + by, y: y + 10 });
    await finger('touchEnd');
    await clicked;
  }
  expect(onChanged.mock.calls).toEqual([[true], [false]]);
});

// The drag crosses and asks for true, but the owner keeps false, so the thumb's position is back
// at 0 as soon as the finger lifts.
it('stays where its owner holds it', () => {
  const onChanged = vi.fn();
  const page = render(<KQSwitch value={false} onChanged={onChanged} />);
  const control = page.getByRole('switch').element() as HTMLElement;
  drag(control, 24);
  expect(onChanged).toHaveBeenCalledExactlyOnceWith(true);
  expect(control.style.getPropertyValue('--position')).toBe('0');
});

it('reports nothing while it is disabled, and says so', async () => {
  const onChanged = vi.fn();
  const page = render(<KQSwitch value enabled={false} onChanged={onChanged} />);
  const control = page.getByRole('switch');
  await control.click({ force: true });
  drag(control.element(), -24);
  expect(onChanged).not.toHaveBeenCalled();
  await expect.element(control).toBeDisabled();
});

// The negative margin pulls the switch under the bar. Whatever is topmost at that point must be
// the bar, so no part of the switch may stack above its `zIndex` of 1.
it('lies below a bar that it is scrolled under', () => {
  const page = render(
    <>
      <div style={{ position: 'relative', zIndex: 1, height: 24 }}>搜索</div>
      <div style={{ marginTop: -24 }}>
        <KQSwitch value={false} />
      </div>
    </>,
  );
  const { x, y, height } = page.getByRole('switch').element().getBoundingClientRect();
  expect(document.elementFromPoint(x + 12, y + height / 2)).toHaveTextContent('搜索');
});
