/*
 * Shows the total of the goods, one set of price rows for the order as a whole, and the postage
 * card. An edit goes up as a copy of the entered prices in which only the change or the postage is
 * replaced. The total shown is also the most that can be typed.
 */
import type { ChangePriceWindow } from '@/trade_common_plugin/feature/change_price/change_price_service';
import {
  type EnteredPrices,
  type PriceChange,
  yuanOf,
} from '@/trade_common_plugin/feature/change_price/price_change';
import { Card, PostageCard, PriceChangeRows } from './price_cards';

interface Props {
  window: ChangePriceWindow;
  entered: EnteredPrices<PriceChange>;
  onChanged: (entered: EnteredPrices<PriceChange>) => void;
}

/** Changes the price of an order as a whole, and the postage. */
export const GoodsPriceWholeChangeComponent = ({ window, entered, onChanged }: Props) => (
  <>
    <Card title="改商品价格">
      <p>商品总价 ¥ {yuanOf(window.editOriginalItemsPrice)}</p>
    </Card>
    <Card>
      <PriceChangeRows
        change={entered.change}
        maxValue={yuanOf(window.editOriginalItemsPrice)}
        onChanged={(change) => onChanged({ ...entered, change })}
      />
    </Card>
    <PostageCard window={window} onChanged={(postage) => onChanged({ ...entered, postage })} />
  </>
);
