/*
 * Sets the limits and texts for amounts that are sent, on top of the general out-of-stock rules;
 * the entries after the spread replace those of the same name.
 */
import { MAX_AMOUNT } from '@/stock_common_plugin/common/model/stock_numeric_constraint';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import type { AllotOutGoods } from '@/stock_common_plugin/feature/stock_allot/model/allot_out_goods';
import type { InOutRules } from '../../../common/in_out_edit/in_out_rules';
import { outOfStockRules } from '../../../common/in_out_edit/out_of_stock_rules';
import { amountHint } from './allot_in_out_columns';

const { decimalText, valueOrMax } = StockNumberConvert;

/** More than was asked for can be sent, up to what there is. */
export const allotOutRules: InOutRules<AllotOutGoods> = {
  ...outOfStockRules,
  // A lot's surplus is scaled to thousandths before it limits the line; without a lot the argument
  // is undefined. `MAX_AMOUNT` stays the ceiling whatever the stock allows.
  maxOf: (line, lot) =>
    Math.min(MAX_AMOUNT, line.appMaxOutAmount(lot ? valueOrMax(lot.surplusNumStr ?? '') * 1000 : undefined)),
  maxName: '最大库存值',
  maxText: (what) => `${what}数量已达到最大库存值`,
  amountText: decimalText,
  amountHint,
};
