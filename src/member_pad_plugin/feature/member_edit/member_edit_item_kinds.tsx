import type { ReactNode } from 'preact/compat';
import type { Action } from '@/toolkit/page_store';
import type { CellProps } from './cells/cell';
import { MultipleChoiceCell, PictureCell, SingleChoiceCell } from './cells/choice_cells';
import { ConsentNotice } from './cells/consent_notice';
import { PickedCell } from './cells/picked_cell';
import { TypedCell } from './cells/typed_cell';
import { type MemberEditItemState, MemberEditItemType } from './member_edit_item';
import { MemberEditItemAction } from './member_edit_item_action';

interface ItemKind {
  /** What stands beside the row's title. */
  Cell: (props: CellProps) => ReactNode;
  /** What the row adds to a saved profile. A kind without it is always sent by its attribute's id. */
  send?: (content: string, item: MemberEditItemState) => Record<string, unknown>;
}

const Type = MemberEditItemType;

const NEW_GENDERS: Record<string, string> = { 1: 'MALE', 2: 'FEMALE' };

const picked = (pick: (box: DOMRect) => Action) => (cell: CellProps) => <PickedCell {...cell} pick={pick} />;

function sendText(content: string, item: MemberEditItemState): Record<string, unknown> {
  if (item.isNameInput) return { name: content };
  if (item.isWechatInput) return { weixin: content };
  if (!item.isMobileInput) return {};
  // Else the mask would replace the number.
  if (!item.canEdit && !/^\d+$/.test(content)) return {};
  return { mobile: content, ...(item.opening.isCreateMember && { country_code: item.extendContent }) };
}

/** A new member's gender has a code, a known one's the id of the choice. */
const sendGender = (id: string, { opening }: MemberEditItemState) => ({
  gender: opening.isCreateMember ? (NEW_GENDERS[id] ?? 'OTHER') : id,
});

/** How each kind of row is drawn, and what it sends. */
export const itemKinds: Record<MemberEditItemType, ItemKind> = {
  [Type.textInput]: { Cell: TypedCell, send: sendText },
  [Type.numberInput]: { Cell: TypedCell },
  [Type.addressSelection]: { Cell: TypedCell },
  [Type.dateSelection]: {
    Cell: picked(MemberEditItemAction.showDatePicker),
    send: (birthday) => ({ birthday }),
  },
  [Type.areaSelection]: {
    Cell: picked(MemberEditItemAction.showAddressAreaPicker),
    send: (code) => (code ? { area_code: Number(code) } : {}),
  },
  [Type.genderSelection]: { Cell: SingleChoiceCell, send: sendGender },
  [Type.singleBox]: { Cell: SingleChoiceCell },
  [Type.multipleBox]: { Cell: MultipleChoiceCell },
  [Type.avatarUpload]: { Cell: PictureCell },
  [Type.shoppingGuide]: {
    Cell: picked(MemberEditItemAction.getShoppingGuide),
    send: (guide) => (guide ? { sales_id: guide, sales_source: 'retailSales', sales_ch: 'retail' } : {}),
  },
  [Type.benefitCard]: {
    Cell: picked(MemberEditItemAction.getMemberBenefitCards),
    send: (aliases) => ({ card_aliases: aliases || '[]' }),
  },
  [Type.remark]: {
    Cell: picked(MemberEditItemAction.pushRemarkPage),
    send: (remark) => ({ remark }),
  },
  [Type.privacyPolicyProtocol]: { Cell: ConsentNotice },
};
