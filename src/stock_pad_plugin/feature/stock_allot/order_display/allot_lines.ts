import type { AllotOrder } from '@/stock_common_plugin/feature/stock_allot/model/allot_order';
import { AllotService } from '@/stock_common_plugin/feature/stock_allot/service/allot_service';
import { copyWith } from '@/toolkit/page_store';

const PAGE_SIZE = 50;

/** The transfer with its next lines; the same object when there are no more. */
export async function withMoreLines(order: AllotOrder): Promise<AllotOrder> {
  const loaded = order.businessOrderItems ?? [];
  if (loaded.length % PAGE_SIZE > 0) return order;
  const pageNo = loaded.length / PAGE_SIZE + 1;
  const lines = await AllotService.allotOrderGoods(order.bizBillNo ?? '', pageNo, PAGE_SIZE);
  if (lines.length === 0 && order.businessOrderItems) return order;
  return copyWith(order, { businessOrderItems: [...loaded, ...lines] });
}

/** Sums of lines say nothing before all of them are there. */
export const hasAllLines = ({ businessOrderItems, extInfoMap }: AllotOrder) => {
  const loaded = businessOrderItems?.length ?? 0;
  return loaded % PAGE_SIZE > 0 || loaded === extInfoMap.itemsNum;
};
