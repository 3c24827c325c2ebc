import { BasicTimeItem } from '@/common_plugin/widget/basic_item';
import { StockReceiptOrderEditType } from '../../common/definition/stock_receipt_order_edit_type';
import {
  type ChangeDetail,
  RemarkItem,
  type StockReceiptCreateState,
} from '../../common/widget/stock_receipt/create';
import type { CheckDetail, CheckEditState } from './check_order';

/** Asks when the count has begun, and for a remark. A saved check keeps its time. */
export const checkReceipt = (
  { detail, editType }: CheckEditState,
  change: ChangeDetail<CheckDetail>,
): StockReceiptCreateState => ({
  title: '修改单据信息',
  button: '继续盘点',
  rows: (
    <>
      <BasicTimeItem
        title="盘点开始时间"
        value={detail.businessTime}
        maximumDate={new Date()}
        isGray={editType !== StockReceiptOrderEditType.create}
        onChanged={(businessTime) => change({ businessTime })}
      />
      <RemarkItem detail={detail} change={change} />
    </>
  ),
});
