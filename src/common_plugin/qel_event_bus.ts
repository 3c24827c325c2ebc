import { departures } from '@/toolkit/page_store';

/** What one subscribes to: a class of events, a type of actions or all of an enumeration. `Object` stands for every event. */
type EventType<Event> =
  // biome-ignore lint/suspicious/noExplicitAny: a class with any constructor will do
  (abstract new (...args: any[]) => Event) | { [Symbol.hasInstance](value: unknown): value is Event };

/** The context of a page's effect. */
interface Listener {
  readonly mounted: boolean;
}

interface Subscription {
  type: EventType<unknown>;
  owner: Listener | null;
  deliver(event: object): void;
}

class EventBus {
  private readonly _subscriptions = new Set<Subscription>();

  constructor() {
    departures.add(() => this._leaveClosed());
  }

  /**
   * Posts an event to all who listen now. They get it after the code that posts it has returned,
   * in the order of posting; an error of one listener is reported and keeps the event from no other.
   */
  fire(event: object) {
    for (const subscription of this._subscriptions) {
      if (!(event instanceof subscription.type)) continue;
      queueMicrotask(() => {
        this._leaveClosed();
        if (this._subscriptions.has(subscription)) subscription.deliver(event);
      });
    }
  }

  /**
   * Listens to one type of events until the returned function is called, or until the owner has left its page. An
   * owner that listens again, as a page does that starts anew, hears each event once.
   *
   *     eventBus.on(OrderDisplayAction.onListRefresh, () => context.dispatch(ListAction.refresh()), context);
   */
  on<Event extends object>(
    type: EventType<Event>,
    listener: (event: Event) => void,
    owner: Listener | null = null,
  ): () => void {
    if (owner) this._leave((other) => other.owner === owner && other.type === type);
    const subscription: Subscription = { type, owner, deliver: (event) => listener(event as Event) };
    this._subscriptions.add(subscription);
    return () => this._leave((other) => other === subscription);
  }

  private _leaveClosed() {
    this._leave(({ owner }) => owner?.mounted === false);
  }

  private _leave(leaves: (subscription: Subscription) => boolean) {
    for (const subscription of this._subscriptions) {
      if (leaves(subscription)) this._subscriptions.delete(subscription);
    }
  }
}

/** The one event bus on which pages and host channels tell each other what has changed. */
export const QelEventBus = { eventBus: new EventBus() };
