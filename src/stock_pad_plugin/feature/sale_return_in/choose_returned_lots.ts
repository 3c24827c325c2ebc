import { KQLoading } from '@/qelkitplugins_ui';
import type { SaleReturnInOrderBasicInfo } from '@/stock_common_plugin/feature/sale_return_in/model/sale_return_in_order_detail';
import {
  ReturnedLotCode,
  type SaleReturnInOrderGoods,
} from '@/stock_common_plugin/feature/sale_return_in/model/sale_return_in_order_goods';
import { SaleReturnInService } from '@/stock_common_plugin/feature/sale_return_in/service/sale_return_in_service';
import { tickLots, withEntered } from '../../common/in_out_edit/choose_lots';

type Line = SaleReturnInOrderGoods;

async function queryLots({ returnSourceOrderNo, sourceOrderNo }: SaleReturnInOrderBasicInfo) {
  const { queryReturnOrderNo, loopQuerySaleReturnLotCodes } = SaleReturnInService;
  const number = returnSourceOrderNo || (await queryReturnOrderNo(sourceOrderNo ?? ''));
  return (await loopQuerySaleReturnLotCodes(number)).map((lot) => new ReturnedLotCode(lot));
}

/** Lets the clerk choose which lots have come back. Gives a change of the line as it is then; null when he closes it. */
export async function chooseReturnedLots(
  cell: Element,
  line: Line,
  detail: SaleReturnInOrderBasicInfo,
): Promise<((now: Line) => void) | null> {
  const found = await KQLoading.reading(cell, () => queryLots(detail));
  if (!found) return null;
  const all = found.filter(({ skuId }) => skuId === line.skuId);
  const limits = new Map(all.map(({ lotCode, stockNumStr }) => [lotCode, stockNumStr]));
  // A saved lot comes with what was saved of it, and not with what can come back.
  const limited = (lot: ReturnedLotCode) =>
    Object.assign(lot.copy(), { stockNumStr: limits.get(lot.lotCode) ?? lot.stockNumStr });
  const chosen = await tickLots(cell, {
    own: line.appLotCodes.map(limited),
    all,
    stockTextOf: ({ stockNumStr }) => `${stockNumStr ?? ''}${line.unit ?? ''}`,
  });
  return (
    chosen &&
    ((now) => {
      now.appLotCodes = withEntered(chosen, now.appLotCodes.map(limited));
    })
  );
}
