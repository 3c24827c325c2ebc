import { ShopJoinType } from '@/common_plugin/service/channel/retail_account';
import { KQLoading } from '@/qelkitplugins_ui';
import { DemandApplyOrderDetail } from '@/stock_common_plugin/feature/demand_apply/model/demand_apply_order_detail';
import { ApplyPriceType } from '@/stock_common_plugin/feature/demand_apply/model/demand_apply_order_status';
import { DemandApplyOrderDetailRequest } from '@/stock_common_plugin/feature/demand_apply/model/demand_apply_request';
import { DemandApplyService } from '@/stock_common_plugin/feature/demand_apply/service/demand_apply_service';
import type { Anchor, PageArguments } from '@/toolkit/page_container';
import { copyWith } from '@/toolkit/page_store';
import { StockReceiptOrderEditType } from '../../../common/definition/stock_receipt_order_edit_type';
import type { OrderOpening, StartingOrder } from '../../../common/widget/stock_receipt/edit_main';
import { type DemandApplyOrder, type DemandApplyShop, isCostPriceAllowed } from './demand_apply_shop';

type Detail = DemandApplyOrderDetail;

const { create, edit, copy } = StockReceiptOrderEditType;
const { costPrice, transferPrice } = ApplyPriceType;

const priceTypeOf = (code: unknown) => (code === 2 ? transferPrice : costPrice);

/** A saved header whose price type is known: where it says nothing of it, that is what the opener has told. */
function withPriceType(saved: Detail, opened: Detail): Detail {
  const allotPriceType =
    saved.priceType === null ? (saved.allotPriceType ?? opened.allotPriceType) : priceTypeOf(saved.priceType);
  return copyWith(saved, { allotPriceType, priceType: allotPriceType === transferPrice ? 2 : 1 });
}

const today = () => new Date().setHours(0, 0, 0, 0);

/** The header for asking once more. Where the price type depends on the shop, that of the old one is taken over. */
function renewed({ priceType, templateNo, templateName }: Detail, shop: DemandApplyShop): Detail {
  const { directSale, joinIn } = ShopJoinType;
  const isKept =
    (shop.joinType === directSale || shop.joinType === joinIn) &&
    (priceType === 2 || isCostPriceAllowed(shop));
  return new DemandApplyOrderDetail({
    ...{ priceType, templateNo, templateName },
    businessTime: today(),
    allotPriceType: isKept ? priceTypeOf(priceType) : null,
  });
}

export const hasOtherTemplate = (one: Detail, other: Detail) =>
  (one.templateNo || null) !== (other.templateNo || null);

/**
 * Reads what the opener says: the header of a new order, the number of one to edit, or `orderData` to ask again. The host
 * asks again with `orderRenew` and the number.
 */
export function openDemandApply(args: PageArguments, shop?: DemandApplyShop): OrderOpening<Detail> {
  const { bizBillNo: number, orderRenew, demandPriceType, orderData: old, orderDetail: header } = args;
  const isRenewed = old instanceof DemandApplyOrderDetail;
  if (header instanceof DemandApplyOrderDetail) {
    // With another template the goods are those of that.
    const keepsGoods = isRenewed && !hasOtherTemplate(header, old);
    return {
      detail: header,
      editType: isRenewed ? copy : create,
      bizBillNo: keepsGoods ? old.bizBillNo : null,
    };
  }
  if (isRenewed && shop) return { detail: renewed(old, shop), editType: copy };
  const detail = new DemandApplyOrderDetail({ businessTime: today() });
  if (!number) return { detail };
  const bizBillNo = String(number);
  Object.assign(detail, { bizBillNo, allotPriceType: priceTypeOf(demandPriceType) });
  return { detail, editType: orderRenew === true ? copy : edit, bizBillNo };
}

const goodsOf = ({ templateNo }: Detail) =>
  templateNo ? DemandApplyService.templateGoodsDetail(templateNo) : Promise.resolve([]);

/** The goods of an old order that can still be had. Where the host has asked for them again, there is no header yet. */
async function requestAgain(
  bizBillNo: string,
  { detail, shop }: DemandApplyOrder,
): Promise<StartingOrder<DemandApplyOrder>> {
  const request = DemandApplyOrderDetailRequest(bizBillNo, 1, false);
  const header = detail.bizBillNo
    ? renewed(withPriceType(await DemandApplyService.queryOrderDetail(request), detail), shop)
    : detail;
  const lines = await DemandApplyService.queryGoodsInOrderLoop(bizBillNo);
  return { detail: header, goodsList: lines.filter(({ isCanUse }) => isCanUse) };
}

/** The saved order; for a new one the goods of the old one, or those of its template. */
export async function requestDemandApply(order: DemandApplyOrder): Promise<StartingOrder<DemandApplyOrder>> {
  const { bizBillNo, detail, editType } = order;
  if (!bizBillNo) return { goodsList: await goodsOf(detail) };
  if (editType === copy) return requestAgain(bizBillNo, order);
  const saved = await DemandApplyService.queryOrderDetailInOrderEdit(bizBillNo);
  return {
    detail: copyWith(withPriceType(saved, detail), { businessOrderItems: null }),
    goodsList: saved.businessOrderItems ?? [],
  };
}

/** Another template brings its own goods: without them, the old one stays, too. */
export async function changeTemplate(order: DemandApplyOrder, detail: Detail, popup: Anchor) {
  if (!hasOtherTemplate(order.detail, detail)) return {};
  const goodsList = await KQLoading.reading(popup, () => goodsOf(detail));
  return goodsList && { goodsList };
}
