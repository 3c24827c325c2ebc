import { KQLoading } from '@/qelkitplugins_ui';
import { LotCodeService } from '@/stock_common_plugin/common/service/lot_code/lot_code_service';
import { type InOutLotCode, toInOutLotCode } from '@/stock_common_plugin/feature/inout/model/in_out_lot_code';
import type { Anchor } from '@/toolkit/page_container';
import {
  type StockCodeItem,
  StockCodeSelectPage,
} from '../widget/stock_receipt/code_select/stock_code_select_page';
import type { ChoosingFor, InOutLine, InOutRules } from './in_out_rules';

/** A lot to choose, with how much there is of it. */
export const lotItem = (
  lot: InOutLotCode,
  stockText: string,
  isSelected: boolean,
): StockCodeItem<InOutLotCode> => ({
  code: lot.lotCode ?? '',
  content: `可用库存：${stockText}`,
  info: lot,
  isSelected,
});

async function queryAllLots({ line, warehouseId }: ChoosingFor<InOutLine>) {
  const lots = await LotCodeService.queryAllLotCode(line.skuId, warehouseId);
  return lots.map(toInOutLotCode);
}

/** Lets the clerk choose the lots of a line. Gives a change of the line as it is then; null when he closes it. */
export async function chooseLots<Line extends InOutLine>(
  anchor: Anchor,
  rules: InOutRules<Line>,
  choosing: ChoosingFor<Line>,
): Promise<((now: Line) => void) | null> {
  const { line } = choosing;
  const { queryLots = queryAllLots } = rules;
  const all = await KQLoading.reading(anchor, () => queryLots(choosing));
  if (!all) return null;
  const own = line.appLotCodes.filter(({ lotCode }) => lotCode);
  const ownCodes = new Set(own.map(({ lotCode }) => lotCode));
  const others = all.filter(({ lotCode }) => !ownCodes.has(lotCode));
  const items = [...own, ...others].map((lot) =>
    lotItem(lot, rules.lotStockText(lot.surplusNumStr ?? '-', line.unit ?? ''), ownCodes.has(lot.lotCode)),
  );
  const chosen = await StockCodeSelectPage.showModalPopup(anchor, items, {
    addCodeState: rules.addLot?.(choosing),
  });
  return (
    chosen &&
    ((now) => {
      const known = new Map(now.appLotCodes.map((lot) => [lot.lotCode, lot]));
      now.appLotCodes = chosen.map((lot) => known.get(lot.lotCode) ?? lot);
    })
  );
}
