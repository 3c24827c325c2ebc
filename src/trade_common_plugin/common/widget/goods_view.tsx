/*
 * Lays out one line of goods: picture, name with the lines below it, prices to the left and right,
 * and the buttons underneath. The pieces come from goods_parts; the code here decides which price
 * goes where and hands onEvent down to what can be tapped. Null goods still draw the picture, an
 * empty name and an empty right side, while the left prices and the buttons are left out.
 */
import { GoodsPicture } from '@/common_plugin/widget/goods_picture/goods_picture';
import { type GoodsInfo, type PriceInfo, PriceType } from '../../feature/order/model/body_row/goods_info';
import { GoodsOperations, type OnGoodsEvent, OtherInfoLine, PriceItem } from './goods_parts';
import style from './goods_view.module.css';

interface Props {
  goods: GoodsInfo | null;
  onEvent: OnGoodsEvent;
}

const Prices = ({ of }: { of: readonly PriceInfo[] }) => (
  <>
    {of.map((price, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: texts without an id
      <PriceItem key={index} price={price} />
    ))}
  </>
);

/** Amounts on top, and below them the price of one, the former price in brackets, and the rest. */
function RightPrices({ prices }: { prices: readonly PriceInfo[] }) {
  // Prices for the column are taken out first, so one that also has a unit price type stands on
  // top and isn't repeated in the row.
  const inRow = prices.filter(({ toColumn }) => !toColumn);
  // The last price of a type wins. Given unit prices of ￥16.80 and then ￥15.00, only ￥15.00 is
  // drawn, as isUnitPrice keeps both out of the rest. pop shortens the new array that filter
  // returns, so inRow stays whole.
  const last = (type: PriceType) => inRow.filter(({ priceType }) => priceType === type).pop();
  const [price, former] = [last(PriceType.unitPrice), last(PriceType.unitOriginPrice)];
  const isUnitPrice = ({ priceType }: PriceInfo) =>
    priceType === PriceType.unitPrice || priceType === PriceType.unitOriginPrice;
  return (
    <div className={style.right}>
      <div className={style.column}>
        <Prices of={prices.filter(({ toColumn }) => toColumn)} />
      </div>
      <div className={style.row}>
        <span>
          {price && <PriceItem price={price} />}
          {former && (
            <small>
              (<PriceItem price={former} />)
            </small>
          )}
        </span>
        <span className={style.rest}>
          <Prices of={inRow.filter((one) => !isUnitPrice(one))} />
        </span>
      </div>
    </div>
  );
}

/** A line of goods in the detail of an order, or of an exchange. */
export const GoodsView = ({ goods, onEvent }: Props) => (
  <div className={style.view}>
    <div className={style.main}>
      <GoodsPicture url={goods?.imageUrl ?? null} size={62} />
      <div className={style.name}>
        <p>{goods?.title}</p>
        {goods?.otherInfos?.map((info, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: texts without an id
          <OtherInfoLine key={index} info={info} onEvent={onEvent} />
        ))}
      </div>
      {!!goods?.leftPriceInfos?.length && (
        <div className={style.left}>
          <Prices of={goods.leftPriceInfos} />
        </div>
      )}
      <RightPrices prices={goods?.rightPriceInfos ?? []} />
    </div>
    <GoodsOperations operations={goods?.operations ?? null} onEvent={onEvent} />
  </div>
);
