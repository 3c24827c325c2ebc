/*
 * Shows the unit of a purchase line, and opens a list of units where the goods have several. The
 * choice is applied to the line as it is when the list closes, not to the one that was drawn.
 */
import type { GoodsRow } from '@/common_plugin/widget/goods_grid';
import { showUnitPopover } from '@/stock_common_plugin/common/widget/goods_unit_list/show_unit_popover';
import { MultiUnit } from '@/stock_common_plugin/feature/multi_unit/model/multi_unit';
import type { PurchaseInOrderGoods } from '@/stock_common_plugin/feature/purchase_in/model/purchase_in_order_goods';
import { ItemActionInputMoreCell } from '../../../common/widget/stock_receipt/edit/cells';

interface Props {
  line: PurchaseInOrderGoods;
  row: GoodsRow<PurchaseInOrderGoods>;
}

/** The unit that a goods comes in. */
export function UnitCell({ line, row }: Props) {
  if (!line.isMultiUnit) return line.unitName;
  const choose = async (cell: Element) => {
    const unit = await showUnitPopover(cell, line.appCurrentOrderUnit, MultiUnit.appUnits(line), {
      arrowDxOffset: -56,
      excludeTitle: true,
    });
    // Units are told apart by name. Closing the list or picking the same unit again leaves the
    // line untouched.
    if (!unit || unit.name === line.appCurrentOrderUnit?.name) return;
    row.change((now) => {
      now.changeUnit(unit);
      return now;
    });
  };
  return <ItemActionInputMoreCell text={line.unitName} onPressed={choose} />;
}
