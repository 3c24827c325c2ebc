/*
 * Checks whom the event bus reaches, when, and for how long. The tests share the one bus of the
 * app, so subscriptions are cancelled or leave with their owner before the next test. Delivery
 * runs in microtasks: an event is posted, `await null` lets the queue run, and then the heard list
 * is compared.
 */
import { expect, it, vi } from 'vitest';
import { actionTypes, departures, payload } from '@/toolkit/page_store';
import { QelEventBus } from './qel_event_bus';

const bus = QelEventBus.eventBus;

class Went {
  constructor(readonly where: string) {}
}
/**
 * A subclass, to show that listeners to `Went` hear it as well.
 */
class WentOffline extends Went {}
class Reloaded {}

it('delivers events by their type, in the order of posting, after the posting code has returned', async () => {
  const heard: string[] = [];
  const cancels = [
    bus.on(Went, ({ where }) => heard.push(`went ${where}`)),
    bus.on(WentOffline, ({ where }) => heard.push(`offline ${where}`)),
    bus.on(Object, (event) => heard.push(event.constructor.name)),
  ];
  bus.fire(new Went('a'));
  bus.fire(new Reloaded());
  bus.fire(new WentOffline('b'));
  expect(heard).toEqual([]);
  // The deliveries were queued before this continuation, so they have run when the test goes on.
  await null;
  // For one event the listeners follow their order of subscription: `WentOffline` gives 'went b',
  // then 'offline b', then its class name.
  expect(heard).toEqual(['went a', 'Went', 'Reloaded', 'went b', 'offline b', 'WentOffline']);
  for (const cancel of cancels) cancel();
});

it('delivers nothing posted before one listened, nor after one has stopped', async () => {
  const heard: string[] = [];
  bus.fire(new Went('too early'));
  const cancel = bus.on(Went, ({ where }) => heard.push(where));
  await null;
  bus.fire(new Went('in time'));
  await null;
  bus.fire(new Went('on its way'));
  // The delivery is already queued here; the bus looks again whether the subscription still stands
  // before it delivers.
  cancel();
  await null;
  expect(heard).toEqual(['in time']);
});

it('delivers the actions of one enumeration or type, whatever others of its name there are', async () => {
  const types = { refresh: payload<string>(), close: payload() };
  // Both have the same name and the same types, so only their identity can tell them apart.
  const [OrderAction, Namesake] = [actionTypes('OrderAction', types), actionTypes('OrderAction', types)];
  const heard: unknown[] = [];
  const cancels = [
    bus.on(OrderAction, ({ type }) => heard.push(String(type))),
    bus.on(OrderAction.refresh, ({ payload: text }) => heard.push(text.toUpperCase())),
  ];
  bus.fire(Namesake.refresh('theirs'));
  bus.fire(OrderAction.refresh('ours'));
  bus.fire(OrderAction.close());
  await null;
  expect(heard).toEqual(['OrderAction.refresh', 'OURS', 'OrderAction.close']);
  for (const cancel of cancels) cancel();
});

it('leaves with its page, and hears each event once when the page starts anew', async () => {
  const heard: string[] = [];
  const page = { mounted: true };
  // Same owner and same type: the second call replaces the first, which is why 'first a' is not
  // heard.
  for (const start of ['first', 'anew']) bus.on(Went, ({ where }) => heard.push(`${start} ${where}`), page);
  bus.fire(new Went('a'));
  await null;
  bus.fire(new Went('b'));
  page.mounted = false;
  await null;
  expect(heard).toEqual(['anew a']);
});

it('keeps no page that has closed', async () => {
  const read = vi.fn(() => false);
  const closed = Object.defineProperty({ mounted: false }, 'mounted', { get: read });
  bus.on(Went, () => {}, closed);
  departures.tell();
  // Forgets the reads made while `departures.tell()` removed the subscription. Any later read
  // would mean that the bus still holds the closed page.
  read.mockClear();
  bus.fire(new Went('a'));
  await null;
  expect(read).not.toHaveBeenCalled();
});
