import type { ArgsOf, EventChannel, HostChannel, HostMethod, ReplyOf } from './channel';
import { noHost } from './host_error';

type HostCallHandler = (args: unknown) => unknown;

/** What carries the messages: the port to the Android host or the counter; in unit tests a plain object. */
export interface HostTransport {
  /** Resolves with the reply, once; rejects with a `HostError`, once. */
  call(channel: string, method: string, args: unknown): Promise<unknown>;
  /** Subscribes to an event channel until the returned function is called. */
  listen(channel: string, onEvent: (event: unknown) => void): () => void;
  /** Answers the host's own calls of a method; the latest handler wins. Null: they are answered no more. */
  handle(channel: string, method: string, handler: HostCallHandler | null): void;
}

const missing = () => {
  throw noHost();
};

interface Subscription {
  channel: string;
  onEvent(event: unknown): void;
  cancel(): void;
}

let transport: HostTransport = { call: async () => missing(), listen: () => () => {}, handle: () => {} };
const subscriptions = new Set<Subscription>();
const handlers = new Map<string, [channel: string, method: string, handler: HostCallHandler]>();

export const hostTransport = () => transport;

/** Connects the app to its host; done once, at start-up, and again by tests. */
export function connectHost(next: HostTransport) {
  transport = next;
  for (const handled of handlers.values()) transport.handle(...handled);
  for (const subscription of subscriptions) {
    subscription.cancel();
    subscription.cancel = transport.listen(subscription.channel, subscription.onEvent);
  }
}

/** Calls a method of the host. Every call of the app goes through here. */
export async function invoke<
  // biome-ignore lint/suspicious/noExplicitAny: a table holds methods of any type
  Methods extends Record<string, HostMethod<any, any>>,
  Name extends keyof Methods & string,
>(channel: HostChannel<Methods>, name: Name, args: ArgsOf<Methods[Name]>): Promise<ReplyOf<Methods[Name]>> {
  const reply = await transport.call(channel.name, name, args);
  return (channel.methods[name] as Methods[Name]).reply.read(reply, `${channel.name}/${name}`);
}

/** Takes up the events of a channel until the returned function is called, also from a host that connects later. */
export function listenToHost<Event>(
  { name, event: rule }: EventChannel<Event>,
  onEvent: (event: Event) => void,
): () => void {
  const read = (event: unknown) => onEvent(rule.read(event, name));
  const subscription = { channel: name, onEvent: read, cancel: transport.listen(name, read) };
  subscriptions.add(subscription);
  return () => {
    subscriptions.delete(subscription);
    subscription.cancel();
  };
}

/** Takes up calls that come from the host, also from one that connects later, until the returned function is called. */
export function onHostCall(channel: string, method: string, handler: HostCallHandler): () => void {
  const name = `${channel}/${method}`;
  handlers.set(name, [channel, method, handler]);
  transport.handle(channel, method, handler);
  return () => {
    if (handlers.get(name)?.[2] !== handler) return;
    handlers.delete(name);
    transport.handle(channel, method, null);
  };
}
