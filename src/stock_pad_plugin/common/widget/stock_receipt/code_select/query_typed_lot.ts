import { ServiceError } from '@/qel_net_plugin';
import { LotCodeService } from '@/stock_common_plugin/common/service/lot_code/lot_code_service';
import { StringUtils } from '@/stock_common_plugin/common/utils/string_utils';
import type { StockLotCodeInfo } from '@/stock_common_plugin/feature/product/model/lot_code';
import type { Id } from '@/toolkit/model';

function problemOf(text: string, codes: readonly string[]): string | null {
  if (!text) return '请输入批号';
  if (!StringUtils.isValidLotCode(text)) return '批号格式错误';
  return codes.includes(text) ? '批号不能重复' : null;
}

/**
 * What the store knows of a lot that the clerk has typed; null when it is a new one. Fails with what is wrong with the
 * text; `codes` are those that he can choose already.
 */
export async function queryTypedLot(
  text: string,
  codes: readonly string[],
  skuId: Id,
  warehouseId: Id,
): Promise<StockLotCodeInfo | null> {
  const message = problemOf(text, codes);
  if (message) throw new ServiceError({ message });
  const [known = null] = await LotCodeService.queryLotCode(skuId, warehouseId, text);
  return known;
}
