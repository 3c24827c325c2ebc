import { keepGoing } from '../keep_going';
import { Listeners } from '../listeners';
import { Lifecycle } from './action';
import type { MountedComponent } from './mounted_component';

let entering: MountedComponent[] = [];
let leaving: MountedComponent[] = [];
let scheduled = false;

/**
 * Told when effects have left their page. Who holds their contexts lets those go that are no longer `mounted`: the page
 * that closes last would else stay in memory, with all that it showed.
 */
export const departures = new Listeners();

/**
 * Children are drawn before their parents, and one drawing can close one page and open another. So all of it is
 * settled together once the drawing is done: first what leaves, then what enters, and parents before their children,
 * so that whatever a child dispatches at its start finds its page listening.
 */
export function enterPage(component: MountedComponent) {
  if (leaving.includes(component)) leaving = leaving.filter((other) => other !== component);
  else entering.push(component);
  schedule();
  return () => leavePage(component);
}

function leavePage(component: MountedComponent) {
  if (entering.includes(component)) entering = entering.filter((other) => other !== component);
  else leaving.push(component);
  schedule();
}

function schedule() {
  if (scheduled) return;
  scheduled = true;
  queueMicrotask(() => {
    scheduled = false;
    settleMounts();
  });
}

const parentsFirst = (components: MountedComponent[]) => components.sort((a, b) => a.depth - b.depth);

/** Also called by a dispatch that comes before the drawing's microtask: it must not be missed by its own page. */
export function settleMounts() {
  if (leaving.length === 0 && entering.length === 0) return;
  const left = parentsFirst(leaving);
  const entered = parentsFirst(entering);
  leaving = [];
  entering = [];
  for (const component of entered) component.enter();
  for (const component of left) keepGoing(() => component.dispatch(Lifecycle.deactivate()));
  for (const component of left) keepGoing(() => component.dispatch(Lifecycle.dispose()));
  for (const component of left) component.leave();
  if (left.length > 0) departures.tell();
  for (const component of entered) keepGoing(() => component.dispatch(Lifecycle.initState()));
}
