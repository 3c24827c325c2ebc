/*
 * Sends errors through the effect of a small page and then hands them to `sayFailure`, as happens
 * with an error that nothing has caught. The fake host records its calls, from which the test
 * reads the toast and the crash report. The order matters: only the dispatch ties an error to a
 * page that has asked.
 */
import { expect, it, vi } from 'vitest';
import { ServiceError } from '@/qel_net_plugin';
import { HostError } from '@/toolkit/host_link';
import { fakeHost } from '@/toolkit/host_link/fake_host';
import { ReadError } from '@/toolkit/model';
import { actionTypes, effectTable, page, payload, startPage } from '@/toolkit/page_store';
import { sayFailure } from './say_failure';
// Loaded here, as the first failure would wait for it.
import './say_reply';

const Order = actionTypes('Order', { send: payload<Error>() });

const { dispatch } = startPage(
  page({
    initState: () => ({}),
    view: () => null,
    effects: effectTable<object>().on(Order.send, (_, error) => Promise.reject(error)),
  }),
);

/** What the clerk reads when a page's effect fails so, and what we hear. */
async function failWith(error: Error) {
  const host = fakeHost({ trackCrashReport: null });
  // It must be the same object, not a copy, as `askerOf` is given nothing else to find the page
  // by.
  await expect(dispatch(Order.send(error))).rejects.toBe(error);
  const isSaid = sayFailure(error);
  // The toast follows a dynamic import, after `sayFailure` has returned. Waiting for it when
  // nothing is said would only run into the time limit.
  if (isSaid) await vi.waitFor(() => expect(host.calls.map(([, method]) => method)).toContain('showToast'));
  const toast = host.calls.find(([, method]) => method === 'showToast');
  const isReported = host.calls.some(([, method]) => method === 'trackCrashReport');
  return { isSaid, isReported, text: (toast?.[2] as { message: string } | undefined)?.message };
}

it.each([
  [new ServiceError({ message: '库存不足' }), { isSaid: true, isReported: false, text: '库存不足' }],
  [new HostError('network', '断网了'), { isSaid: true, isReported: false, text: '断网了' }],
  [
    new ReadError('Shift.id: expected an id, got a text'),
    { isSaid: true, isReported: true, text: expect.stringContaining('数据有误') },
  ],
  [new TypeError('undefined is not a function'), { isSaid: false }],
])('%s', async (error, heard) => {
  // Compares only the fields that a row names; for the `TypeError` that is `isSaid` alone.
  expect(await failWith(error)).toMatchObject(heard);
});

it('keeps quiet about what no page has asked for', () => {
  expect(sayFailure(new HostError('network', '断网了'))).toBe(false);
});
