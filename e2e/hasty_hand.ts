import type { FrameLocator } from '@playwright/test';
import type { CounterCalls } from '../counter/counter_calls';

/** A tap at a place, a scan, or a key. */
type Step = [x: number, y: number] | { scan: string } | 'Enter';

/**
 * The hand of a clerk in a hurry. It taps at a place that he has seen before, whatever lies there by then:
 *
 *     const hurry = hastyHand(app);
 *     await hurry(five, { scan: BEER }, five, 'Enter');
 *
 * On a busy machine a test would pause for longer than he does. So the page itself takes the steps, and each of them
 * bears the time at which he would have taken it.
 */
export function hastyHand(app: FrameLocator) {
  let time = 0;
  return async (...steps: Step[]) => {
    time = await app.locator('body').evaluate(takeSteps, { steps, time });
  };
}

/** Runs in the page, and so knows nothing of this file. Returns when the next step is due. */
async function takeSteps(_: Element, { steps, time }: { steps: Step[]; time: number }) {
  const pause = 150;
  let timeStamp = time || performance.now();
  const send = (target: Element | null, event: Event) =>
    target?.dispatchEvent(Object.defineProperty(event, 'timeStamp', { value: timeStamp }));
  const { left, top } = (frameElement as Element).getBoundingClientRect();
  for (const step of steps) {
    if (step === 'Enter') {
      send(document.activeElement, new KeyboardEvent('keydown', { key: step, bubbles: true }));
    } else if ('scan' in step) {
      void (parent as unknown as { counter: CounterCalls }).counter.scan(step.scan);
    } else {
      const [clientX, clientY] = [step[0] - left, step[1] - top];
      const finger = { pointerType: 'touch', clientX, clientY, detail: 1, bubbles: true, cancelable: true };
      const target = document.elementFromPoint(clientX, clientY);
      for (const type of ['pointerdown', 'pointerup', 'click']) send(target, new PointerEvent(type, finger));
    }
    timeStamp += pause;
    await new Promise((resolve) => setTimeout(resolve, pause));
  }
  return timeStamp;
}
