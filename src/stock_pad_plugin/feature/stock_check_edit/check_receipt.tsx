import { BasicTimeItem } from '@/common_plugin/widget/basic_item';
import {
  type ChangeDetail,
  RemarkItem,
  type StockReceiptCreateState,
} from '../../common/widget/stock_receipt/create';
import type { CheckDetail, CheckEditState } from './check_order';

/** Asks when the count has begun, and for a remark. What the server has keeps its time. */
export const checkReceipt = (
  { detail }: CheckEditState,
  change: ChangeDetail<CheckDetail>,
): StockReceiptCreateState => ({
  title: '修改单据信息',
  button: '继续盘点',
  rows: (
    <>
      <BasicTimeItem
        title="盘点开始时间"
        value={detail.businessTime}
        untilNow
        isGray={!!detail.bizBillNo}
        onChanged={(businessTime) => change({ businessTime })}
      />
      <RemarkItem detail={detail} change={change} />
    </>
  ),
});
