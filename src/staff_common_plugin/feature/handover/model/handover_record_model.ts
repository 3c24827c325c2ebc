import { Paginator } from '@/common_plugin/model/paginator';
import { int, model, modelOf, shownListOf, text } from '@/toolkit/model';

/** An earlier shift of a clerk, as the list of records shows it. */
export class HandoverRecordListModel extends model('HandoverRecordListModel', {
  staffRole: text,
  startWorkTime: int,
  shiftWorkTime: int,
  currentTime: int,
  staffId: text,
  /** An integer of up to 19 digits, as text. */
  shiftWorkDetailId: text,
  staffName: text,
  /** Fen, as text. */
  totalSalePrice: text,
}) {}

export class HandoverRecordResponseModel extends model('HandoverRecordResponseModel', {
  paginator: modelOf(() => Paginator),
  items: shownListOf(() => HandoverRecordListModel),
}) {}

export interface HandoverRecordListSearchRequest {
  pageNo: number;
  pageSize: number;
  /** Milliseconds; without them there is no limit. */
  beginTime?: number;
  endTime?: number;
  ownerId: string | null;
  ownerLpnId?: string;
}
