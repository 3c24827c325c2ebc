/*
 * Turns the arguments of an opened page into the start of a manufacture order, and fetches the
 * stored order where there is a number to fetch. openManufacture sends no request: it settles the
 * edit type, the number and a first header. requestManufacture reads these three from the order,
 * and answers with the detail and goods that belong to the number. An edited order also brings its
 * saved materials; a copied one leaves them out and keeps the type and times of the first header.
 */
import { ManufactureOrderDetail } from '@/stock_common_plugin/feature/manufacture/model/manufacture_order_detail';
import { ManufactureService } from '@/stock_common_plugin/feature/manufacture/service/manufacture_service';
import { idOrText } from '@/toolkit/model';
import type { PageArguments } from '@/toolkit/page_container';
import { copyWith } from '@/toolkit/page_store';
import { StockReceiptOrderEditType } from '../../../common/definition/stock_receipt_order_edit_type';
import type { OrderOpening, StartingOrder } from '../../../common/widget/stock_receipt/edit_main';
import { queryLineStock } from '../../../common/widget/stock_receipt/line_stock';
import type { ManufactureOrder, ManufactureShop } from './manufacture_shop';

const { create, edit, copy } = StockReceiptOrderEditType;

type Detail = ManufactureOrderDetail;

/** Reads what the opener says: the header of a new order, or the number of one to edit or to copy. */
export function openManufacture(args: PageArguments, shop?: ManufactureShop): OrderOpening<Detail> {
  const { order_detail, bizBillNo, manufactureAgain, manufactureGroupId, manufactureGroupName } = args;
  // Only an instance of the model counts as a header. Any other value, a plain object with the
  // same fields included, gives way to a new one begun with the shop's last type, or with
  // undefined where there is no shop.
  const header =
    order_detail instanceof ManufactureOrderDetail
      ? order_detail
      : ManufactureOrderDetail.begin(shop?.lastType);
  const group = {
    manufactureGroupId: idOrText.read(manufactureGroupId, 'manufactureGroupId'),
    manufactureGroupName: manufactureGroupName ? String(manufactureGroupName) : null,
  };
  // The flag counts only next to a number: a number alone gives edit, a number with
  // manufactureAgain gives copy, and no number gives create, with or without the flag.
  return {
    editType: bizBillNo ? (manufactureAgain ? copy : edit) : create,
    bizBillNo: bizBillNo ? String(bizBillNo) : null,
    detail: copyWith(header, group),
  };
}

/** A saved order keeps the materials that were entered; a copy is of today, and takes them anew from its products. */
export async function requestManufacture(order: ManufactureOrder): Promise<StartingOrder<ManufactureOrder>> {
  const { bizBillNo, detail: header, editType } = order;
  if (!bizBillNo) return {};
  const isSaved = editType === edit;
  const detail = await ManufactureService.queryManufactureOrderDetail(bizBillNo, header.lpnId, {
    useOriginMaterials: isSaved,
  });
  // Fills only a missing time, with that of an order begun now for the same type; a stored time
  // stays.
  detail.businessTime ??= ManufactureOrderDetail.begin(detail.orderType ?? undefined).businessTime;
  const { products, materials } = detail;
  const goodsList = products ?? [];
  // The stock is asked for with the fetched detail in place of the opener's header, so the query
  // goes by the stored order.
  const stock = await queryLineStock(
    copyWith(order, { detail }),
    goodsList.map(({ skuId }) => skuId),
  );
  // A line that the answer does not know gets null, which also clears stock info it came with.
  for (const line of goodsList) line.appStockInfo = stock.get(line.skuId) ?? null;
  if (isSaved) return { detail, goodsList, secondaryList: materials ?? [] };
  for (const line of goodsList) {
    // What is made anew was not made on the old day.
    line.produceDate = null;
    // Has to come after the stock is set on the lines, as it reads from there. A flag that the
    // line already has stays, 0 included.
    line.isShelfLifeWarning ??= line.appStockInfo?.isShelfLifeWarning ?? null;
  }
  // The header in state was begun when the page opened, so its times are of now, while the fetched
  // detail still has those of the old order.
  const { orderType, businessTime, businessEndTime } = header;
  return { detail: copyWith(detail, { orderType, businessTime, businessEndTime }), goodsList };
}
