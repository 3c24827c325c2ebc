/*
 * Checks that a listener that throws keeps no other from hearing a change, and that its error
 * still surfaces.
 */
import { expect, it, vi } from 'vitest';
import { appLifecycle } from './app_lifecycle';

it('tells everyone of a change, also after one who fails', async () => {
  // Set up before the first signal, since the failure comes out as a rejection that nobody
  // catches.
  const reported = new Promise((resolve) => process.once('unhandledRejection', resolve));
  const failure = new Error('This page cannot pause.');
  const leaveFailing = appLifecycle.subscribe(() => {
    throw failure;
  });
  const heard = vi.fn();
  const leave = appLifecycle.subscribe(heard);
  appLifecycle.tell('inactive');
  leaveFailing();
  appLifecycle.tell('resumed');
  leave();
  expect(heard.mock.calls).toEqual([['inactive'], ['resumed']]);
  expect(await reported).toBe(failure);
});
