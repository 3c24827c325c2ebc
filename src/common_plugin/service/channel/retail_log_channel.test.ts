/*
 * Checks which failed log lines surface as unhandled rejections: those that the host fails to
 * write, but not those for which it has no method.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import { fakeHost } from '@/toolkit/host_link/fake_host';
import { wait } from '@/toolkit/wait';
import { RetailLogChannel } from './retail_log_channel';

it('reports a log that fails, and none that the host doesn’t have', async () => {
  const report = vi.fn();
  process.on('unhandledRejection', report);
  onTestFinished(() => void process.off('unhandledRejection', report));
  const host = fakeHost();
  delete host.answers.info;
  host.answers.error = () => {
    throw new Error('The disk is full.');
  };
  RetailLogChannel.info('test', 'a line');
  RetailLogChannel.error('test', 'an error');
  // Nobody awaits the log calls, so their rejections need a moment to reach the process.
  await wait(5);
  expect(report.mock.calls.map(([error]) => error.message)).toEqual(['The disk is full.']);
});
