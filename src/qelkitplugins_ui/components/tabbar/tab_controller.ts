import { createContext } from 'preact/compat';
import { Listeners } from '@/toolkit/listeners';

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
  private readonly _listeners = new Listeners();
  private readonly _followers = new Listeners();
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
  readonly addListener = this._listeners.add;

  /** Tells of every movement, also within a swipe. */
  readonly follow = this._followers.add;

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
    this._followers.tell();
  }

  private _select(index: number) {
    this.previousIndex = this.index;
    this.index = index;
    this.position = index;
    this._followers.tell();
    this._listeners.tell();
  }

  private _settle() {
    if (!this.indexIsChanging) return;
    clearTimeout(this._change);
    this.indexIsChanging = false;
    this._listeners.tell();
  }
}

/** For the tab bars and views below it that are given no controller. */
export const DefaultTabController = createContext<TabController | null>(null);
