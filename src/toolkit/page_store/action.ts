/** What a view or an effect asks for. */
export interface Action<Payload = unknown> {
  readonly type: AnyActionType;
  readonly payload: Payload;
}

type PayloadArgument<Payload> = [Payload] extends [undefined]
  ? []
  : undefined extends Payload
    ? [payload?: Payload]
    : [payload: Payload];

export interface AnyActionType {
  /** "Enumeration.member", for people and logs only: several features have an enumeration of the same name. */
  readonly name: string;
  toString(): string;
}

/**
 * A member of an enumeration of actions: call it to make an action, compare it by identity, or ask
 * `action instanceof ShiftAction.select`.
 */
export interface ActionType<Payload = undefined> extends AnyActionType {
  (...payload: PayloadArgument<Payload>): Action<Payload>;
  readonly payloadType?: Payload;
  [Symbol.hasInstance](value: unknown): value is Action<Payload>;
}

/** The members, and `action instanceof ShiftAction` to ask whether an action is of this enumeration. */
type ActionTypes<Payloads> = {
  readonly [Member in keyof Payloads]: ActionType<Payloads[Member]>;
} & { [Symbol.hasInstance](value: unknown): value is Action };

declare const declared: unique symbol;
interface PayloadType<Payload> {
  readonly [declared]?: Payload;
}

/** Says what the actions of a type carry; nothing when left out. */
export const payload = <Payload = undefined>(): PayloadType<Payload> => ({});

/**
 * Declares an enumeration of actions:
 *
 *     export const ShiftAction = actionTypes('ShiftAction', {
 *       load: payload(),
 *       select: payload<ShiftRecord>(),
 *     });
 *     dispatch(ShiftAction.select(record));
 */
export function actionTypes<Payloads extends object>(
  name: string,
  members: { [Member in keyof Payloads]: PayloadType<Payloads[Member]> },
): ActionTypes<Payloads> {
  const types: AnyActionType[] = Object.keys(members).map((member) => actionType(`${name}.${member}`));
  const enumeration = Object.fromEntries(Object.keys(members).map((member, at) => [member, types[at]]));
  return Object.defineProperty(enumeration, Symbol.hasInstance, isOfOne(types)) as ActionTypes<Payloads>;
}

function actionType(name: string): AnyActionType {
  const type = (value?: unknown): Action => ({ type, payload: value });
  return Object.defineProperties(type, {
    name: { value: name },
    toString: { value: () => name },
    [Symbol.hasInstance]: isOfOne([type]),
  });
}

const isOfOne = (types: readonly AnyActionType[]) => ({
  value: (action: Partial<Action> | null | undefined) => types.includes(action?.type as AnyActionType),
});

/**
 * What a component hears of its own life; nobody else hears it. `deactivate` comes once, just before `dispose`,
 * and while the page can still take what it dispatches. A page may dispatch `initState` again to reload.
 */
export const Lifecycle = actionTypes('Lifecycle', {
  initState: payload(),
  deactivate: payload(),
  dispose: payload(),
});
