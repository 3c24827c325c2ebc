import { kept } from '../../host/kept';
import { records } from '../shop';

export interface CartCoupon {
  code: string;
  name: string;
  /** 1 is Meituan-Dianping, 2 TikTok, 3 Xiaohongshu, 5 others, 7 Taobao, 8 Gaode; null for the shop's own coupons. */
  platform: number | null;
  oneClickPay: boolean;
}

interface CartGiftCard {
  cardNo: string;
  /** In fen. */
  denomination: number;
}

/** A sale of prepaid cards, as the app hands it over; amounts in fen. */
interface CartPhysicalCards {
  startCardNumber: string;
  allCardNumber: string[];
  singlePrincipal: number;
}

interface Cart {
  coupons: CartCoupon[];
  giftCards: CartGiftCard[];
  physicalCards: CartPhysicalCards[];
}

/** The till's shopping cart, as far as coupons and cards go into it. */
export const cart = kept<Cart>('till_cart', () => ({ coupons: [], giftCards: [], physicalCards: [] }));

export function clearCart() {
  cart.value = { coupons: [], giftCards: [], physicalCards: [] };
  cart.save();
}

interface GiftCard {
  id: number;
  cardNo: string;
  denomination: number;
  exchangedAt: number | null;
}

/** Gift cards that customers bring along. */
export const giftCards = records<GiftCard>('gift_cards', () =>
  [5000, 10000, 10000, 20000, 50000].map((denomination, index) => ({
    id: index + 1,
    cardNo: `88001000${index + 1}`,
    denomination,
    exchangedAt: null,
  })),
);
