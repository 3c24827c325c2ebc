import { KQLoading } from '@/qelkitplugins_ui';
import { LotCodeService } from '@/stock_common_plugin/common/service/lot_code/lot_code_service';
import { toInOutLotCode } from '@/stock_common_plugin/feature/inout/model/in_out_lot_code';
import type { StockLotCodeInfo } from '@/stock_common_plugin/feature/product/model/lot_code';
import type { Anchor } from '@/toolkit/page_container';
import type { StockCodeAddState } from '../widget/stock_receipt/code_select/add_code';
import {
  type StockCodeItem,
  StockCodeSelectPage,
} from '../widget/stock_receipt/code_select/stock_code_select_page';
import type { ChoosingFor, InOutLine, InOutRules } from './in_out_rules';

/** A lot to choose, with how much there is of it; null where nobody may see that. */
export const lotItem = <Lot extends StockLotCodeInfo>(
  lot: Lot,
  stockText: string | null,
  isSelected: boolean,
): StockCodeItem<Lot> => ({
  code: lot.lotCode ?? '',
  content: stockText === null ? null : `可用库存：${stockText}`,
  info: lot,
  isSelected,
});

interface LotsToTick<Lot> {
  /** Those of the line: they are ticked already. */
  own: readonly Lot[];
  all: readonly Lot[];
  stockTextOf(lot: Lot): string | null;
  addCodeState?: StockCodeAddState<Lot>;
}

/** Lets the clerk tick the lots of a line; null when he closes the popup. */
export function tickLots<Lot extends StockLotCodeInfo>(anchor: Anchor, lots: LotsToTick<Lot>) {
  const { all, stockTextOf, addCodeState } = lots;
  const own = lots.own.filter(({ lotCode }) => lotCode);
  const ownCodes = new Set(own.map(({ lotCode }) => lotCode));
  const others = all.filter(({ lotCode }) => !ownCodes.has(lotCode));
  const items = [...own, ...others].map((lot) => lotItem(lot, stockTextOf(lot), ownCodes.has(lot.lotCode)));
  return StockCodeSelectPage.showModalPopup(anchor, items, { addCodeState });
}

/** These lots with a field as it is now: a line remembers how much there was of each when it was chosen. */
export function withNewest<Lot extends StockLotCodeInfo, Field extends keyof Lot>(
  field: Field,
  lots: readonly Lot[],
  found: readonly Pick<Lot, Field | 'lotCode'>[],
): Lot[] {
  const newest = new Map(found.map((lot) => [lot.lotCode, lot[field]]));
  return lots.map((lot) => Object.assign(lot.copy(), { [field]: newest.get(lot.lotCode) ?? lot[field] }));
}

/** The chosen lots; those that the line has already keep what was entered of them. */
export function withEntered<Lot extends StockLotCodeInfo>(chosen: readonly Lot[], now: readonly Lot[]) {
  const known = new Map(now.map((lot) => [lot.lotCode, lot]));
  return chosen.map((lot) => known.get(lot.lotCode) ?? lot);
}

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
  const chosen = await tickLots(anchor, {
    own: withNewest('surplusNumStr', line.appLotCodes, all),
    all,
    stockTextOf: (lot) => rules.lotStockText(lot.surplusNumStr ?? '-', line.unit ?? ''),
    addCodeState: rules.addLot?.(choosing),
  });
  return (
    chosen &&
    ((now) => {
      now.appLotCodes = withEntered(chosen, withNewest('surplusNumStr', now.appLotCodes, all));
    })
  );
}
