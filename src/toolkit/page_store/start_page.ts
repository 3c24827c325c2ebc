import { onTestFinished } from 'vitest';
import type { PageArguments } from '@/toolkit/page_container';
import type { Page } from './component';
import { enterPage, settleMounts } from './lifecycle';
import { isThere, MountedComponent } from './mounted_component';
import { PageStore } from './page_store';
import type { Dispatch } from './tables';

export interface StartedPage<State> {
  readonly state: State;
  readonly dispatch: Dispatch;
}

/**
 * Only for unit tests: runs a page without drawing it, until the test ends. All slots that have a slice at the start
 * count as shown; rows don't.
 */
export function startPage<State>(page: Page<State>, args: PageArguments = {}): StartedPage<State> {
  const store = new PageStore(page, page.definition.initState({ args, name: '', instanceId: null }));
  const root = new MountedComponent(store, page);
  onTestFinished(showAll(root));
  settleMounts();
  return root as unknown as StartedPage<State>;
}

/** Returns what takes them away again. */
function showAll(component: MountedComponent): () => void {
  if (!isThere(component.shown)) return () => {};
  component.watch(() => {});
  const slots = Object.values(component.component.definition.slots ?? {});
  const leaving = [enterPage(component), ...slots.map((slot) => showAll(component.inSlot(slot)))];
  return () => {
    for (const leave of leaving) leave();
  };
}
