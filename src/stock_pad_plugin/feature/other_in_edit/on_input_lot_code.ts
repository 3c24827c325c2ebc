import { ServiceError } from '@/qel_net_plugin';
import { LotCodeService } from '@/stock_common_plugin/common/service/lot_code/lot_code_service';
import { StringUtils } from '@/stock_common_plugin/common/utils/string_utils';
import { InOutLotCode, toInOutLotCode } from '@/stock_common_plugin/feature/inout/model/in_out_lot_code';
import type { StockInOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_in_order_goods';
import { lotItem } from '../../common/in_out_edit/choose_lots';
import type { ChoosingFor } from '../../common/in_out_edit/in_out_rules';

function problemOf(text: string, codes: readonly string[]): string | null {
  if (!text) return '请输入批号';
  if (!StringUtils.isValidLotCode(text)) return '批号格式错误';
  return codes.includes(text) ? '批号不能重复' : null;
}

/** Makes a lot of what the clerk has typed: one that the store has had, or a new one. */
export async function onInputLotCode(
  text: string,
  codes: readonly string[],
  { line, warehouseId }: ChoosingFor<StockInOrderGoods>,
) {
  const message = problemOf(text, codes);
  if (message) throw new ServiceError({ message });
  const [known] = await LotCodeService.queryLotCode(line.skuId, warehouseId, text);
  const lot = known
    ? toInOutLotCode(known)
    : new InOutLotCode({ skuId: line.skuId, lotCode: text, stockNumStr: '0' });
  return lotItem(lot, `${lot.surplusNumStr ?? '-'} ${line.unit ?? ''}`, true);
}
