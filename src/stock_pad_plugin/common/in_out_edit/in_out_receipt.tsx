/*
 * Describes the header popup of an order as plain state: title, button, what is still missing, and
 * the rows to fill in. Each row reports its edit through `change`, and nothing is kept here, so
 * the state has to be built again from the changed detail. `isBegun` decides the wording, while
 * `editType` decides whether a reason is required, so a new order that is begun already reads "编辑"
 * and still needs its reason.
 */
import type { StockOrderBizType } from '@/stock_common_plugin/common/definition/business_order_enum';
import type { StockInOutOrderDetailModel } from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_detail_model';
import type { InOutWay } from '../definition/in_out_way';
import { StockReceiptOrderEditType } from '../definition/stock_receipt_order_edit_type';
import {
  type ChangeDetail,
  DatePhotosAndRemark,
  type StockReceiptCreateState,
} from '../widget/stock_receipt/create';
import type { InOutOrder } from './in_out_order';
import { ReasonItem } from './reason_item';

interface Options {
  /** As "其他出库单". */
  name: string;
  way: InOutWay;
  bizType: StockOrderBizType;
}

/** Asks for reason, date, photos and remark of an order into or out of stock. */
export function inOutReceipt(
  { detail, editType, isBegun }: Pick<InOutOrder<never>, 'detail' | 'editType' | 'isBegun'>,
  change: ChangeDetail<StockInOutOrderDetailModel>,
  { name, way, bizType }: Options,
): StockReceiptCreateState {
  // A saved order keeps its reason, also one that has no id.
  const isNew = editType === StockReceiptOrderEditType.create;
  const missingReason = isNew && detail.customType === null ? `请选择${way}原因` : null;
  // A missing time is named before a missing reason, and null means that nothing is missing. The
  // reason is shown without its prefix: with the way "出库", "其他出库-报废" becomes "报废".
  return {
    title: `${isBegun ? '编辑' : '新建'}${name}`,
    button: isBegun ? '完成' : `开始${way}`,
    missing: detail.businessTime === null ? `请选择${way}时间` : missingReason,
    rows: (
      <>
        <ReasonItem
          title={`${way}原因`}
          bizType={bizType}
          content={detail.businessDetailName?.replace(`其他${way}-`, '')}
          chosen={detail.customType}
          isGray={!isNew}
          onChosen={({ id, name }) => change({ businessDetailName: name, customType: id })}
        />
        <DatePhotosAndRemark way={way} detail={detail} change={change} />
      </>
    ),
  };
}
