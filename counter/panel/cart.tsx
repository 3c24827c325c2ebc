/*
 * Shows the coupons and cards in the till's cart and lets one empty it. The rows come from the
 * kept cart through useKept, and the button calls clearCart, which replaces and saves that same
 * cart. A sale of prepaid cards is also a way into its detail page, which gets the whole sale as
 * card_model.
 */
import { useKept } from '../host/kept';
import { openPage } from '../host/pages';
import { cart, clearCart } from '../shop/cart/cart';
import controls from '../view/controls.module.css';
import style from './cart.module.css';
import { panelSection } from './section';

function Cart() {
  const { coupons, giftCards, physicalCards } = useKept(cart);
  // All three lists must be empty for this message, which also takes the place of the clear
  // button.
  if (coupons.length + giftCards.length + physicalCards.length === 0)
    return <p className={controls.none}>购物车里没有券和卡</p>;
  // Amounts are in fen, so a denomination of 5000 reads 50 元.
  return (
    <>
      <ul className={style.list}>
        {coupons.map(({ code, name }, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the same coupon may be there twice
          <li key={index}>
            <span>{name}</span> {code}
          </li>
        ))}
        {giftCards.map(({ cardNo, denomination }) => (
          <li key={cardNo}>
            <span>礼品卡 {denomination / 100} 元</span> {cardNo}
          </li>
        ))}
        {physicalCards.map((sale) => (
          <li key={sale.startCardNumber}>
            <span>
              储值卡 {sale.singlePrincipal / 100} 元 × {sale.allCardNumber.length}
            </span>
            <button
              type="button"
              className={controls.quiet}
              onClick={() => openPage('//prepay/physical_card_detail', { card_model: sale })}
            >
              {sale.startCardNumber}
            </button>
          </li>
        ))}
      </ul>
      <button type="button" className={controls.quiet} onClick={clearCart}>
        清空
      </button>
    </>
  );
}

export default panelSection({ title: '购物车', order: 55, View: Cart });
