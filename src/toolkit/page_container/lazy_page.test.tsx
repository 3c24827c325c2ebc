/*
 * Draws what lazyPage builds and checks both ways it can fail: the page can't be fetched, which
 * offers another try, or it throws while being built, which ends in the failure text.
 */
import type { ReactElement } from 'preact/compat';
import { expect, it, vi } from 'vitest';
import { render } from '@/toolkit/render_for_test';
import { ViewBoundary } from '@/toolkit/view_boundary';
import { lazyPage, type PageBuilder } from './index';

it('fetches a page once, says when that failed, and tries again', async () => {
  const page: PageBuilder = (name) => <h1>{name}</h1>;
  const load = vi.fn(async () => page);
  // Only the first call fails; the retry gets the page.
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
  // One failed and one successful call: the second name is built from the page already fetched.
  expect(load).toHaveBeenCalledTimes(2);
});

it('says so when a page cannot be built', async () => {
  vi.spyOn(ViewBoundary, 'onFailure').mockReturnValue();
  // The arguments are null below, so reading `title` throws.
  const build = lazyPage(async () => (_name, args) => <h1>{(args as { title: string }).title}</h1>);
  const screen = render(build('//a', null, null) as ReactElement);
  await expect.element(screen.getByRole('alert')).toHaveTextContent('页面出错了，请返回后重试');
  expect(ViewBoundary.onFailure).toHaveBeenCalledOnce();
});
