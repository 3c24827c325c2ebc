import { KQModalRoute } from '@/common_plugin/widget/modal/modal_route';
import { KQLoading, KQNumberInputOverlay } from '@/qelkitplugins_ui';
import { StockNumericConstraint } from '@/stock_common_plugin/common/model/stock_numeric_constraint';
import { LotCodeService } from '@/stock_common_plugin/common/service/lot_code/lot_code_service';
import { StockMultiUnitInput } from '@/stock_common_plugin/common/widget/stock_multi_unit_input/stock_multi_unit_input';
import { stockUnitOf } from '@/stock_common_plugin/feature/multi_unit/model/multi_unit';
import {
  EditableLotCode,
  toEditableLotCode,
} from '@/stock_common_plugin/feature/product/model/editable_lot_code';
import type { CheckOrderGoods } from '@/stock_common_plugin/feature/stock_check/model/check_goods';
import { CheckService } from '@/stock_common_plugin/feature/stock_check/service/check_service';
import { UniqueCodeInputPage } from '@/stock_common_plugin/feature/unique_code/widget/unique_code_input/unique_code_input';
import type { Anchor, LayerView } from '@/toolkit/page_container';
import { lotItem, tickLots, withEntered } from '../../common/in_out_edit/choose_lots';
import { queryTypedLot } from '../../common/widget/stock_receipt/code_select/query_typed_lot';
import { StockUniqueCodeSelectPage } from '../../common/widget/stock_receipt/unique_code_select/stock_unique_code_select_page';
import type { CheckEditState } from './check_order';

type Line = CheckOrderGoods;

/** What the clerk has answered, as a change of the line as it is then; null when he leaves it as it was. */
type Answer = Promise<((now: Line) => void) | null>;

/**
 * Asks from a line or a tile. Scans wait behind it: they count on top of what is entered, and in the lots that are
 * chosen. Above the order, where copies of its lines are edited, they wait already.
 */
export const inTurn = <Result,>({ amongOthers, scans }: CheckEditState, ask: () => Promise<Result>) =>
  amongOthers ? ask() : scans.next(ask);

/** Lets him choose the lots that he counts, also after a scan. A blind check doesn't tell how much there is of each. */
export async function chooseLots(anchor: Anchor, order: CheckEditState, line: Line): Answer {
  const { detail, shop, amongOthers, goods } = order;
  // Only the panel of kinds says which store it means.
  const warehouseId = amongOthers && !goods.showError ? shop.warehouseId : null;
  const all = await KQLoading.reading(anchor, async () => {
    const lots = await LotCodeService.queryAllLotCode(line.skuId, warehouseId);
    await KQNumberInputOverlay.whenLeft();
    return lots;
  });
  if (!all) return null;
  KQLoading.makeWay();
  const stockTextOf = ({ stockNumStr }: EditableLotCode) =>
    detail.isBlindCheck ? null : `${stockNumStr ?? '-'}${line.unit ?? ''}`;
  const chosen = await tickLots(anchor, {
    own: line.editableLotCodes,
    all: all.map(toEditableLotCode),
    stockTextOf,
    addCodeState: {
      placeholder: '请输入批号',
      async onAdd(lotCode, codes) {
        const known = await queryTypedLot(lotCode, codes, line.skuId, shop.warehouseId);
        const lot = known ? toEditableLotCode(known) : new EditableLotCode({ skuId: line.skuId, lotCode });
        return lotItem(lot, stockTextOf(lot), true);
      },
    },
  });
  return (
    chosen &&
    ((now) => {
      const lots = withEntered(chosen, now.editableLotCodes);
      // The goods of a template begin as none: then there is none of their lots either.
      const isNone = now.editableLotCodes.length === 0 && now.realAmountStr === '0';
      if (isNone) for (const lot of lots) lot.appLotCodeAmount = 0;
      now.appLotCodes = lots;
    })
  );
}

/** Lets him tick the things that he has found, or in a blind check type their numbers. */
export async function chooseSerialNos(anchor: Anchor, order: CheckEditState, line: Line): Answer {
  const { skuId, appSerialNos: before } = line;
  const chosen = order.detail.isBlindCheck
    ? await UniqueCodeInputPage.showModalPopup(anchor, {
        skuId,
        serialNos: before,
        allSerialNos: order.allLines.flatMap(({ isSerialItem, appSerialNos }) =>
          isSerialItem ? appSerialNos : [],
        ),
        codeChecker: CheckService.serialNoCheck,
        rootWidget: true,
      })
    : await StockUniqueCodeSelectPage.showModalPopup(anchor, {
        skuId,
        warehouseId: null,
        selectedCodes: before,
      });
  return (
    chosen &&
    ((now) => {
      // Those that were scanned meanwhile stay.
      const scanned = now.appSerialNos.filter((code) => !before.includes(code) && !chosen.includes(code));
      now.appSerialNos = [...chosen, ...scanned];
    })
  );
}

/** Those in which a line can be counted, with the stock unit wherever the line comes from. */
export const unitsOf = (line: Line) => [...(line.unitSettings ?? []), stockUnitOf(line)];

/** Lets him enter a count in several units at once; of a lot, or of the whole line. */
export async function enterAmount(anchor: Anchor, line: Line, lotCode: string | null = null): Answer {
  const keypad: LayerView<number> = (panel) => (
    <StockMultiUnitInput
      title="盘点数量"
      units={unitsOf(line)}
      maxValue={StockNumericConstraint.maxValue}
      onConfirm={panel.close}
    />
  );
  // A tap beside it would throw away what has been entered.
  const total = await KQModalRoute.push(anchor, 0.6, keypad, { dismissible: 'back' });
  return total === null ? null : setCount(lotCode, String(total));
}

/** Enters a count, of a lot or of the whole line; an empty one takes it back. */
export const setCount = (lotCode: string | null, units: string) => (now: Line) => {
  const amount = units === '' ? null : Number(units);
  if (lotCode === null) now.appCheckAmount = amount;
  const lot = now.editableLotCodes.find((own) => own.lotCode === lotCode);
  if (lot) lot.appLotCodeAmount = amount;
};
