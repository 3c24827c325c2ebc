/*
 * Puts the stored-value cards of a sale into the till's cart and tells the cashier how many there
 * are.
 */
import { tillSays } from '../host/till_message';
import { twin } from '../host/twin';
import { cart } from '../shop/cart/cart';

export default twin('PrepayPadModuleService', {
  clearFocus: () => true,
  addPhysicalCard(sale) {
    // One sale is one entry, however many card numbers it holds.
    cart.value.physicalCards.push(sale);
    tillSays(`已加入购物车：${sale.allCardNumber.length} 张储值卡`);
    return 'success';
  },
});
