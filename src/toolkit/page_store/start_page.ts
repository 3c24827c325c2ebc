import type { PageArguments } from '@/toolkit/page_container';
import type { Page } from './component';
import { enterPage, settleMounts } from './lifecycle';
import { isThere, MountedComponent } from './mounted_component';
import { PageStore } from './page_store';
import type { Dispatch } from './tables';

interface StartedPage<State> {
  readonly state: State;
  readonly dispatch: Dispatch;
}

const started: Array<() => void> = [];

/**
 * Only for unit tests: runs a page without drawing it. All slots that have a slice at the start
 * count as shown; rows don't.
 */
export function startPage<State>(
  page: Page<State>,
  args: PageArguments = {},
  /** For a page that stands under several names. */
  name = '',
): StartedPage<State> {
  const store = new PageStore(page, page.definition.initState({ args, name, instanceId: null }));
  const root = new MountedComponent(store, page);
  started.push(showAll(root));
  settleMounts();
  return root as unknown as StartedPage<State>;
}

/** Closes all that was started, so that it hears nothing of the next test. */
export function closeStarted() {
  for (const close of started.splice(0)) close();
  settleMounts();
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
