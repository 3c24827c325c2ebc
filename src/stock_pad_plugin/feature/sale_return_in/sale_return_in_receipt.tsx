/*
 * Describes the form for the header of a return receipt, both before it is begun and when it is
 * changed later. It holds no state: the rows show `detail`, and each edit goes out through
 * `change` as just the fields that differ.
 */
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { BasicItem, BasicTimeItem } from '@/common_plugin/widget/basic_item';
import type { SaleReturnInOrderBasicInfo } from '@/stock_common_plugin/feature/sale_return_in/model/sale_return_in_order_detail';
import {
  type ChangeDetail,
  RemarkItem,
  type StockReceiptCreateState,
  VoucherItem,
} from '../../common/widget/stock_receipt/create';
import type { SaleReturnInOrder } from './sale_return_in_order';

/** Asks when goods were brought back, and for photos and a remark. */
export function saleReturnInReceipt(
  { detail, isBegun }: SaleReturnInOrder,
  change: ChangeDetail<SaleReturnInOrderBasicInfo>,
): StockReceiptCreateState {
  // isBegun switches only the title and the button; the rows stay the same. The time is kept as
  // text in `detail`, so it is parsed for the picker and formatted again on the way back.
  return {
    title: isBegun ? '修改单据信息' : '退货入库',
    button: isBegun ? '下一步' : '开始入库',
    closedBizType: detail.returnOrderNo,
    rows: (
      <>
        <BasicItem title="入库仓库/门店" content={detail.warehouseName} />
        <BasicTimeItem
          title="入库日期"
          value={DateFormatUtils.timeOf(detail.businessTime)}
          onChanged={(time) => change({ businessTime: DateFormatUtils.toDateAndTime(time) })}
        />
        <VoucherItem way="入库" detail={detail} change={change} />
        <RemarkItem placeholder="请输入备注（选填）" maxLines={4} detail={detail} change={change} />
      </>
    ),
  };
}
