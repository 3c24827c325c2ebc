import { MAX_AMOUNT } from '@/stock_common_plugin/common/model/stock_numeric_constraint';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import type { AllotInGoods } from '@/stock_common_plugin/feature/stock_allot/model/allot_in_goods';
import type { InOutRules } from '../../../common/in_out_edit/in_out_rules';
import { showSerialNos } from '../../../common/widget/serial_nos_list_widget';
import { amountHint } from './allot_in_out_columns';

const { decimalText, valueOrMax } = StockNumberConvert;

/** No more can be received than was sent, of a line and of each of its lots. */
export const allotInRules: InOutRules<AllotInGoods> = {
  way: '入库',
  maxOf: (line, lot) =>
    Math.min(MAX_AMOUNT, line.appMaxInAmount(lot ? valueOrMax(lot.surplusNumStr ?? '') * 1000 : undefined)),
  canBeNone: true,
  maxName: '最大入库值',
  maxText: (what) => `${what}数量已达到最大入库值`,
  amountText: decimalText,
  amountHint,
  lotHint: '请选择批号',
  lotStockText: (stock, unit) => stock + unit,
  serialTitle: '查看唯一码',
  /** Things with serial numbers are received as they were sent. */
  async chooseSerialNos(anchor, { line }) {
    showSerialNos(anchor, line.appSerialNos);
    return null;
  },
};
