import { KQLoading, KQToast } from '@/qelkitplugins_ui';
import type { EffectContext } from '@/toolkit/page_store';
import { sayError } from '../utils/say_reply';
import type { Loaded } from './loaded';

/**
 * What a dialog offers or a button needs, asked for again after a failure. Null when there is nothing yet, which the
 * clerk is told.
 */
export async function offered<State, Value>(
  context: EffectContext<State>,
  of: (state: State) => Loaded<unknown, Value>,
  waiting = '数据加载中请稍后重试',
): Promise<Value | null> {
  const { anchor, dispatch } = context;
  const now = () => of(context.state);
  if (now().value === null && now().isLoading) KQToast.show(anchor, waiting);
  else if (now().value === null) {
    await KQLoading.reading(anchor, async () => dispatch(now().reload()), '数据加载中...');
    if (now().error) sayError(anchor, now().error);
  }
  return now().value;
}
