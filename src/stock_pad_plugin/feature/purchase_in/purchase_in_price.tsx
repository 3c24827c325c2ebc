import type { GoodsRow } from '@/common_plugin/widget/goods_grid';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import { StockDataPermissionUtils } from '@/stock_common_plugin/common/utils/stock_data_permission_utils';
import type { PurchaseInOrderGoods } from '@/stock_common_plugin/feature/purchase_in/model/purchase_in_order_goods';
import { ItemActionNumberInputCell } from '../../common/widget/stock_receipt/edit/cells';
import { countText } from '../../common/widget/stock_receipt/edit/line_texts';

type Line = PurchaseInOrderGoods;

const { toPriceStr, toPriceStrForShow } = StockNumberConvert;

const canSee = () => StockDataPermissionUtils.hasPurchasePricePermission;
const isUnknown = ({ appPurchasePrice }: Line) => !canSee() || appPurchasePrice === null;
/** In place of a price that the clerk may not see, or that the order lacks. */
const unknownText = () => (canSee() ? '-' : '***');

/** In fen. */
const totalOf = ({ appAmount, sentPurchasePrice }: Line) => (appAmount / 1000) * (sentPurchasePrice ?? 0);

export const priceText = (line: Line) => (isUnknown(line) ? unknownText() : line.appPurchasePriceStr);

export const subtotalText = (line: Line) =>
  `${isUnknown(line) ? unknownText() : toPriceStr(totalOf(line), { fractionDigits: 4 })} 元`;

/** The sum of an order. */
export function purchaseInSummary(lines: readonly Line[]): string {
  const price = lines.reduce((sum, line) => sum + totalOf(line), 0);
  const total = lines.some(isUnknown) ? unknownText() : toPriceStrForShow(price, 2);
  return `${countText(lines)}，合计 ${total} 元`;
}

interface Props {
  line: Line;
  row: GoodsRow<Line>;
  suffix: string;
}

/** What the vendor gets for one. Who may not see the price would overwrite it unseen. */
export const PriceCell = ({ line, row, suffix }: Props) =>
  canSee() ? (
    <ItemActionNumberInputCell
      value={isUnknown(line) ? '' : priceText(line)}
      suffix={suffix}
      onChanged={(yuan) =>
        row.change((now) => Object.assign(now, { appPurchasePriceActual: Number(yuan) || 0 }))
      }
    />
  ) : (
    unknownText()
  );
