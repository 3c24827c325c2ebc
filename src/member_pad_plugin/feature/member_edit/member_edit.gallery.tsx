/*
 * Shows single form rows in the gallery, without the page around them. Row holds the item in its
 * own state and does the page's part: an uploaded picture is copied into a new item, which draws
 * the row again. Other actions are ignored.
 */
import { useState } from 'preact/compat';
import { type Action, copyWith } from '@/toolkit/page_store';
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { MemberEditItemState, MemberEditItemType } from './member_edit_item';
import { MemberEditItemAction } from './member_edit_item_action';
import { MemberEditCellWidget } from './member_edit_item_view';
import { MemberEditOpening } from './member_edit_opening';
import { MemberEditConfigItemModel } from './model/member_edit_model';

const opening = new MemberEditOpening({});

function Row({ title, type }: { title: string; type: MemberEditItemType }) {
  const itemModel = new MemberEditConfigItemModel({ name: title, isRequired: true });
  // Built by a function so that it happens once; a new item on each render would lose the typed
  // text along with its controller.
  const [item, setItem] = useState(() =>
    Object.assign(new MemberEditItemState(opening, type), { title, itemModel }),
  );
  const dispatch = (action: Action) => {
    // The action creator itself serves as the type to compare with.
    if (action.type === MemberEditItemAction.uploadPicture) {
      setItem(copyWith(item, { content: String(action.payload) }));
    }
  };
  return <MemberEditCellWidget state={item} dispatch={dispatch} slots={{}} rows={undefined as never} />;
}

export default {
  title: 'Member form',
  states: {
    'a picture': () => <Row title="头像" type={MemberEditItemType.avatarUpload} />,
    'a number': () => <Row title="家庭人数" type={MemberEditItemType.numberInput} />,
  },
} satisfies GalleryEntry;
