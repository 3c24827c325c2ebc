/*
 * Turns the status of a transfer into the text and style of its row in the list, and names the
 * choices of the status filter.
 */
import { StockAllotStatus } from '@/stock_common_plugin/feature/stock_allot/model/allot_enum';
import type { PageItemStatus } from '../../../common/widget/stock_receipt/list/page_item';

const {
  all,
  waitCommit,
  checkPending,
  outPending,
  inPending,
  rejected,
  closed,
  finished,
  processingIn,
  processingOut,
} = StockAllotStatus;

const texts: Partial<Record<StockAllotStatus, string>> = {
  [all]: '全部',
  [waitCommit]: '待提交',
  [checkPending]: '待审核',
  [outPending]: '待调出',
  [inPending]: '待调入',
  [finished]: '已完成',
  [rejected]: '已驳回',
  [closed]: '已作废',
  [processingOut]: '处理中',
  [processingIn]: '处理中',
};
/**
 * Transfers still being processed are styled like ended ones, whereas a rejected one keeps the
 * normal style.
 */
const over: readonly StockAllotStatus[] = [closed, finished, processingIn, processingOut];

/**
 * Null is read as `all`, giving 全部 in the normal style. A status without an entry in `texts` gets
 * an empty text.
 */
export const allotStatus = (status: StockAllotStatus | null): PageItemStatus => ({
  text: texts[status ?? all] ?? '',
  style: over.includes(status ?? all) ? 'finish' : 'normal',
});
