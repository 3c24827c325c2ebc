/*
 * Takes one `KqImage` through three addresses in turn, keeping its state between them.
 */
import { expect, it } from 'vitest';
import { render } from '@/toolkit/render_for_test';
import { KqImage } from './kq_image';

const picture = `data:image/svg+xml,${encodeURIComponent('<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"/>')}`;

it('shows a picture in its size, and what stands in for one that cannot be loaded', async () => {
  const image = (url: string | null) => (
    <KqImage url={url} width={80} height={60} defaultUrl={picture} error={<b>no picture</b>} />
  );
  const screen = render(image('data:broken'));
  await expect.element(screen.getByText('no picture')).toBeVisible();
  // The failure is remembered by address, so another address is tried without a reset. Null takes
  // `defaultUrl`.
  screen.rerender(image(null));
  const shown = screen.container.querySelector('img');
  expect([shown?.src, shown?.offsetWidth, shown?.offsetHeight]).toEqual([picture, 80, 60]);
  // An empty address is not absent: `??` keeps it, and the error shows instead of `defaultUrl`.
  screen.rerender(image(''));
  await expect.element(screen.getByText('no picture')).toBeVisible();
});
