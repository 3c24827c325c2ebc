import type { Dispatch } from '@/toolkit/page_store';
import type { MemberEditItemState } from '../member_edit_item';

/** What stands beside a row's title. */
export interface CellProps {
  item: MemberEditItemState;
  dispatch: Dispatch;
}
