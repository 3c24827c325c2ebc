import { InOutLotCode, toInOutLotCode } from '@/stock_common_plugin/feature/inout/model/in_out_lot_code';
import type { StockInOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_in_order_goods';
import { lotItem } from '../../common/in_out_edit/choose_lots';
import type { ChoosingFor } from '../../common/in_out_edit/in_out_rules';
import { queryTypedLot } from '../../common/widget/stock_receipt/code_select/query_typed_lot';

/** Makes a lot of what the clerk has typed: one that the store has had, or a new one. */
export async function onInputLotCode(
  text: string,
  codes: readonly string[],
  { line, warehouseId }: ChoosingFor<StockInOrderGoods>,
) {
  const known = await queryTypedLot(text, codes, line.skuId, warehouseId);
  const lot = known
    ? toInOutLotCode(known)
    : new InOutLotCode({ skuId: line.skuId, lotCode: text, stockNumStr: '0' });
  return lotItem(lot, `${lot.surplusNumStr ?? '-'} ${line.unit ?? ''}`, true);
}
