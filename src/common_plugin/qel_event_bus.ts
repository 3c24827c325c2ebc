/** What one subscribes to: a class of events, or an enumeration of actions. `Object` stands for every event. */
export type EventType<Event> =
  // biome-ignore lint/suspicious/noExplicitAny: a class with any constructor will do
  (abstract new (...args: any[]) => Event) | { [Symbol.hasInstance](value: unknown): value is Event };

interface Subscription {
  takes(event: object): boolean;
  deliver(event: object): void;
}

class EventBus {
  private readonly _subscriptions = new Set<Subscription>();

  /**
   * Posts an event to all who listen now. They get it after the code that posts it has returned,
   * in the order of posting; an error of one listener is reported and keeps the event from no other.
   */
  fire(event: object) {
    for (const subscription of this._subscriptions) {
      if (!subscription.takes(event)) continue;
      queueMicrotask(() => {
        if (this._subscriptions.has(subscription)) subscription.deliver(event);
      });
    }
  }

  /** Listens to one type of events until the returned function is called. */
  on<Event extends object>(type: EventType<Event>, listener: (event: Event) => void): () => void {
    const subscription: Subscription = {
      takes: (event) => event instanceof type,
      deliver: (event) => listener(event as Event),
    };
    this._subscriptions.add(subscription);
    return () => {
      this._subscriptions.delete(subscription);
    };
  }
}

/** The one event bus on which pages and host channels tell each other what has changed. */
export const QelEventBus = { eventBus: new EventBus() };
