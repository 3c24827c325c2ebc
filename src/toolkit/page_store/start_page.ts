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
 * Runs a page without drawing it, so that tests of its logic need no browser. All slots that have a slice at the
 * start count as shown; rows don't.
 */
export function startPage<State>(page: Page<State>, args: PageArguments = {}): StartedPage<State> {
  const store = new PageStore(page, page.definition.initState({ args, name: '', instanceId: null }));
  const root = new MountedComponent(store, page);
  showAll(root);
  settleMounts();
  return root as unknown as StartedPage<State>;
}

function showAll(component: MountedComponent) {
  if (!isThere(component.shown)) return;
  component.watch(() => {});
  enterPage(component);
  for (const slot of Object.values(component.component.definition.slots ?? {})) {
    showAll(component.inSlot(slot));
  }
}
