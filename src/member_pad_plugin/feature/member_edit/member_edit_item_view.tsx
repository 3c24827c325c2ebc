/*
 * Draws a row of the form by looking up the cell for its type in `itemKinds` and setting the title
 * beside it.
 */
import type { ViewProps } from '@/toolkit/page_store';
import style from './cells/cells.module.css';
import { type MemberEditItemState, MemberEditItemType } from './member_edit_item';
import { itemKinds } from './member_edit_item_kinds';

/** One row: its title, and the cell of its kind. */
export function MemberEditCellWidget({ state: item, dispatch }: ViewProps<MemberEditItemState>) {
  const { Cell } = itemKinds[item.type];
  const cell = <Cell item={item} dispatch={dispatch} />;
  // The consent notice stands without the title and the row's frame, so it has to leave before
  // they are built.
  if (item.type === MemberEditItemType.privacyPolicyProtocol) return cell;
  return (
    <div className={style.row} data-in-list={item.opening.isInList || undefined}>
      <span className={style.title}>
        <span data-required={item.itemModel?.isRequired || undefined}>{item.title}</span>
      </span>
      {cell}
    </div>
  );
}
