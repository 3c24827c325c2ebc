/*
 * Renders a page whose price view throws when the price is null, and checks that the boundary
 * contains the failure, logs it once and recovers.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { render } from '@/toolkit/render_for_test';
import { ViewBoundary } from './view_boundary';

afterEach(() => vi.restoreAllMocks());

function Price({ of }: { of: number | null }) {
  if (of === null) throw new Error('no price');
  return <p>{of.toFixed(2)}</p>;
}

const Page = ({ price }: { price: number | null }) => (
  <main>
    <h1>Tea</h1>
    <ViewBoundary>
      <Price of={price} />
    </ViewBoundary>
  </main>
);

it('shows a white box in place of a view that fails, and the view again once it can be drawn', async () => {
  const logged = vi.spyOn(console, 'error').mockReturnValue();
  const screen = render(<Page price={1} />);
  // The second round hands over new children, so the boundary tries them and fails again; the
  // error reads the same, which is why just one call is logged.
  for (const wrong of [null, null]) {
    screen.rerender(<Page price={wrong} />);
    await expect.element(screen.getByRole('heading')).toHaveTextContent('Tea');
    const box = screen.container.querySelector('[data-failed]') as HTMLElement;
    expect([box.textContent, getComputedStyle(box).backgroundColor]).toEqual(['', 'rgb(255, 255, 255)']);
  }
  expect(logged).toHaveBeenCalledOnce();
  screen.rerender(<Page price={2} />);
  await expect.element(screen.getByText('2.00')).toBeVisible();
});
