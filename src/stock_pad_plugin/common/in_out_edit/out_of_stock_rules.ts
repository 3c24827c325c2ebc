import { StockUniqueCodeSelectPage } from '../widget/stock_receipt/unique_code_select/stock_unique_code_select_page';
import { serialNosOfOthers } from './count_scan';
import type { InOutLine, InOutRules } from './in_out_rules';

/** How lots and serial numbers are chosen of what a warehouse has, for orders that take them out of it. */
export const outOfStockRules = {
  way: '出库',
  lotHint: '请选择批号',
  lotStockText: (stock, unit) => stock + unit,
  serialTitle: '选择唯一码',
  chooseSerialNos: (anchor, { line, goodsList, warehouseId }) =>
    StockUniqueCodeSelectPage.showModalPopup(anchor, {
      skuId: line.skuId,
      warehouseId,
      selectedCodes: line.appSerialNos,
      takenCodes: serialNosOfOthers(line, goodsList),
    }),
} satisfies Partial<InOutRules<InOutLine>>;
