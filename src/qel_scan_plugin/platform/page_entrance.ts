import { wait } from '@/toolkit/wait';

/** Resolves once the page or panel around an element has finished coming in; soon after it was drawn if it just stands. */
export async function pageEntered(element: Element): Promise<void> {
  await new Promise(requestAnimationFrame);
  const moving: Animation[] = [];
  for (let around: Element | null = element; around; around = around.parentElement) {
    moving.push(...around.getAnimations().filter(comesToAnEnd));
  }
  if (moving.length > 0) await Promise.allSettled(moving.map((animation) => animation.finished));
  else await wait(200);
}

const comesToAnEnd = ({ effect, playState }: Animation) =>
  playState === 'running' && effect?.getComputedTiming().endTime !== Number.POSITIVE_INFINITY;
