/*
 * Moves a focused field by rendering its list in another order, once with the browser's own
 * `moveBefore` and once with the replacement. Typing afterwards shows whether focus and caret
 * survived.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from '@/toolkit/render_for_test';
import { ensureMoveBefore } from './move_before';

/**
 * Kept because one case deletes the method; without putting it back, later tests would run on the
 * replacement.
 */
const own = Object.getOwnPropertyDescriptor(Element.prototype, 'moveBefore') as PropertyDescriptor;
afterEach(() => Object.defineProperty(Element.prototype, 'moveBefore', own));

const left = vi.fn();
const List = ({ lines }: { lines: string[] }) => (
  <ul onBlur={left}>
    {lines.map((line) => (
      <li key={line}>
        <input aria-label={line} defaultValue="1050" />
      </li>
    ))}
  </ul>
);

it.each(['has it', 'lacks it'])(
  'a field that moves with its row keeps focus and caret where the web view %s',
  async (way) => {
    if (way === 'lacks it') {
      Reflect.deleteProperty(Element.prototype, 'moveBefore');
      ensureMoveBefore();
    }
    const page = render(<List lines={['tea', 'rice', 'salt']} />);
    const field = page.getByLabelText('salt').element() as HTMLInputElement;
    left.mockClear();
    field.focus();
    // The caret stands between "10" and "50", so the typed dot gives "10.50" only if it stayed
    // there.
    field.setSelectionRange(2, 2);
    page.rerender(<List lines={['salt', 'tea', 'rice']} />);
    await userEvent.keyboard('.');
    expect([field.value, document.activeElement, left.mock.calls.length]).toEqual(['10.50', field, 0]);
  },
);
