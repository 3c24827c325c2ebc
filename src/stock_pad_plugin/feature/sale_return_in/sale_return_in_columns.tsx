/*
 * Builds the columns of the return editor. Goods in lots get one field, stepper or remove button
 * for each chosen lot, while other goods have a single stepper for the good amount and the damaged
 * rest as text. Edits are functions handed to the row, which run on the line as it is then. The
 * rules for splitting good from damaged lie in the update functions, so the cells only pass on
 * what was entered.
 */
import type { GoodsColumn, GoodsRow } from '@/common_plugin/widget/goods_grid';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import type {
  ReturnedLotCode,
  SaleReturnInOrderGoods,
} from '@/stock_common_plugin/feature/sale_return_in/model/sale_return_in_order_goods';
import {
  GoodsBasicItem,
  ItemActionInputMoreCell,
  ItemActionStepperCell,
  ItemMoreAction,
} from '../../common/widget/stock_receipt/edit/cells';
import { chooseReturnedLots } from './choose_returned_lots';
import { isSplit, updateGoodInAmount, updateLossInAmount } from './return_amounts';
import type { SaleReturnInOrder } from './sale_return_in_order';

type Line = SaleReturnInOrderGoods;
type Column = GoodsColumn<Line>;
type Row = GoodsRow<Line>;

const { valueOrMax } = StockNumberConvert;

/**
 * Makes a function that changes a line in place into one that also returns it, the form in which
 * edits are handed to the row here.
 */
const edited = (edit: (line: Line) => void) => (now: Line) => {
  edit(now);
  return now;
};

/**
 * Good and damaged must add up to the estimate: with 5 expected, 3 and 2 pass, 3 and 1 do not. It
 * stays silent until the row shows its errors.
 */
const errorOf = (line: Line, { showError }: Row) =>
  showError && !isSplit(line) ? '良品和不良品之和需等于预计入库量' : null;

/** Lines in lots have a stepper for each; where none is chosen there is nothing to count. */
function lotSteppers(
  line: Line,
  row: Row,
  amountOf: (lot: ReturnedLotCode) => string | null,
  update: (lot: ReturnedLotCode, units: string) => void,
) {
  // The sum is checked for the whole line, so the same error stands under each of its lots.
  const errorText = errorOf(line, row);
  if (line.appLotCodes.length === 0)
    return (
      <ItemActionStepperCell
        value="0"
        maxValue={0}
        enable={false}
        errorText={errorText}
        onChanged={() => {}}
      />
    );
  // A lot without a code is shown but locked, with a maximum of 0; otherwise its limit is what can
  // still come back of it.
  return line.appLotCodes.map((lot) => (
    <ItemActionStepperCell
      key={lot.lotCode}
      value={amountOf(lot) ?? '0'}
      maxValue={lot.lotCode ? valueOrMax(lot.stockNumStr ?? '') : 0}
      enable={!!lot.lotCode}
      errorText={errorText}
      onChanged={(units) =>
        row.change(
          edited((now) => {
            // The lot is looked up again by its code, because the line may have changed since it
            // was drawn. If it has been removed meanwhile, the entry is dropped.
            const own = now.appLotCodes.find(({ lotCode }) => lotCode === lot.lotCode);
            if (own) update(own, units);
          }),
        )
      }
    />
  ));
}

const goodsColumn = (width: number): Column => ({
  title: '商品',
  fixed: 'left',
  width,
  cell: ({ productName, specifications, skuNo, unit }) => (
    <GoodsBasicItem title={productName} texts={[specifications, skuNo, unit && `库存单位：${unit}`]} />
  ),
});

/**
 * Needs the order, since the lots to choose from are queried by the numbers in its detail.
 */
const lotCodeColumn = ({ detail }: SaleReturnInOrder): Column => ({
  title: '批号',
  width: 140,
  cell(line, row) {
    if (!line.isLotCodeItem) return '-';
    const choose = async (cell: Element) => {
      const edit = await chooseReturnedLots(cell, line, detail);
      // Null means that the choice was closed, and the line keeps its lots.
      if (edit) row.change(edited(edit));
    };
    // Pressing the field of any lot opens the choice for the whole line, not for that lot alone.
    const field = (lotCode: string | null) => (
      <ItemActionInputMoreCell
        key={lotCode ?? ''}
        text={lotCode}
        placeHolder="请选择批号"
        onPressed={choose}
      />
    );
    // With no lot chosen, one empty field remains as the way in to the choice.
    return line.appLotCodes.length > 0 ? line.appLotCodes.map(({ lotCode }) => field(lotCode)) : field(null);
  },
});

/**
 * Without lots, the estimate is the limit and the damaged amount follows from what is entered
 * here.
 */
const goodColumn: Column = {
  title: '良品入库量',
  width: 178,
  cell: (line, row) =>
    line.isLotCodeItem ? (
      lotSteppers(line, row, ({ goodStockNumStr }) => goodStockNumStr, updateGoodInAmount)
    ) : (
      <ItemActionStepperCell
        value={line.goodAmountStr}
        maxValue={valueOrMax(line.estimateNumStr ?? '')}
        errorText={errorOf(line, row)}
        onChanged={(units) => row.change(edited((now) => updateGoodInAmount(now, units)))}
      />
    ),
};

/**
 * Only lots have a damaged amount to enter. For other goods it is what the good amount leaves, so
 * a stepper would be a second source for the same number.
 */
const lossColumn: Column = {
  title: '不良品报损出库量',
  width: 178,
  cell: (line, row) =>
    line.isLotCodeItem
      ? lotSteppers(line, row, ({ lossStockNumStr }) => lossStockNumStr, updateLossInAmount)
      : `${line.lossAmountStr}${line.unit ?? ''}`,
};

/**
 * Takes away single lots; the line itself stays, and a line without lots shows a dash.
 */
const removeColumn: Column = {
  title: '操作',
  fixed: 'right',
  width: 60,
  cell: (line, row) =>
    line.isLotCodeItem && line.appLotCodes.length > 0
      ? line.appLotCodes.map(({ lotCode }) => (
          <ItemMoreAction
            key={lotCode}
            title="移除"
            onPressed={() =>
              row.change(
                edited((now) => {
                  // Filters by code on the current line, so lots that share a code go together.
                  now.appLotCodes = now.appLotCodes.filter((lot) => lot.lotCode !== lotCode);
                }),
              )
            }
          />
        ))
      : '-',
};

/** What has come back, and how much of it is damaged. It all has room in the popup where lines are mended. */
export const saleReturnInColumns = (order: SaleReturnInOrder): Column[] => [
  goodsColumn(order.amongOthers ? 116 : 146),
  lotCodeColumn(order),
  goodColumn,
  lossColumn,
  {
    title: '预计入库量',
    width: 94,
    // A missing estimate or unit is left blank, so that no null shows in the text.
    cell: ({ estimateNumStr, unit }) => `${estimateNumStr ?? ''}${unit ?? ''}`,
  },
  removeColumn,
];
