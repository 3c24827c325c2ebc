/*
 * Runs an app that throws in many places, from start-up, timers and promises to views, page
 * effects and taps, and checks the crash reports that reach a fake host. QelApm.init starts the
 * app, ViewBoundary keeps a failing view from taking the others along, and the recorded
 * trackCrashReport calls are turned into short lines for comparing. The last part makes the
 * tracker itself fail.
 */
import { useEffect, useState } from 'preact/compat';
import { expect, it, vi } from 'vitest';
import { page as screen, userEvent } from 'vitest/browser';
import { QelEventBus } from '@/common_plugin/qel_event_bus';
import { fakeHost } from '@/toolkit/host_link/fake_host';
import { actionTypes, effectTable, Lifecycle, PageView, page, payload } from '@/toolkit/page_store';
import { ViewBoundary } from '@/toolkit/view_boundary';
import { wait } from '@/toolkit/wait';
import { QelApm } from './qel_apm';

const fail = (where: string): never => {
  throw new Error(where);
};

const Broken = () => fail('view');

const PageAction = actionTypes('PageAction', { load: payload() });
const BrokenPage = page({
  initState: () => ({}),
  view: () => <p>a page</p>,
  effects: effectTable<object>()
    .on(Lifecycle.initState, ({ dispatch }) => {
      // Not awaited, so the request's rejection and the error thrown on the next line are two
      // separate failures.
      void dispatch(PageAction.load());
      fail('page effect');
    })
    .on(PageAction.load, async () => fail('page request')),
});

function App() {
  const [taps, setTaps] = useState(0);
  useEffect(() => {
    setTimeout(() => fail('timer'));
    const rejected = Promise.reject(new Error('promise'));
    // This and the next line each derive a promise that rejects with the same Error object. Two
    // rejections go unhandled, yet one report is expected.
    void rejected.then(() => {});
    void rejected.finally(() => {});
  }, []);
  return (
    <>
      <PageView page={BrokenPage} />
      <ViewBoundary>
        <Broken />
      </ViewBoundary>
      <ViewBoundary>
        <BrokenEffect />
      </ViewBoundary>
      <button
        type="button"
        onClick={() => {
          // Set before the throw, so the count still rises. The message uses the value from the
          // render: the first tap reports "tap 0" while the button goes on to "1 taps".
          setTaps(taps + 1);
          fail(`tap ${taps}`);
        }}
      >
        {taps} taps
      </button>
    </>
  );
}

function BrokenEffect() {
  useEffect(() => fail('view effect'), []);
  return <p>never seen</p>;
}

it('reports each error exactly once, wherever it is thrown, and goes on', async () => {
  const log = vi.spyOn(console, 'error').mockReturnValue();
  const host = fakeHost({ trackCrashReport: null, getClient: { clientId: '', clientSecret: '' } });
  host.answers.setConfigKey = host.answers.getJsonObjectByKey = null;
  const root = document.body.appendChild(document.createElement('div'));
  root.id = 'root';

  QelApm.init(() => fail('start-up'), <App />);
  const heard = vi.fn();
  QelEventBus.eventBus.on(Date, () => fail('listener'));
  // Stands behind a listener that throws; being called shows that the event still reaches the
  // others.
  QelEventBus.eventBus.on(Date, heard);
  QelEventBus.eventBus.fire(new Date());
  await userEvent.click(screen.getByRole('button'));
  await userEvent.click(screen.getByRole('button'));

  await expect.element(screen.getByText('2 taps')).toBeVisible();
  await expect.element(screen.getByText('a page')).toBeVisible();
  // One fails in an effect, which runs after a frame.
  await expect.poll(() => root.querySelectorAll('[data-failed]')).toHaveLength(2);
  expect(heard).toHaveBeenCalledTimes(1);
  const reports = () =>
    host.calls
      .filter(([, method]) => method === 'trackCrashReport')
      .map(([, , args]) => args as { eventParam: Record<string, string>; exceptionLevel: number })
      .map(
        ({ eventParam, exceptionLevel }) =>
          `${exceptionLevel} ${eventParam.crash_type} ${eventParam.message}`,
      );
  await expect.poll(() => reports().length).toBe(10);
  // The poll ends as soon as it counts ten, so this leaves time for a duplicate to turn up.
  await wait(50);
  // Sorted, as the order in which the errors arrive is not part of the check. The two caught by a
  // ViewBoundary have level 0, the others level 1.
  expect(reports().sort()).toEqual([
    '0 QelkitError Error: view',
    '0 QelkitError Error: view effect',
    '1 Error Error: listener',
    '1 Error Error: page effect',
    '1 Error Error: page request',
    '1 Error Error: promise',
    '1 Error Error: start-up',
    '1 Error Error: tap 0',
    '1 Error Error: tap 1',
    '1 Error Error: timer',
  ]);

  // The tracker fails now, and every failure of it is an error that nobody has caught.
  delete host.answers.trackCrashReport;
  host.calls.length = 0;
  await userEvent.click(screen.getByRole('button'));
  await wait(100);
  // A single entry shows that the failed report did not set off another one, which would fail in
  // turn and go on without end.
  expect(reports()).toEqual(['1 Error Error: tap 2']);
  log.mockRestore();
});
