/*
 * Builds the form for the type, times and remark of an order. It holds no values of its own: each
 * input hands the changed fields to the change callback, and the form is drawn from detail. Start
 * and end limit each other, and the type decides on which side of the present they lie.
 */
import { useState } from 'preact/compat';
import { BasicRadioItem, BasicTimeItem } from '@/common_plugin/widget/basic_item';
import {
  ManufactureOrderType,
  ManufactureOrderTypeText,
} from '@/stock_common_plugin/feature/manufacture/model/manufacture_enum';
import { ManufactureOrderDetail } from '@/stock_common_plugin/feature/manufacture/model/manufacture_order_detail';
import { StockReceiptOrderEditType } from '../../../common/definition/stock_receipt_order_edit_type';
import {
  type ChangeDetail,
  RemarkItem,
  type StockReceiptCreateState,
} from '../../../common/widget/stock_receipt/create';
import type { ManufactureOrder } from './manufacture_shop';

const { manufactureComplete, manufacturePlan } = ManufactureOrderType;

const types = [
  {
    title: ManufactureOrderTypeText[manufactureComplete],
    subtitle: '对已经加工完成的加工任务进行单据补录，可选择完工入库，需填写历史时间。',
    value: manufactureComplete,
  },
  {
    title: ManufactureOrderTypeText[manufacturePlan],
    subtitle: '计划未来对商品进行加工，可选择计划加工，需填写未来的加工时间。',
    value: manufacturePlan,
  },
];

interface Props {
  detail: ManufactureOrderDetail;
  /**
   * Takes just the fields that differ, not a whole detail.
   */
  change: ChangeDetail<ManufactureOrderDetail>;
  /** A saved order only takes another remark. */
  isSaved: boolean;
}

/** What is made already ends before now, a plan begins after now. */
function TypeAndTimes({ detail, change, isSaved }: Props) {
  // Kept in state so that the earliest start of a plan stays at the moment the form opened and
  // does not move with each redraw.
  const [editStart] = useState(() => new Date());
  const { orderType, businessTime, businessEndTime } = detail;
  const choose = (type: ManufactureOrderType) => {
    // Without this, tapping the type already selected would throw away the times the clerk has
    // set.
    if (type === orderType) return;
    // Another type starts with fresh times, since those of a finished order lie in the past and do
    // not fit a plan. These names hide the current times above.
    const { businessTime, businessEndTime } = ManufactureOrderDetail.begin(type);
    // Type and times go in one change, so the order is at no point a plan with the times of a
    // finished one.
    change({ orderType: type, businessTime, businessEndTime });
  };
  // An order without a type is treated like a finished one: no earliest start, and an end no later
  // than now.
  const isPlan = orderType === manufacturePlan;
  return (
    <>
      {!isSaved && <BasicRadioItem title="制单类型" items={types} selected={orderType} onChanged={choose} />}
      <BasicTimeItem
        title="加工开始时间"
        value={businessTime}
        isGray={isSaved}
        minimumDate={isPlan ? editStart : null}
        maximumDate={businessEndTime === null ? null : new Date(businessEndTime)}
        onChanged={(time) => change({ businessTime: time })}
      />
      <BasicTimeItem
        title="加工结束时间"
        value={businessEndTime}
        isGray={isSaved}
        minimumDate={businessTime === null ? null : new Date(businessTime)}
        untilNow={!isPlan}
        onChanged={(time) => change({ businessEndTime: time })}
      />
    </>
  );
}

/** Asks for type, times and remark of an order. */
export function manufactureReceipt(
  { detail, editType, isBegun }: ManufactureOrder,
  change: ChangeDetail<ManufactureOrderDetail>,
): StockReceiptCreateState {
  // Decides the title, hides the choice of type and greys the times. isBegun only changes the text
  // of the button.
  const isSaved = editType === StockReceiptOrderEditType.edit;
  return {
    title: isSaved ? '编辑加工单' : '新建加工单',
    button: isBegun ? '完成' : '下一步',
    rows: (
      <>
        <TypeAndTimes detail={detail} change={change} isSaved={isSaved} />
        <RemarkItem detail={detail} change={change} />
      </>
    ),
  };
}
