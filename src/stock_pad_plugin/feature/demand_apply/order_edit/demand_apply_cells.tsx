/*
 * Draws the grid cells in which a line is edited: its goods, amount, unit, remark and removal. A
 * cell doesn't write to the line it was drawn with. It hands row.change a function that gets the
 * line as it is by then and returns the changed one, or null to remove it.
 */
import { GoodsAction, type GoodsColumn, type GoodsRow } from '@/common_plugin/widget/goods_grid';
import { showUnitPopover } from '@/stock_common_plugin/common/widget/goods_unit_list/show_unit_popover';
import type { DemandApplyOrderGoods } from '@/stock_common_plugin/feature/demand_apply/model/demand_apply_order_goods';
import { MultiUnit } from '@/stock_common_plugin/feature/multi_unit/model/multi_unit';
import { RemarkDialog } from '../../../common/widget/remark_dialog';
import {
  GoodsOfLine,
  ItemActionInputMoreCell,
  ItemActionStepperCell,
  ItemMoreAction,
  ItemMoreActions,
} from '../../../common/widget/stock_receipt/edit/cells';
import { conversionText, salePriceText } from '../../../common/widget/stock_receipt/edit/line_texts';

type Line = DemandApplyOrderGoods;
type Column = GoodsColumn<Line>;
type Row = GoodsRow<Line>;

export const goodsColumn: Column = {
  title: '商品',
  fixed: 'left',
  width: 160,
  cell: (line) => <GoodsOfLine line={line} texts={[salePriceText(line)]} />,
};

/**
 * Amounts count in thousandths, so 1000 stands for one unit. The error test is written as a
 * negated comparison, which makes NaN count as missing just like 0.
 */
export const amountColumn: Column = {
  title: '要货数量',
  width: 178,
  cell: (line, row) => (
    <ItemActionStepperCell
      value={line.appDemandApplyAmountStr}
      hintText={conversionText(line, line.appAmount)}
      errorText={row.showError && !(line.appAmount > 0) ? '请输入数量' : null}
      onChanged={(units) => row.change((now) => Object.assign(now, { appAmount: now.amountOf(units) }))}
    />
  ),
};

async function chooseUnit(cell: Element, line: Line, row: Row) {
  const unit = await showUnitPopover(cell, line.appCurrentOrderUnit, MultiUnit.appUnits(line));
  if (!unit) return;
  // The popover was awaited, so the line may have changed since the cell was drawn. Working on now
  // instead of line keeps such a change.
  row.change((now) => {
    now.changeUnit(unit);
    return now;
  });
}

export const unitColumn: Column = {
  title: '要货单位',
  width: 112,
  cell: (line, row) =>
    line.isMultiUnit ? (
      <ItemActionInputMoreCell text={line.unitName} onPressed={(cell) => chooseUnit(cell, line, row)} />
    ) : (
      line.unitName
    ),
};

async function editRemark(link: Element, { skuRemark, productName, name }: Line, row: Row) {
  const placeholder = `正在给${productName ?? name ?? ''}备注，最多可备注100字`;
  const remark = await RemarkDialog.show(link, { remark: skuRemark, placeholder });
  // Null leaves the line alone, while an empty text is written and so clears the remark.
  if (remark !== null) row.change((now) => Object.assign(now, { skuRemark: remark }));
}

/**
 * The link in the title only raises customForm. The page that holds the grid has to handle that
 * action.
 */
export const actionsColumn = (canChooseColumns: boolean): Column => ({
  title: '操作',
  titleAction: canChooseColumns ? { label: '自定义列设置', action: GoodsAction.customForm() } : undefined,
  fixed: 'right',
  width: 88,
  cell: (line, row) => (
    <ItemMoreActions>
      <ItemMoreAction title="备注" onPressed={(link) => editRemark(link, line, row)} />
      <ItemMoreAction title="移除" onPressed={() => row.change(() => null)} />
    </ItemMoreActions>
  ),
});
