import { twin } from '../host/twin';
import { cart } from '../shop/cart/cart';

export default twin('PrepayPadModuleService', {
  clearFocus: () => true,
  addPhysicalCard(sale) {
    cart.value.physicalCards.push(sale);
    return 'success';
  },
});
