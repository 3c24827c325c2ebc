import { ShopJoinType } from '@/common_plugin/service/channel/retail_account';
import { KQLoading } from '@/qelkitplugins_ui';
import { DemandApplyOrderDetail } from '@/stock_common_plugin/feature/demand_apply/model/demand_apply_order_detail';
import { ApplyPriceType } from '@/stock_common_plugin/feature/demand_apply/model/demand_apply_order_status';
import { DemandApplyService } from '@/stock_common_plugin/feature/demand_apply/service/demand_apply_service';
import type { Anchor, PageArguments } from '@/toolkit/page_container';
import { copyWith } from '@/toolkit/page_store';
import { StockReceiptOrderEditType } from '../../../common/definition/stock_receipt_order_edit_type';
import type { OrderOpening, StartingOrder } from '../../../common/widget/stock_receipt/edit_main';
import { type DemandApplyOrder, type DemandApplyShop, isCostPriceAllowed } from './demand_apply_shop';

type Detail = DemandApplyOrderDetail;

const { create, edit, copy } = StockReceiptOrderEditType;
const { costPrice, transferPrice } = ApplyPriceType;

const priceTypeOf = (code: number | null) => (code === 2 ? transferPrice : costPrice);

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

/** Reads what the opener says: the header of a new order, the number of one to edit, or `orderData` to ask again. */
export function openDemandApply(args: PageArguments, shop?: DemandApplyShop): OrderOpening<Detail> {
  const { bizBillNo, orderData: old, orderDetail: header } = args;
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
  return {
    detail: new DemandApplyOrderDetail({ businessTime: today() }),
    editType: bizBillNo ? edit : create,
    bizBillNo: bizBillNo ? String(bizBillNo) : null,
  };
}

const goodsOf = ({ templateNo }: Detail) =>
  templateNo ? DemandApplyService.templateGoodsDetail(templateNo) : Promise.resolve([]);

/** The saved order; for a new one the goods of the old one that can still be had, or those of its template. */
export async function requestDemandApply({
  bizBillNo,
  detail,
  editType,
}: DemandApplyOrder): Promise<StartingOrder<DemandApplyOrder>> {
  if (!bizBillNo) return { goodsList: await goodsOf(detail) };
  if (editType === copy) {
    const goodsList = await DemandApplyService.queryGoodsInOrderLoop(bizBillNo);
    return { goodsList: goodsList.filter(({ isCanUse }) => isCanUse) };
  }
  const saved = await DemandApplyService.queryOrderDetailInOrderEdit(bizBillNo);
  return {
    detail: copyWith(saved, { allotPriceType: priceTypeOf(saved.priceType), businessOrderItems: null }),
    goodsList: saved.businessOrderItems ?? [],
  };
}

/** Another template brings its own goods: without them, the old one stays, too. */
export async function changeTemplate(order: DemandApplyOrder, detail: Detail, popup: Anchor) {
  if (!hasOtherTemplate(order.detail, detail)) return {};
  const goodsList = await KQLoading.reading(popup, () => goodsOf(detail));
  return goodsList && { goodsList };
}
