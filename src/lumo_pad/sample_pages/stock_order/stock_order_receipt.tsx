/*
 * Describes the form in which the order's detail is edited. Each row shows one field of the
 * current detail and hands only that field to `change`.
 */
import { showChoicePopover } from '@/common_plugin/widget/choice_popover/show_choice_popover';
import {
  BasicImgUploadItem,
  BasicInputItem,
  BasicItem,
  BasicTimeItem,
  type ChangeDetail,
  type StockReceiptCreateState,
} from '@/stock_pad_plugin/common/widget/stock_receipt/create';
import type { StockOrder, StockOrderDetail } from './stock_order_kind';

/**
 * Marks the present reason by comparing texts; the default 样品 is among the choices, so a new order
 * opens with it marked.
 */
const chooseReason = (row: Element, { reason }: StockOrderDetail) =>
  showChoicePopover(row, {
    title: '选择出库原因',
    choices: ['领用', '赠送', '样品'],
    textOf: String,
    isChosen: (choice) => choice === reason,
  });

/**
 * `missing` carries a text while the reason is empty and null otherwise. Date, photos and remark
 * are not checked here, so they may stay as they are.
 */
export const stockOrderReceipt = (
  { detail }: StockOrder,
  change: ChangeDetail<StockOrderDetail>,
): StockReceiptCreateState => ({
  title: '修改单据信息',
  button: '完成',
  bizType: 'orderOut',
  missing: detail.reason ? null : '请选择出库原因',
  rows: (
    <>
      <BasicItem
        title="出库原因"
        content={detail.reason}
        placeholder="请选择出库原因"
        onPressed={async (row) => {
          const reason = await chooseReason(row, detail);
          // Nothing is changed when the popover yields no reason, so the former one stays.
          if (reason) change({ reason });
        }}
      />
      <BasicTimeItem
        title="出库日期"
        mode="date"
        value={detail.businessTime}
        onChanged={(businessTime) => change({ businessTime })}
      />
      <BasicImgUploadItem
        title="出库凭证"
        content="请上传出库相关凭证，支持 png、jpg、jpeg 文件，单个文件不可大于 10M"
        attachmentPhotos={detail.attachmentPhotos}
        onChanged={(attachmentPhotos) => change({ attachmentPhotos })}
      />
      <BasicInputItem
        title="备注"
        placeholder="200个字以内(选填)"
        maxLines={3}
        lengthLimit={200}
        content={detail.remark}
        onChanged={(remark) => change({ remark })}
      />
    </>
  ),
});
