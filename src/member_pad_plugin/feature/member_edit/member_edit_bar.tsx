/*
 * Draws the bar above the member form, with its title and buttons. Whether a member is being
 * created decides the title and which action saves; whether the page is in the list decides if the
 * bar offers saving at all. Both cancel and back close the page without a result, so nothing is
 * reported as saved.
 */
import { useRef } from 'preact/compat';
import { goBackItem, KQNavigationBar } from '@/qelkitplugins_ui';
import { closePage } from '@/toolkit/page_container';
import type { Dispatch } from '@/toolkit/page_store';
import type { MemberEditOpening } from './member_edit_opening';
import { MemberEditAction } from './member_edit_state';
import style from './member_edit_view.module.css';

interface Props {
  opening: MemberEditOpening;
  dispatch: Dispatch;
}

/** Beside the host's list of members the bar saves; in a sale the buttons below do. */
export function MemberEditBar({ opening: { isCreateMember, isInList }, dispatch }: Props) {
  const bar = useRef<HTMLDivElement>(null);
  // The element is read at the time of the press, as the ref is still null during the first
  // render.
  const close = () => closePage(bar.current);
  const save = () =>
    dispatch(isCreateMember ? MemberEditAction.createMember() : MemberEditAction.updateMember());
  const items = isInList
    ? {
        leadingItems: [{ text: '取消', onPressed: close }],
        trailingItems: [{ text: '确定', onPressed: save }],
      }
    : { leadingItems: [goBackItem(close)], hasClose: true };
  return (
    <div ref={bar} className={style.bar} data-in-list={isInList || undefined}>
      <KQNavigationBar
        title={isCreateMember ? '办会员' : '编辑会员'}
        backgroundColor={isInList ? '#f7f7f7' : undefined}
        showBorder={!isInList}
        {...items}
      />
    </div>
  );
}
