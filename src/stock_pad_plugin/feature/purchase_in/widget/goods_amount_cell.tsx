/*
 * Shows the received amount of a purchase line, either as a stepper or as plain text with the
 * reason why it cannot be counted here. The stepper's value goes back through the row, which works
 * on the line as it is at that moment.
 */
import type { GoodsRow } from '@/common_plugin/widget/goods_grid';
import { StockNumericConstraint } from '@/stock_common_plugin/common/model/stock_numeric_constraint';
import type { PurchaseInOrderGoods } from '@/stock_common_plugin/feature/purchase_in/model/purchase_in_order_goods';
import {
  ItemActionDisplayCell,
  ItemActionStepperCell,
} from '../../../common/widget/stock_receipt/edit/cells';
import { conversionText } from '../../../common/widget/stock_receipt/edit/line_texts';

interface Props {
  line: PurchaseInOrderGoods;
  row: GoodsRow<PurchaseInOrderGoods>;
}

/** How much of a goods has come from the vendor, in the unit that the clerk has chosen. */
export function GoodsAmountCell({ line, row }: Props) {
  const cannotCount = whyNotCounted(line);
  // A refused line still shows its amount, but gives no way to change it.
  if (cannotCount) return <ItemActionDisplayCell text={line.appPurchaseAmountStr} errorText={cannotCount} />;
  return (
    <ItemActionStepperCell
      value={line.appPurchaseAmountStr}
      maxValue={Number(StockNumericConstraint.maxValue)}
      errorText={row.showError && line.appAmount <= 0 ? '入库数量不能为0' : null}
      hintText={conversionText(line, line.appAmount)}
      onChanged={(value) => row.change((now) => Object.assign(now, { appAmount: now.amountOf(value) }))}
    />
  );
}

/**
 * The serial number is looked at first, so a line with both flags gets the text about serial
 * numbers.
 */
export function whyNotCounted({ isSerialItem, isLotCodeItem }: PurchaseInOrderGoods): string | null {
  if (isSerialItem) return '暂不支持唯一码商品';
  return isLotCodeItem ? '暂不支持批号商品' : null;
}
