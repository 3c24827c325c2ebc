import { thousandthsOf } from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_goods';
import type { StockOutOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_out_order_goods';
import { serialNosOfOthers } from '../../common/in_out_edit/count_scan';
import type { InOutRules } from '../../common/in_out_edit/in_out_rules';
import { StockUniqueCodeSelectPage } from '../../common/widget/stock_receipt/unique_code_select/stock_unique_code_select_page';

/** Nothing can go out that isn't there. */
export const otherOutRules: InOutRules<StockOutOrderGoods> = {
  way: '出库',
  maxOf: (line, lot) => (lot ? thousandthsOf(lot.surplusNumStr) : line.appCanOutAmount),
  maxName: '最大可出库数量',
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
};
