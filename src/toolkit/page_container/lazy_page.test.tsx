import { expect, it, vi } from 'vitest';
import { render } from '@/toolkit/render_for_test';
import { lazyPage, type PageBuilder } from './index';

it('fetches a page once, says when that failed, and tries again', async () => {
  const page: PageBuilder = (name) => <h1>{name}</h1>;
  const load = vi.fn(async () => page);
  load.mockRejectedValueOnce(new Error('offline'));
  const reported = vi.fn((event: PromiseRejectionEvent) => event.preventDefault());
  addEventListener('unhandledrejection', reported, { once: true });

  const build = lazyPage(load);
  const screen = render(<div>{build('//a', null, null)}</div>);
  await screen.getByRole('button', { name: '重试' }).click();
  await expect.element(screen.getByRole('heading')).toHaveTextContent('//a');
  expect(reported).toHaveBeenCalledOnce();

  screen.rerender(<div>{build('//b', null, null)}</div>);
  await expect.element(screen.getByRole('heading')).toHaveTextContent('//b');
  expect(load).toHaveBeenCalledTimes(2);
});
