/*
 * Gives the columns and amount texts that work for goods of a transfer in either direction, and
 * fits the order to the shared cells. Amounts are counted in thousandths of the stock's unit and
 * become readable text only when shown.
 */
import type { GoodsColumn } from '@/common_plugin/widget/goods_grid';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import type { InOutLotCode } from '@/stock_common_plugin/feature/inout/model/in_out_lot_code';
import { thousandthsOf } from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_goods';
import { GoodsUnitType } from '@/stock_common_plugin/feature/multi_unit/model/goods_unit';
import type { AllotInOutGoods } from '@/stock_common_plugin/feature/stock_allot/model/allot_in_out_goods';
import { copyWith } from '@/toolkit/page_store';
import { TextCell } from '../../../common/widget/stock_receipt/detail/goods_cells';
import { GoodsOfLine } from '../../../common/widget/stock_receipt/edit/cells';
import { conversionText } from '../../../common/widget/stock_receipt/edit/line_texts';
import type { OrderEditState } from '../../../common/widget/stock_receipt/edit_main';
import { UnitCell } from '../unit_cell';
import type { AllotInOutOrder } from './allot_in_out_order';

const { decimalText, toAmountStr } = StockNumberConvert;

export const allotGoodsColumn: GoodsColumn<AllotInOutGoods> = {
  title: '商品',
  fixed: 'left',
  cell: (line) => <GoodsOfLine line={line} />,
};

/** "2.0箱=48.0瓶" */
export function amountHint(line: AllotInOutGoods, lot: InOutLotCode | null): string | null {
  // A lot keeps its amount as text and the line in thousandths, so the lot's is converted before
  // the two can be treated alike.
  const amount = lot ? thousandthsOf(lot.stockNumStr) : line.appAmount;
  return amount > 0 ? conversionText(line, amount, decimalText) : null;
}

/** What was asked for or sent, in the unit that it was ordered in and in that of the stock. */
export function orderedAmount(line: AllotInOutGoods, quantity: number, textOf = toAmountStr) {
  const unit = line.unit ?? '';
  const ordered = line.units.find(({ unitType }) => unitType === GoodsUnitType.order);
  if (!ordered) return `${textOf(quantity)}${unit}`;
  // The rule is in thousandths too, and a missing or zero one counts as 1. With a rule of 24000 a
  // box holds 24, so a quantity of 48000 gives 48000 / 24 = 2000 thousandths, which is 2 boxes,
  // above 48 of the stock's unit.
  const holds = (ordered.conversionRule || 1000) / 1000;
  return (
    <TextCell
      text={`${decimalText(quantity / holds)}${ordered.name ?? ''}`}
      subText={`${toAmountStr(quantity)}${unit}`}
    />
  );
}

export const allotUnitColumn = <Line extends AllotInOutGoods>(title: string): GoodsColumn<Line> => ({
  title,
  width: 100,
  cell: (line, row) => (
    <UnitCell
      line={line}
      onChanged={(unit) =>
        row.change((now) => {
          // Edits the line in place, so the same object has to be returned to `row.change`.
          now.changeUnitAmount(unit);
          return now;
        })
      }
    />
  ),
});

/** The order as the cells for lots and serial numbers take it: these are the sender's. */
export function ownShop<Line extends AllotInOutGoods>(order: AllotInOutOrder<Line>) {
  const shop = { ...order.shop, warehouseId: order.detail.orderDetail.fromLpnId ?? 0 };
  // The cast through `unknown` turns off the compiler's check between the two state types, so a
  // change to either of them raises no error here.
  return copyWith(order, { shop }) as unknown as OrderEditState<unknown, Line, typeof shop>;
}
