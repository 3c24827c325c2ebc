import type { Rule } from '@/toolkit/model';

/** One method of a host channel: what it takes, and how its reply is read. */
export interface HostMethod<Args, Reply> {
  readonly reply: Rule<Reply>;
  /** Only for the type check. */
  readonly args?: Args;
}

// biome-ignore lint/suspicious/noExplicitAny: a table holds methods of any type
type MethodTable = Record<string, HostMethod<any, any>>;

export interface HostChannel<Methods extends MethodTable> {
  readonly name: string;
  readonly methods: Methods;
}

export type ArgsOf<M> = M extends HostMethod<infer Args, unknown> ? Args : never;
export type ReplyOf<M> = M extends HostMethod<unknown, infer Reply> ? Reply : never;

/**
 * Declares a method channel once, in the bridge that owns it:
 *
 *     const menu = hostChannel('qel_biz_menu_plugin', {
 *       hasPermission: takes<{ menuItemKey: string }>().gives(bool.or(false)),
 *     });
 *     await invoke(menu, 'hasPermission', { menuItemKey });
 */
export function hostChannel<Methods extends MethodTable>(
  name: string,
  methods: Methods,
): HostChannel<Methods> {
  return { name, methods };
}

export const takes = <Args = null>() => ({
  gives: <Reply>(reply: Rule<Reply>): HostMethod<Args, Reply> => ({ reply }),
});

/** A channel on which the host sends events while someone listens. */
export interface EventChannel<Event> {
  readonly name: string;
  readonly event: Rule<Event>;
}

export const eventChannel = <Event>(name: string, event: Rule<Event>): EventChannel<Event> => ({
  name,
  event,
});
