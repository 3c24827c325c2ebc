import { KQLoading } from '@/qelkitplugins_ui';
import type { SaleReturnInOrderBasicInfo } from '@/stock_common_plugin/feature/sale_return_in/model/sale_return_in_order_detail';
import {
  ReturnedLotCode,
  type SaleReturnInOrderGoods,
} from '@/stock_common_plugin/feature/sale_return_in/model/sale_return_in_order_goods';
import { SaleReturnInService } from '@/stock_common_plugin/feature/sale_return_in/service/sale_return_in_service';
import { tickLots, withEntered, withNewest } from '../../common/in_out_edit/choose_lots';

type Line = SaleReturnInOrderGoods;

async function queryLots({ returnSourceOrderNo, sourceOrderNo }: SaleReturnInOrderBasicInfo) {
  const { queryReturnOrderNo, loopQuerySaleReturnLotCodes } = SaleReturnInService;
  const number = returnSourceOrderNo || (await queryReturnOrderNo(sourceOrderNo ?? ''));
  return (await loopQuerySaleReturnLotCodes(number)).map((lot) => new ReturnedLotCode(lot));
}

/** Lots of a line, with how much of each can come back: a saved one only knows what was saved of it. */
export const withLimits = (lots: readonly ReturnedLotCode[], found: readonly ReturnedLotCode[]) =>
  withNewest('stockNumStr', lots, found);

/** Lets the clerk choose which lots have come back. Gives a change of the line as it is then; null when he closes it. */
export async function chooseReturnedLots(
  cell: Element,
  line: Line,
  detail: SaleReturnInOrderBasicInfo,
): Promise<((now: Line) => void) | null> {
  const found = await KQLoading.reading(cell, () => queryLots(detail));
  if (!found) return null;
  const all = found.filter(({ skuId }) => skuId === line.skuId);
  const chosen = await tickLots(cell, {
    own: withLimits(line.appLotCodes, all),
    all,
    stockTextOf: ({ stockNumStr }) => `${stockNumStr ?? ''}${line.unit ?? ''}`,
  });
  return (
    chosen &&
    ((now) => {
      now.appLotCodes = withEntered(chosen, withLimits(now.appLotCodes, all));
    })
  );
}
