/*
 * Checks the marquee by its copies and its animation, without waiting for it to move.
 */
import { expect, it } from 'vitest';
import { render } from '@/toolkit/render_for_test';
import { KQNoticeBar } from './kq_notice_bar';

it('runs a text 40 pixels a second, with no end in sight, and reads it out once', () => {
  const page = render(<KQNoticeBar text="请尽快处理" scrolling />);
  const copies = page.container.querySelectorAll<HTMLElement>('span');
  const [run] = document.getAnimations();
  const length = copies[0]?.offsetWidth as number;
  expect((copies.length - 1) * length).toBeGreaterThanOrEqual(
    copies[0]?.closest('div')?.parentElement?.clientWidth as number,
  );
  // Length / 40 * 1000 is length * 25: 200 pixels take 5000 milliseconds. The pause before the
  // start is a delay and doesn't count here.
  expect(run?.effect?.getTiming().duration).toBe(length * 25);
  expect([...copies].filter((copy) => !copy.ariaHidden)).toHaveLength(1);
});
