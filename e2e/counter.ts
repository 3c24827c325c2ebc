import { test as base, expect, type FrameLocator, type Locator, type Page } from '@playwright/test';
import type { CounterCalls } from '../counter/counter_calls';
import type { Change } from '../counter/host/faults';

const NAMES = [
  'open',
  'back',
  'reload',
  'lifecycle',
  'scan',
  'camera',
  'card',
  'telephone',
  'keyboard',
  'calls',
  'sent',
  'answer',
  'delay',
  'refuse',
  'fail',
  'lose',
  'set',
  'reset',
] as const satisfies ReadonlyArray<Exclude<keyof CounterCalls, 'alter'>>;

interface Fixtures {
  /**
   * The counter, opened afresh with the shop as on its first day; the same calls as `window.counter`.
   * `open` resolves only when the page closes, so a test goes on without waiting for it.
   */
  counter: CounterCalls;
  /** The app in the tablet. */
  app: FrameLocator;
}

/** The counter's page calls back, so that a change can use what the test knows. */
async function alterIn(page: Page, name: string, change: Change) {
  const callback = `change${Date.now()}`;
  await page.exposeFunction(callback, async (reply: unknown) => {
    const other = await change(reply);
    return other === undefined ? reply : other;
  });
  await page.evaluate(`counter.alter(${JSON.stringify(name)}, ${callback})`);
}

export const test = base.extend<Fixtures>({
  counter: async ({ page }, use) => {
    await page.goto('/');
    const call =
      (name: string) =>
      (...args: unknown[]) => {
        const result = page.evaluate(
          // biome-ignore lint/suspicious/noExplicitAny: the counter's own page defines it
          ([method, values]) => (window as any).counter[method as string](...(values as unknown[])),
          [name, args],
        );
        // The test may end while a page is still open.
        result.catch(() => {});
        return result;
      };
    // The shop's slow tasks end at the first question, so that no test waits for them.
    await call('set')('taskQuestions', 0);
    const calls = Object.fromEntries(NAMES.map((name) => [name, call(name)])) as unknown as CounterCalls;
    await use({ ...calls, alter: (name, change) => alterIn(page, name, change) });
  },
  app: async ({ page, counter: _ }, use) => {
    await use(page.frameLocator('iframe[name="app"]'));
  },
});

/** The app takes a page that is asked for twice within 500 ms for a double tap. A test that means it waits. */
export const afterDoubleTap = () => new Promise((resolve) => setTimeout(resolve, 500));

/** A button of the app, by its whole name. */
export const button = (app: FrameLocator | Locator, name: string | RegExp) =>
  app.getByRole('button', { name, exact: true });

/** Presses "返回" on the page with this title, also while it is still opening over another one. */
export const leave = (app: FrameLocator, title: string) =>
  button(app.getByRole('banner').filter({ hasText: title }), '返回').click();

/** Presses a button of the dialog that the host shows. */
export const answer = (page: Page, name: string) =>
  page.getByRole('dialog').getByRole('button', { name }).click();

/**
 * Waits for what was sent last to a server API, or to a "channel/method", to be as the script says. A page that saves
 * hides its buttons under the loading box, maybe before its request goes out:
 *
 *     await lastSent(counter, CREATE).toMatchObject({ remark: '急' });
 */
export const lastSent = (counter: CounterCalls, name: string) =>
  expect.poll(async () => (await counter.sent(name)).at(-1));

export { expect };
