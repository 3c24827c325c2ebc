import { actionTypes, type EffectContext, effectTable, Lifecycle, payload } from '@/toolkit/page_store';
import { Loaded } from './loaded';
import { LoadedField, type With } from './loaded_field';

/** A new value, or what makes it of the present one. */
export type Change<Value> = Value | ((now: Value) => Value);

/**
 * One field of a page's state that is loaded, with all that can happen to it:
 *
 *     export const shift = loads('shift', (_, shiftId: string) => StaffService.queryStaffDetail(shiftId));
 *
 *     class ShiftState { shift = shift.initial(shiftId); } // or shift.idle(), until the page asks for one
 *     page({ loads: [shift], … })
 *     <LoadedView of={state.shift} dispatch={dispatch}>{(value) => …}</LoadedView>
 */
export function loads<Name extends string, Asked, Value, State = unknown>(
  name: Name,
  ask: (context: EffectContext<State>, asked: Asked) => Promise<Value>,
) {
  const { effects, ...loader } = loadsWhenAsked(name, ask);
  return {
    ...loader,
    /** Loads as soon as the page opens. */
    initial: (...asked: Parameters<typeof loader.load>) =>
      new Loaded<Asked, Value>(loader.reload, true, asked[0] as Asked),
    /** Waits for the first `load`. */
    idle: () => new Loaded<Asked | null, Value>(loader.reload, false, null),
    effects: effectTable<State & With<Name, Loaded<Asked | null, Value>>>(effects).on(
      Lifecycle.initState,
      ({ dispatch, state }) => wantsToLoad(state[name]) && dispatch(loader.reload()),
    ),
  };
}

/** As the page opens, and when it is told to begin anew. */
export const wantsToLoad = ({ isLoading, run }: Loaded) => isLoading || run > 0;

/** `loads` without the start. */
export function loadsWhenAsked<Name extends string, Asked, Value, State>(
  name: Name,
  ask: (context: EffectContext<State>, asked: Asked) => Promise<Value>,
) {
  type Slice = Loaded<Asked | null, Value>;
  const field = new LoadedField<Name, Slice>(name);
  const actions = actionTypes(name, {
    /** For something else: the old value goes at once. */
    load: payload<Asked>(),
    /** For the same again: the old value stays until the new one is there, also after a failure. */
    reload: payload(),
    /** Puts in what the page itself has changed. */
    update: payload<Change<Value>>(),
    /** Tells that a new value is there. */
    loaded: payload<Value>(),
  });
  const start = async (context: EffectContext<State & With<Name, Slice>>, changes: Partial<Slice>) => {
    const request = () => ask(context, field.of(context).asked as Asked);
    if (await field.askAnew(context, changes, request, (value) => ({ value })))
      context.dispatch({ type: actions.loaded, payload: field.of(context).value });
  };
  const effects = effectTable<State & With<Name, Slice>>()
    .on(actions.load, (context, asked) => start(context, { asked, value: null }))
    .on(actions.reload, (context) => start(context, {}))
    .on(actions.update, (context, change) => {
      const { value: now, edits } = field.of(context);
      if (typeof change === 'function' && now === null) return;
      const value = typeof change === 'function' ? (change as (now: Value) => Value)(now as Value) : change;
      field.set(context, { value, edits: edits + 1 });
    });
  const { load, reload, update, loaded } = actions;
  return { load, reload, update, loaded, reducers: field.reducers, effects, field };
}
