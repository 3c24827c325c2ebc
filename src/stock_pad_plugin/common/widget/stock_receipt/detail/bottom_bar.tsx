import { useRef } from 'preact/compat';
import { KQButton, KQToast } from '@/qelkitplugins_ui';
import type { Action, Dispatch } from '@/toolkit/page_store';
import style from './bottom_bar.module.css';

export interface BottomBarItem {
  title: string;
  action: Action;
  enabled: boolean;
  /** Default: true. */
  visible?: boolean;
  /** `major` is filled. Default: `normal`. */
  style?: 'major' | 'normal';
  /** What a tap on the disabled button says. Without it the tap acts all the same, and its effect says why not. */
  disabledTip?: string;
}

interface Props {
  items: readonly BottomBarItem[];
  dispatch: Dispatch;
}

/** What can be done with the order; nothing leaves it the room. */
export function BottomBar({ items, dispatch }: Props) {
  const bar = useRef<HTMLDivElement>(null);
  const press = ({ action, enabled, disabledTip }: BottomBarItem) => {
    if (!enabled && disabledTip) return KQToast.show(bar.current, disabledTip);
    return dispatch(action);
  };
  const shown = items.filter(({ visible }) => visible !== false);
  if (shown.length === 0) return null;
  return (
    <div ref={bar} className={style.bar}>
      {shown.map((item) => (
        <div key={item.title} className={style.item} data-pale={!item.enabled || undefined}>
          <KQButton
            title={item.title}
            size="large"
            type={item.style === 'major' ? 'fill' : 'ghost'}
            onPressed={() => press(item)}
          />
        </div>
      ))}
    </div>
  );
}
