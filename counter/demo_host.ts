import { onTestFinished } from 'vitest';
import { forgetOpenRequests } from '@/common_plugin/service/open_requests';
import { StockPermUtils } from '@/stock_common_plugin/common/utils/stock_perm_utils';
import { readJson, writeJson } from '@/toolkit/host_link';
import { hostForTest } from '@/toolkit/host_link/fake_host';
import type { HostTransport } from '@/toolkit/host_link/host';
import { pageContainer } from '@/toolkit/page_container';
import { closeStarted } from '@/toolkit/page_store';
import { counterCalls } from './counter_calls';
import { answerApp } from './host/answer';
import { connectApp } from './host/app_link';
import { disarm } from './host/faults';
import { clearJournal, lastCalls } from './host/journal';
import { takeBackChanges } from './host/kept';

/** What crosses the port is a copy, made by way of JSON. */
const copied = (value: unknown) => readJson(writeJson(value ?? null));

/** Answers a call of an app, as `demoHost` does. */
export const answerCopied: HostTransport['call'] = async (channel, method, args) =>
  copied(await answerApp(channel, method, copied(args)));

/** What nobody has closed would take the next opening of that page for a double tap. */
function closeHostPages() {
  for (const layer of pageContainer.stack.standing()) if (layer.options.kind === 'outside') layer.close();
}

function startAfresh() {
  disarm();
  takeBackChanges();
  clearJournal();
  forgetOpenRequests();
  closeHostPages();
  StockPermUtils.isNewSupplyChain = false;
}

/** A dialog that the test hasn't answered shows here: else it would end by time-out without a word. */
function tellLastCalls() {
  const calls = lastCalls(3).map(({ channel, method, args }) =>
    `${channel}/${method} ${writeJson(args)}`.slice(0, 500),
  );
  console.info(['The last calls of the app:', ...calls].join('\n'));
}

/**
 * Connects the app to the untouched demo shop until the test ends, so that pages and services are tested without a
 * browser. It has the calls of `window.counter`:
 *
 *     const counter = demoHost();
 *     counter.refuse('korvex.retail.trademanager.shiftworkdetail/1.0.0/get', { code: 7, message: '稍后再试' });
 *     const page = startPage(StaffPage);
 *     await vi.waitFor(() => expect(page.state.shift.error?.message).toBe('稍后再试'));
 */
export function demoHost() {
  startAfresh();
  const { emit, listening, callApp } = hostForTest(answerCopied);
  connectApp({
    send(channel, event) {
      emit(channel, copied(event));
      return listening(channel) > 0;
    },
    call: async (channel, method, args) => copied(await callApp(channel, method, copied(args))),
  });
  onTestFinished(({ task }) => {
    if (task.result?.state === 'fail') tellLastCalls();
    closeStarted();
    connectApp(null);
    startAfresh();
  });
  const { reset, ...calls } = counterCalls;
  /** What the app has told the clerk so far: without a view, toasts go to the host. */
  const toasts = async () =>
    (await calls.sent('qelkitplugins_ui/showToast')).map((toast) => (toast as { message: string }).message);
  /** The button that the clerk will press in the next dialog of the host. */
  const press = (clickedButtonTitle: string) =>
    calls.answer('qelkitplugins_ui/showNormalDialogView', { clickedButtonTitle });
  return { ...calls, toasts, press };
}
