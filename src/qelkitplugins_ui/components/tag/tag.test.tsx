/*
 * Measures tags and badges in a real browser, since their sizes come from the style sheets. Each
 * test draws once and then redraws with other props, to compare the states of one element.
 */
import { expect, it } from 'vitest';
import { render } from '@/toolkit/render_for_test';
import { KQBadge } from '../badge/kq_badge';
import { KQTag } from './kq_tag';

/**
 * Width and height without the border.
 */
const size = (element: Element) => [element.clientWidth, element.clientHeight];

it('a large tag keeps its size when it is chosen', () => {
  const page = render(<KQTag text="名字很长的标签" type="large" />);
  const tag = page.container.firstElementChild as HTMLElement;
  // Kept as a number, because the redraw changes this same element. The height must be 48 px with
  // its border.
  const before = tag.offsetWidth;
  page.rerender(<KQTag text="名字很长的标签" type="large" selected />);
  expect([tag.offsetWidth, tag.offsetHeight]).toEqual([before, 48]);
});

// One digit gives 18 by 18 px; 199 must be wider than 20.
it('a badge is a circle for one digit and grows with more; a count of zero shows none', async () => {
  const page = render(<KQBadge text="8">购物车</KQBadge>);
  expect(size(page.getByText('8').element())).toEqual([18, 18]);
  page.rerender(<KQBadge text="199">购物车</KQBadge>);
  expect(page.getByText('199').element().clientWidth).toBeGreaterThan(20);
  page.rerender(<KQBadge text="0">购物车</KQBadge>);
  await expect.element(page.getByText('0')).not.toBeInTheDocument();
});
