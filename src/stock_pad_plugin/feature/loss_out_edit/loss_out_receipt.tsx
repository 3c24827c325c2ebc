import { StockOrderBizType } from '@/stock_common_plugin/common/definition/business_order_enum';
import type { StockOutOrderDetailModel } from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_detail_model';
import { ReasonItem } from '../../common/in_out_edit/reason_item';
import {
  type ChangeDetail,
  DatePhotosAndRemark,
  type StockReceiptCreateState,
} from '../../common/widget/stock_receipt/create';

/** Changes reason, day, photos and remark of a loss report. */
export const lossOutReceipt = (
  detail: StockOutOrderDetailModel,
  change: ChangeDetail<StockOutOrderDetailModel>,
): StockReceiptCreateState => ({
  title: '修改单据信息',
  button: '继续报损',
  missing: detail.businessTime === null ? '请选择报损时间' : null,
  rows: (
    <>
      <ReasonItem
        title="报损原因"
        bizType={StockOrderBizType.lossOut}
        content={detail.customTypeName}
        chosen={detail.customType}
        onChosen={({ id, name }) => change({ customType: id, customTypeName: name })}
      />
      <DatePhotosAndRemark way="报损" photos={{ maxCount: 20 }} detail={detail} change={change} />
    </>
  ),
});
