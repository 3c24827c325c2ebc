/*
 * Passes errors and other thrown values to the crash reporter and compares the calls that arrive
 * at a fake host. Objects already reported are remembered for as long as the module lives, so each
 * test throws new ones.
 */
import { expect, it, vi } from 'vitest';
import { fakeHost } from '@/toolkit/host_link/fake_host';
import { VantuCrash } from './vantu_crash';

/**
 * It sets no `name` and inherits "Error": the message therefore starts with "Error:", while the
 * type is taken from the constructor.
 */
class PriceError extends Error {}

/**
 * The first line is no frame and is skipped. The others cover a nested member, an async call, an
 * alias, a drawn view whose prefix "x$2." is dropped, a place without a line number, which gives
 * 0, and code outside of functions.
 */
const stack = `PriceError: no price
    at Cart.Line.total (https://app.local/assets/cart-1a2b.js:12:34)
    at async load (https://app.local/assets/cart-1a2b.js:7:1)
    at Object.onTap [as onClick] (https://app.local/assets/page.js:3:9)
    at x$2.CartView [as constructor] (https://app.local/assets/page.js:5:2)
    at Array.map (<anonymous>)
    at https://app.local/assets/main.js:1:2`;

it('tells the host what was thrown, where, and the way there', async () => {
  const host = fakeHost({ trackCrashReport: null });
  await VantuCrash.reportError(new PriceError('no price'), stack);
  const cart = 'https://app.local/assets/cart-1a2b.js';
  expect(host.calls).toEqual([
    [
      'qel_eventtracker_plugin',
      'trackCrashReport',
      {
        eventParam: {
          message: 'Error: no price',
          cause: `${cart} 12:34 in Cart.Line.total`,
          trace: [
            { library: cart, line: 12, method: 'Line.total', class: 'Cart' },
            { library: cart, line: 7, method: 'load', class: null },
            { library: 'https://app.local/assets/page.js', line: 3, method: 'onTap', class: 'Object' },
            { library: 'https://app.local/assets/page.js', line: 5, method: 'CartView', class: null },
            { library: '<anonymous>', line: 0, method: 'map', class: 'Array' },
            { library: 'https://app.local/assets/main.js', line: 1, method: '', class: null },
          ],
          crash_type: 'PriceError',
        },
        exceptionLevel: 1,
      },
    ],
  ]);
});

it('reports whatever is thrown, with its type', async () => {
  const host = fakeHost({ trackCrashReport: null });
  // Without a stack argument the error's own is used; values that are no `Error` have none, hence
  // the empty cause and trace.
  for (const thrown of ['got "13800138000"', null, { code: 5 }, new TypeError('x')])
    await VantuCrash.reportError(thrown);
  const reports = host.calls.map(([, , args]) => (args as { eventParam: object }).eventParam);
  expect(reports).toMatchObject([
    { message: 'got "*******8000"', cause: '', trace: [], crash_type: 'String' },
    { message: 'null', crash_type: 'Null' },
    { message: '[object Object]', crash_type: 'Object' },
    { message: 'TypeError: x', crash_type: 'TypeError', trace: expect.arrayContaining([expect.anything()]) },
  ]);
});

it('reports an error once, whichever way it comes, and a failing tracker to the console only', async () => {
  const logged = vi.spyOn(console, 'error').mockReturnValue();
  // With no answers prepared, the report fails. The second call still returns early, because the
  // error is marked as reported before the first one waits.
  const host = fakeHost();
  const error = new Error('once');
  await Promise.all([VantuCrash.reportError(error), VantuCrash.reportError(error)]);
  expect(host.calls).toHaveLength(1);
  expect(logged).toHaveBeenCalledTimes(1);
  logged.mockRestore();
});
