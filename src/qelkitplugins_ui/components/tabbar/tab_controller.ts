import { createContext } from 'preact/compat';
import { keepGoing } from '@/toolkit/keep_going';

type Listener = () => void;

/** How long the bar takes to move to a tab that was tapped, in milliseconds. */
const duration = 300;

/** Which tab is selected: shared by a tab bar, what stands below it, and the page. */
export class TabController {
  index: number;
  previousIndex: number;
  /** Whether the bar still moves to the tab. */
  indexIsChanging = false;
  /** Where the content stands between the tabs while it is swiped, else the index. */
  position: number;
  private readonly _listeners = new Set<Listener>();
  private readonly _followers = new Set<Listener>();
  private _change = 0;

  constructor(
    readonly length: number,
    initialIndex = 0,
  ) {
    this.index = initialIndex;
    this.previousIndex = initialIndex;
    this.position = initialIndex;
  }

  /** After a tap the listener is called twice: at once, and when `indexIsChanging` has ended. After a swipe once. */
  readonly addListener = (listener: Listener) => add(this._listeners, listener);

  /** Tells of every movement, also within a swipe. */
  readonly follow = (listener: Listener) => add(this._followers, listener);

  animateTo(index: number) {
    if (index === this.index || index < 0 || index >= this.length) return;
    clearTimeout(this._change);
    this.indexIsChanging = true;
    this._change = window.setTimeout(() => this._settle(), duration);
    this._select(index);
  }

  /** Called by what is swiped; a whole number when it has come to rest. */
  swipeTo(position: number) {
    if (position === this.position) return;
    this._settle();
    if (Number.isInteger(position) && position !== this.index) return this._select(position);
    this.position = position;
    call(this._followers);
  }

  dispose() {
    clearTimeout(this._change);
    this._listeners.clear();
    this._followers.clear();
  }

  private _select(index: number) {
    this.previousIndex = this.index;
    this.index = index;
    this.position = index;
    call(this._followers);
    call(this._listeners);
  }

  private _settle() {
    if (!this.indexIsChanging) return;
    clearTimeout(this._change);
    this.indexIsChanging = false;
    call(this._listeners);
  }
}

/** For the tab bars and views below it that are given no controller. */
export const DefaultTabController = createContext<TabController | null>(null);

function add(listeners: Set<Listener>, listener: Listener) {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

function call(listeners: Set<Listener>) {
  for (const listener of listeners) keepGoing(listener);
}
