import { ServiceError } from '@/qel_net_plugin';
import { actionTypes, copyWith, type EffectContext, payload, reducerTable } from '@/toolkit/page_store';
import { failureText } from '../utils/say_reply';
import type { Loaded } from './loaded';

/** A state that has this field. */
export type With<Name extends string, Slice> = { [Field in Name]: Slice };

/**
 * For what only shows anew how things are. Its failure says that the page is as it was: after a job it would else sound as
 * if that had failed, and be done twice.
 */
export const orNotRefreshed = <Answer>(answer: Promise<Answer>): Promise<Answer> =>
  answer.catch((thrown) => {
    const error = ServiceError.error(thrown);
    throw new ServiceError({ ...error, message: `页面未刷新：${failureText(error)}` });
  });

/** How a loader writes into its field of the page's state. */
export class LoadedField<Name extends string, Slice extends Loaded> {
  private readonly _set: ReturnType<typeof setAction<Slice>>;

  constructor(private readonly _name: Name) {
    this._set = setAction<Slice>(_name);
  }

  /** Several components of a page may load by the same name: each change is for the one that it was made for. */
  get reducers() {
    return reducerTable<With<Name, Slice>>().on(this._set, (state, { of, changes }) =>
      state[this._name] === of
        ? copyWith(state, { [this._name]: copyWith(of, changes) } as Partial<With<Name, Slice>>)
        : state,
    );
  }

  of(context: EffectContext<With<Name, Slice>>): Slice {
    return context.state[this._name];
  }

  set(context: EffectContext<With<Name, Slice>>, changes: Partial<Slice>) {
    context.dispatch(this._set({ of: this.of(context), changes }));
  }

  /** For a new value. What the page has changed in the old one meanwhile may be missing in it: then it asks again. */
  askAnew<Answer>(
    context: EffectContext<With<Name, Slice>>,
    start: Partial<Slice>,
    request: (isLatest: () => boolean) => Promise<Answer>,
    take: (answer: Answer, now: Slice) => Partial<Slice>,
  ): Promise<boolean> {
    const untilStill = (isLatest: () => boolean) => this._askUntilStill(context, request, isLatest);
    return orNotRefreshed(this.ask(context, start, untilStill, take));
  }

  /**
   * Asks, and takes the answer unless something newer has been asked for. True when it was taken. A failure is thrown
   * where the old value stays: nothing else would say it.
   */
  async ask<Answer>(
    context: EffectContext<With<Name, Slice>>,
    start: Partial<Slice>,
    request: (isLatest: () => boolean) => Promise<Answer>,
    take: (answer: Answer, now: Slice) => Partial<Slice>,
  ): Promise<boolean> {
    const run = this.of(context).run + 1;
    const isLatest = () => this.of(context).run === run;
    this.set(context, { ...start, run, error: null, isLoading: true });
    try {
      const answer = await request(isLatest);
      if (isLatest()) this.set(context, { ...take(answer, this.of(context)), isLoading: false });
      return isLatest();
    } catch (thrown) {
      if (!isLatest()) return false;
      const error = ServiceError.error(thrown);
      this.set(context, { error, isLoading: false } as Partial<Slice>);
      // In place of a value the view shows it, and on a page that has closed nobody waits for it.
      if (this.of(context).value === null || !context.mounted) return false;
      throw error;
    }
  }

  private async _askUntilStill<Answer>(
    context: EffectContext<With<Name, Slice>>,
    request: (isLatest: () => boolean) => Promise<Answer>,
    isLatest: () => boolean,
  ): Promise<Answer> {
    const { edits } = this.of(context);
    const answer = await request(isLatest);
    return this.of(context).edits === edits || !isLatest()
      ? answer
      : this._askUntilStill(context, request, isLatest);
  }
}

const setAction = <Slice>(name: string) =>
  actionTypes(name, { set: payload<{ of: Slice; changes: Partial<Slice> }>() }).set;
