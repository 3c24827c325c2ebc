/*
 * Shows a card for each goods line of the window, with rows to change its price, and the postage
 * card below them. It keeps no state: what a card reports is merged into a copy of the entered
 * prices and handed up through onChanged, so an edit only shows once the parent passes the new
 * object back.
 */
import { GoodsPicture } from '@/common_plugin/widget/goods_picture/goods_picture';
import type {
  ChangePriceWindow,
  GoodsItem,
} from '@/trade_common_plugin/feature/change_price/change_price_service';
import {
  changeOf,
  type EnteredPrices,
  type LineChanges,
  maxReduction,
  yuanOf,
} from '@/trade_common_plugin/feature/change_price/price_change';
import style from './goods_price_change_component.module.css';
import { Card, PostageCard, PriceChangeRows } from './price_cards';

interface Props {
  window: ChangePriceWindow;
  entered: EnteredPrices<LineChanges>;
  onChanged: (entered: EnteredPrices<LineChanges>) => void;
}

/** Changes the price of each goods, and the postage. */
export const GoodsPriceChangeComponent = ({ window, entered, onChanged }: Props) => (
  <>
    {window.items.map((item, index) => {
      // Changes are stored by itemId, so a line without one shows its goods but no rows to change
      // them, and takes its index as key.
      const { itemId } = item;
      const change = changeOf(entered, item);
      return (
        <Card key={itemId ?? index} title={index === 0 ? '改商品价格' : undefined}>
          <Goods item={item} />
          {itemId && (
            <PriceChangeRows
              change={change}
              maxValue={change.changeType === 'add' ? '99999999' : maxReduction(item)}
              onChanged={(now) => onChanged({ ...entered, change: { ...entered.change, [itemId]: now } })}
            />
          )}
        </Card>
      );
    })}
    <PostageCard window={window} onChanged={(postage) => onChanged({ ...entered, postage })} />
  </>
);

/**
 * A missing discount shows no line, while the string '0' is truthy and does: it reads 已优惠 0元
 * without going through yuanOf.
 */
const Goods = ({ item: { imgUrl, title, price, discount, num } }: { item: GoodsItem }) => (
  <div className={style.goods}>
    <GoodsPicture url={imgUrl} size={64} />
    <div className={style.texts}>
      <p className={style.title}>{title}</p>
      <p>￥ {yuanOf(price)}</p>
      {discount && <p className={style.discount}>已优惠 {discount === '0' ? '0' : yuanOf(discount)}元</p>}
    </div>
    <span>x {num}</span>
  </div>
);
