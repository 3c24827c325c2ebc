/*
 * Builds the columns for the goods of a transfer that is being received, for the main grid and for
 * the popup before the commit. In the grid the shop's `discrepancyConfig` chooses between plain
 * texts, where all is taken as sent, and cells in which lots, amounts and reasons can be entered;
 * the popup has the cells in either case. The cells work by `allotInRules`, with their own source
 * of lots.
 */
import type { GoodsColumn, GoodsRow } from '@/common_plugin/widget/goods_grid';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import type { AllotInGoods } from '@/stock_common_plugin/feature/stock_allot/model/allot_in_goods';
import { InOutCells } from '../../../common/in_out_edit/in_out_cells';
import type { InOutRules } from '../../../common/in_out_edit/in_out_rules';
import { allotGoodsColumn, allotUnitColumn, orderedAmount, ownShop } from './allot_in_out_columns';
import type { AllotInOutOrder } from './allot_in_out_order';
import { allotInRules } from './allot_in_rules';
import { diffReasonCell } from './diff_reason';

type Line = AllotInGoods;
type Column = GoodsColumn<Line>;
type Order = AllotInOutOrder<Line>;

const { decimalText, toAmountStr } = StockNumberConvert;

class AllotInCells extends InOutCells<Line> {
  /**
   * A reason belongs to the amount it was given for, so an edit that comes through here drops it
   * and the clerk has to choose again.
   */
  protected override change(row: GoodsRow<Line>, edit: (line: Line) => void) {
    super.change(row, (line) => {
      edit(line);
      line.forgetReason();
    });
  }
}

function cellsOf(order: Order) {
  const rules: InOutRules<Line> = {
    ...allotInRules,
    async queryLots({ line }) {
      // The lots to choose from are those that were sent, found by SKU in the order as it was
      // loaded, because the line itself may have lost some by now. Each goes through `copy()`
      // before its amount is set to '0', as `Object.assign` writes into its target.
      const sent = order.originalItems.find(({ skuId }) => skuId === line.skuId);
      return (sent?.appLotCodes ?? []).map((lot) => Object.assign(lot.copy(), { stockNumStr: '0' }));
    },
  };
  return new AllotInCells(rules, ownShop(order), null, 96);
}

const lotTexts = ({ isLotCodeItem, appLotCodes }: Line) =>
  isLotCodeItem && appLotCodes.length > 0 ? appLotCodes.map(({ lotCode }) => lotCode ?? '-') : '-';

const applied: Column = {
  title: '调拨申请数量',
  width: 112,
  cell: (line) => orderedAmount(line, line.applyNum),
};
const expected: Column = {
  title: '预计入库量',
  width: 96,
  cell: (line) => orderedAmount(line, line.actualOutNum),
};
const difference: Column = {
  title: '差异数量',
  width: 84,
  // Only what is missing shows here; a difference of 0 or below reads '0' with the unit.
  cell: ({ difference: missing, unit }) => `${missing > 0 ? decimalText(missing) : '0'}${unit ?? ''}`,
};

/** Where all is received as it was sent, there is nothing to enter. */
const asSent: Column[] = [
  { title: '订货单位', width: 100, cell: ({ unitName }) => unitName },
  { title: '批号', width: 150, cell: lotTexts },
  { title: '实际入库数量', width: 240, cell: ({ appAmount }) => decimalText(appAmount) },
  { title: '差异原因', width: 140, cell: () => '-' },
];

function counted(order: Order): Column[] {
  const cells = cellsOf(order);
  return [
    allotUnitColumn('订货单位'),
    { title: '批号', width: 150, cell: cells.lotCodeCell },
    { title: '实际入库数量', width: 240, cell: cells.goodsAmountCell },
    { title: '差异原因', width: 140, cell: diffReasonCell(order.shop) },
  ];
}

/** Only lots can be taken off a receipt. */
const removal = (order: Order): Column => {
  const cells = cellsOf(order);
  const canRemove = ({ isLotCodeItem, appLotCodes }: Line) => isLotCodeItem && appLotCodes.length > 0;
  return {
    title: '操作',
    fixed: 'right',
    width: 60,
    cell: (line, row) => (canRemove(line) ? cells.removeCell(line, row) : '-'),
  };
};

/**
 * The lot column is found by its title, so '批号' must stay the same here and in both lists of
 * entered columns. With `discrepancyConfig` and lots there are nine columns: goods, four entered,
 * three amounts and the removal. Without lots there are seven.
 */
export function allotInColumns(order: Order): Column[] {
  const { discrepancyConfig, lotSupport } = order.shop;
  const entered = discrepancyConfig ? counted(order) : asSent;
  return [
    allotGoodsColumn,
    ...entered.filter(({ title }) => lotSupport || title !== '批号'),
    applied,
    expected,
    difference,
    ...(discrepancyConfig && lotSupport ? [removal(order)] : []),
  ];
}

/** The columns of the popup that asks why another quantity has come. */
export const allotInPreCheckColumns = (order: Order): Column[] => [
  { ...allotGoodsColumn, width: 150 },
  {
    title: '预计入库量',
    width: 100,
    // Stays in the line's own unit, without the conversion to the ordered unit that the grid
    // shows.
    cell: ({ actualOutNum, unit }) => `${toAmountStr(actualOutNum)}${unit ?? ''}`,
  },
  { title: '批号', width: 100, cell: lotTexts },
  { title: '实际入库数量', width: 240, cell: cellsOf(order).goodsAmountCell },
  { title: '差异原因', width: 160, cell: diffReasonCell(order.shop) },
];
