import { showUnitPopover } from '@/stock_common_plugin/common/widget/goods_unit_list/show_unit_popover';
import type { GoodsUnit } from '@/stock_common_plugin/feature/multi_unit/model/goods_unit';
import type { AllotOrderGoods } from '@/stock_common_plugin/feature/stock_allot/model/allot_order_goods';
import { ItemActionInputMoreCell } from '../../common/widget/stock_receipt/edit/cells';

interface Props {
  line: AllotOrderGoods;
  onChanged: (unit: GoodsUnit) => void;
}

/** The unit in which a line of a transfer is counted; a tap lets the clerk choose, where there is a choice. */
export function UnitCell({ line, onChanged }: Props) {
  if (line.units.length === 0) return <>{line.unitName}</>;
  const choose = async (cell: Element) => {
    const chosen = await showUnitPopover(cell, line.appCurrentOrderUnit, line.units);
    if (chosen) onChanged(chosen);
  };
  return <ItemActionInputMoreCell text={line.unitName} onPressed={choose} />;
}
