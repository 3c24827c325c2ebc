import { KQIcon, KQIcons, usePress } from '@/qelkitplugins_ui';
import type { Action } from '@/toolkit/page_store';
import type { CellProps } from './cell';
import style from './cells.module.css';

interface Props extends CellProps {
  /** Starts the choice beside the row's box on the screen. */
  pick: (box: DOMRect) => Action;
}

/** A row whose value is chosen elsewhere. */
export function PickedCell({ item, dispatch, pick }: Props) {
  const text = item.showContent || item.content;
  return (
    <button
      type="button"
      className={style.picked}
      aria-label={`${item.title} ${text || item.placeholder}`}
      {...usePress(({ currentTarget }) => dispatch(pick(currentTarget.getBoundingClientRect())))}
    >
      <span className={style.value} data-empty={!text || undefined}>
        {text || item.placeholder}
      </span>
      <KQIcon icon={KQIcons.right} size={20} />
    </button>
  );
}
