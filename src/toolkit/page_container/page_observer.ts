import { keepGoing } from '../keep_going';

import type { PageArguments } from './route';

/** A page of the container: its route name, what its opener handed over, and the id of this opening. */
export interface PageRoute {
  readonly name: string | null;
  readonly args: PageArguments | null;
  readonly instanceId: string | null;
}

/** Hears of every page of the container. An observer declares only the callbacks that it cares about. */
export interface PageObserver {
  onPagePush?(route: PageRoute): void;
  onPageShow?(route: PageRoute): void;
  onPageHide?(route: PageRoute): void;
  onPagePop?(route: PageRoute): void;
  /** The app comes back to the front, with this page on top. */
  onForeground?(route: PageRoute): void;
  onBackground?(route: PageRoute): void;
}

export class PageObservers {
  private readonly _observers = new Set<PageObserver>();

  add(observer: PageObserver) {
    this._observers.add(observer);
    return () => {
      this._observers.delete(observer);
    };
  }

  tell(callback: keyof PageObserver, route: PageRoute | undefined) {
    if (!route) return;
    for (const observer of this._observers) {
      // An observer that fails must not keep a page from opening.
      keepGoing(() => observer[callback]?.(route));
    }
  }
}
