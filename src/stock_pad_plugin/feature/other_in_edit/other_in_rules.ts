/*
 * Describes how lines are entered when stock comes in: the texts to show, the ceiling for an
 * amount, and the handlers for typed lots and serial numbers. The ceiling is one constant for all
 * lines, as maxOf looks at neither the line nor its stock.
 */
import { MAX_AMOUNT } from '@/stock_common_plugin/common/model/stock_numeric_constraint';
import type { StockInOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_in_order_goods';
import { UniqueCodeInputPage } from '@/stock_common_plugin/feature/unique_code/widget/unique_code_input/unique_code_input';
import type { InOutRules } from '../../common/in_out_edit/in_out_rules';
import { onInputLotCode } from './on_input_lot_code';

export const otherInRules: InOutRules<StockInOrderGoods> = {
  way: '入库',
  maxOf: () => MAX_AMOUNT,
  maxName: '最大库存值',
  lotHint: '请输入或选择批号',
  lotHintSize: 12,
  lotStockText: (stock, unit) => `${stock} ${unit}`,
  addLot: (choosing) => ({
    placeholder: '请输入批号',
    onAdd: (text, codes) => onInputLotCode(text, codes, choosing),
  }),
  serialTitle: '录入唯一码',
  // allSerialNos gathers the codes of all lines, this one included, so the popup also knows those
  // entered on other lines.
  chooseSerialNos: (anchor, { line, goodsList }) =>
    UniqueCodeInputPage.showModalPopup(anchor, {
      skuId: line.skuId,
      serialNos: line.appSerialNos,
      allSerialNos: goodsList.flatMap(({ appSerialNos }) => appSerialNos),
    }),
};
