/*
 * Decides which columns the goods of an opened check get, and how their quantities and amounts are
 * written. checkGoodsColumns goes by the shop's settings and by hasPrices, which the caller works
 * out beforehand with showRetailAmount from the whole order, so that a price column is there for
 * all lines or for none. The cells format texts that the lines already carry and calculate
 * nothing.
 */
import type { GoodsColumn } from '@/common_plugin/widget/goods_grid';
import { KQLinkButton } from '@/qelkitplugins_ui';
import { GoodsDiffStatus } from '@/stock_common_plugin/feature/stock_check/model/check_enum';
import type { CheckOrderGoods } from '@/stock_common_plugin/feature/stock_check/model/check_goods';
import type { CheckOrder } from '@/stock_common_plugin/feature/stock_check/model/check_order';
import type { Dispatch } from '@/toolkit/page_store';
import { OrderDisplayAction } from '../../common/definition/order_display_action';
import { GoodsCell, TextCell } from '../../common/widget/stock_receipt/detail/goods_cells';
import type { CheckShop } from './stock_check_display';

type Line = CheckOrderGoods;

/**
 * An equal line has no colour of its own, so its cell is given undefined.
 */
const colors = {
  [GoodsDiffStatus.equal]: undefined,
  [GoodsDiffStatus.gain]: '#11ad26',
  [GoodsDiffStatus.loss]: 'var(--kq-red)',
};

/** "24盒"; "-" where nobody knows. */
const withUnit = (amount: string | null, unit: string | null) => (amount ? `${amount}${unit ?? ''}` : '-');

/** More than the books said has a plus. */
const Difference = ({ line, text }: { line: Line; text: string }) => {
  // The sign follows the status of the line, not the text: a gain of "2盒" becomes "+2盒". A "-"
  // stays bare even on a gain, as there is no amount to put a plus before.
  const isGain = line.goodsDiffStatus === GoodsDiffStatus.gain && text !== '-';
  return <TextCell text={isGain ? `+${text}` : text} color={colors[line.goodsDiffStatus]} />;
};

/**
 * The action carries the numbers themselves under the name line, and the pressed link, at which
 * the effect shows the list.
 */
const SerialNos = ({ serialNos, dispatch }: { serialNos: string[]; dispatch: Dispatch }) => (
  <KQLinkButton
    text="查看唯一码"
    onPressed={(link) => dispatch(OrderDisplayAction.onGoodsSerialDetail({ line: serialNos, link }))}
  />
);

/** A shop that tells no prices has none anywhere in the order. */
export const showRetailAmount = ({ checkVisible }: CheckShop, order: CheckOrder) =>
  checkVisible &&
  (!!order.totalCheckInSalePriceStr ||
    !!order.totalCheckOutSalePriceStr ||
    !!order.stockCheckItems?.some(
      (line) => line.salePriceStr || line.salePriceAmountStr || line.retailPriceStr || line.retailPrice,
    ));

/** The columns of a check. A blind one tells only what was counted. On a small tablet all quantities are in sight. */
export function checkGoodsColumns(shop: CheckShop, hasPrices: boolean, dispatch: Dispatch) {
  // A column that the shop does not have stands in the list as false, which keeps the order
  // readable in one place; the filter at the end takes these out before the grid sees them.
  const columns: (GoodsColumn<Line> | false)[] = [
    {
      title: '商品',
      fixed: 'left',
      width: 160,
      cell: ({ productName, specifications, skuNo }) => (
        <GoodsCell name={productName} lines={[specifications, skuNo]} />
      ),
    },
    shop.supportLotCode && { title: '批号', width: 100, cell: ({ lotCode }) => lotCode || '-' },
    shop.checkVisible && {
      title: '账面库存',
      width: 104,
      // A "0" is a non-empty text and reads "0盒"; null and "" read "-".
      cell: ({ snapshotNumStr, unit }) => withUnit(snapshotNumStr, unit),
    },
    {
      title: '实盘数量',
      width: 104,
      // The link appears only if serial numbers have come with the line, so it never opens an
      // empty list.
      cell: ({ realAmountStr, unit, isSerialItem, serialNos }) => (
        <TextCell text={withUnit(realAmountStr, unit)}>
          {isSerialItem && !!serialNos?.length && <SerialNos serialNos={serialNos} dispatch={dispatch} />}
        </TextCell>
      ),
    },
    shop.checkVisible && {
      title: '差异数量',
      width: 104,
      cell: (line) => <Difference line={line} text={withUnit(line.checkDiffNumStr, line.unit)} />,
    },
    hasPrices && { title: '零售价(元)', width: 120, cell: ({ salePriceStr }) => salePriceStr || '-' },
    hasPrices && {
      title: '盈亏零售金额(元)',
      width: 140,
      // Colour and plus come from the difference in quantity here too, not from the sign of the
      // money.
      cell: (line) => <Difference line={line} text={line.salePriceAmountStr || '-'} />,
    },
  ];
  return columns.filter((column) => column !== false);
}
