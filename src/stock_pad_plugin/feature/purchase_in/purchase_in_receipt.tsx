/*
 * Builds the header form of a purchase receipt: a purchase order or a vendor, then date, photos
 * and remark. The rows report edits through change, and the form is computed anew from the order,
 * including the text for what is still missing.
 */
import { BasicItem } from '@/common_plugin/widget/basic_item';
import type { PurchaseInOrderDetailModel } from '@/stock_common_plugin/feature/purchase_in/model/purchase_in_order';
import { StockReceiptOrderEditType } from '../../common/definition/stock_receipt_order_edit_type';
import {
  type ChangeDetail,
  DatePhotosAndRemark,
  type StockReceiptCreateState,
} from '../../common/widget/stock_receipt/create';
import { showVendorDialog } from '../vendor/widget/vendor_filter_list_widget';
import { choosePurchaseOrder } from './choose_purchase_order';
import { isRelatedOrder, type PurchaseInOrder } from './purchase_in_order';

const PHOTOS = { maxCount: 5, content: '支持png、jpg、jpeg文件，最多5张，单个文件不可大于10M' };

interface Props {
  /**
   * Shared by both rows, so that either can stand in the same place of the form.
   */
  detail: PurchaseInOrderDetailModel;
  isSaved: boolean;
  change: ChangeDetail<PurchaseInOrderDetailModel>;
}

const PurchaseOrderItem = ({ detail, isSaved, change }: Props) => (
  <BasicItem
    title="关联采购订单"
    content={detail.sourceOrderNo}
    placeholder="请选择采购订单"
    isGray={isSaved}
    onPressed={async (row) => change(await choosePurchaseOrder(row, detail))}
  />
);

const VendorItem = ({ detail, isSaved, change }: Props) => (
  <BasicItem
    title="供应商"
    content={detail.vendorName}
    placeholder="请选择供应商"
    isGray={isSaved}
    onPressed={async (row) => {
      // A dialog closed without a choice hands its empty result on to change instead of a vendor.
      const vendor = await showVendorDialog(row, detail.vendorId);
      change(vendor && { vendorId: vendor.vendorId, vendorName: vendor.name });
    }}
  />
);

/**
 * Returns the first thing to ask for, or null when the header is complete. The vendor is compared
 * with null, so an id of 0 would count as chosen.
 */
function missingIn(
  { businessTime, sourceOrderNo, vendorId }: PurchaseInOrderDetailModel,
  isRelated: boolean,
) {
  if (businessTime === null) return '请选择入库时间';
  if (isRelated) return sourceOrderNo ? null : '请选择采购订单';
  return vendorId === null ? '请选择供应商' : null;
}

/** Asks from whom goods come, or for which purchase order, and for date, photos and remark. */
export function purchaseInReceipt(
  order: PurchaseInOrder,
  change: ChangeDetail<PurchaseInOrderDetailModel>,
): StockReceiptCreateState {
  const { detail, editType, isBegun, shop } = order;
  // A saved order keeps its purchase order or vendor.
  const isSaved = editType === StockReceiptOrderEditType.edit;
  // A saved order goes by its own purchase order number, because the setting of the shop may have
  // changed since. The setting decides for new orders.
  const isRelated = isSaved ? isRelatedOrder(order) : shop.purchaseInIfRelated;
  const From = isRelated ? PurchaseOrderItem : VendorItem;
  return {
    title: `${isSaved ? '编辑' : '新建'}采购入库单`,
    button: isBegun ? '完成' : '下一步',
    closedBizType: 'purchaseOrder',
    missing: isSaved ? null : missingIn(detail, isRelated),
    rows: (
      <>
        <From detail={detail} isSaved={isSaved} change={change} />
        <DatePhotosAndRemark way="入库" untilNow photos={PHOTOS} detail={detail} change={change} />
      </>
    ),
  };
}
