/*
 * Builds the columns of the goods grid in which a transfer is edited, and those of the panel that
 * counts the kinds of one goods. Both sets come from the same small makers, which take the order
 * where its prices, rights or review state matter. Edits in a cell run through `change`, which
 * hands the altered line back to the row. The panel leaves out the goods and remove columns and
 * keeps the unit fixed.
 */
import type { GoodsColumn, GoodsRow } from '@/common_plugin/widget/goods_grid';
import { MAX_AMOUNT } from '@/stock_common_plugin/common/model/stock_numeric_constraint';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import { amountMeant } from '@/stock_common_plugin/feature/multi_unit/model/multi_unit';
import type { StockInfo } from '@/stock_common_plugin/feature/stock/model/stock_info';
import type { AllotApplyGoods } from '@/stock_common_plugin/feature/stock_allot/model/allot_apply_goods';
import {
  GoodsOfLine,
  ItemActionStepperCell,
  ItemActionTransPriceCell,
  removeColumn,
} from '../../../common/widget/stock_receipt/edit/cells';
import { conversionText, salePriceText } from '../../../common/widget/stock_receipt/edit/line_texts';
import { UnitCell } from '../unit_cell';
import { type AllotEditOrder, hasOwnPrices, isInReview } from './allot_edit_order';

type Line = AllotApplyGoods;
type Column = GoodsColumn<Line>;

const { toAmountStr, toAmountSixStr } = StockNumberConvert;

/**
 * Lets the callbacks below be plain assignments: they alter the line that the row hands over, and
 * that same line is returned as the new value.
 */
const change = (row: GoodsRow<Line>, edit: (line: Line) => void) =>
  row.change((line) => {
    edit(line);
    return line;
  });

const goods: Column = {
  title: '商品',
  fixed: 'left',
  cell: (line) => <GoodsOfLine line={line} texts={[salePriceText(line)]} />,
};

/** `canEdit`: whether there is any of it to be asked for. */
const amount = (canEdit: (line: Line) => boolean = () => true): Column => ({
  title: '调拨数量',
  width: 180,
  // applyNum counts thousandths of the line's unit, so 2000 is shown as 2, and the maximum is
  // divided by 1000 to match what is typed. A zero amount is marked only when the row shows
  // errors.
  cell: (line, row) => (
    <ItemActionStepperCell
      value={toAmountStr(line.applyNum)}
      maxValue={MAX_AMOUNT / 1000}
      enable={canEdit(line)}
      hintText={conversionText(line, line.applyNum)}
      errorText={row.showError && line.applyNum <= 0 ? '请输入数量' : null}
      onChanged={(units) =>
        change(row, (now) => {
          // Reads unitTimes from the line being changed, not from the one that was drawn, so the
          // amount fits the unit in force at that moment.
          now.applyNum = amountMeant(units, now.unitTimes);
        })
      }
    />
  ),
});

const unit = (width: number, canChange: boolean): Column => ({
  title: '调拨单位',
  width,
  cell: (line, row) =>
    canChange ? (
      <UnitCell line={line} onChanged={(chosen) => change(row, (now) => now.changeUnit(chosen))} />
    ) : (
      line.unitName
    ),
});

/** Where lines are mended, nobody sees prices of their own. */
const isHidden = (order: AllotEditOrder, row: GoodsRow<Line>) => !order.shop.hasPermission || row.showError;

const price = (order: AllotEditOrder): Column => ({
  title: '配销价',
  width: 230,
  cell(line, row) {
    // This check comes before the one for rights: an order without its own prices shows '-' to
    // everybody, and '***' means that there is a price which is withheld.
    if (!hasOwnPrices(order)) return '-';
    if (isHidden(order, row)) return '***';
    return (
      <ItemActionTransPriceCell
        value={line.deliveryPriceStr ?? '0'}
        unitName={line.unitName}
        decimalRange={6}
        onChanged={(yuan) =>
          change(row, (now) => {
            // Kept as the text that was typed, with no detour through a number.
            now.deliveryPriceStr = yuan;
          })
        }
      />
    );
  },
});

const total = (order: AllotEditOrder): Column => ({
  title: '配销小计',
  width: 120,
  cell(line, row) {
    if (!hasOwnPrices(order)) return '-';
    // Scaled to millionths for the formatter with six decimals: 50.4 goes in as 50,400,000.
    return isHidden(order, row) ? '***' : toAmountSixStr(line.deliveryAmount * 1_000_000);
  },
});

const stock = (title: string, of: (info: StockInfo) => string | null): Column => ({
  title,
  width: 120,
  // Null and missing both become '-', be it the stock information or the single figure; a text of
  // '0' is shown as it is.
  cell: ({ appStockInfo }) => (appStockInfo && of(appStockInfo)) ?? '-',
});

/**
 * These do not depend on the order, so one set is made at load and shared by both grids.
 */
const stocks = [
  stock('调出方可用库存', ({ outSaleStockStr }) => outSaleStockStr),
  stock('调入方剩余库存', ({ inRemainStockStr }) => inRemainStockStr),
  stock('调入方日均销量', ({ inAverageSaleNumStr }) => inAverageSaleNumStr),
];

export const allotColumns = (order: AllotEditOrder): Column[] => [
  goods,
  amount(),
  unit(100, !isInReview(order)),
  price(order),
  total(order),
  ...stocks,
  removeColumn,
];

/** Those of the panel in which the kinds of one goods are counted. */
export const allotSkuColumns = (order: AllotEditOrder): Column[] => [
  amount(({ appStockInfo }) => order.shop.canAllotNoStock || !!appStockInfo?.outSaleStock),
  unit(96, false),
  price(order),
  total(order),
  ...stocks,
];
