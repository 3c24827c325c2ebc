import { refuse, serverApis } from '../shop';
import { orderTemplate } from './order_template';
import { type Order, orders } from './orders';

export const orderByNo = (orderNo: string): Order =>
  orders.rows.find((order) => order.orderNo === orderNo) ?? refuse(404, `没有找到订单 ${orderNo}`);

/** In one column, with lines between the parts; small devices have no eye to open the buyer's data. */
function inOneColumn(order: Order) {
  const template = orderTemplate(order);
  const parts = template.body.sections.map((part) => part.map((section) => ({ ...section, buttons: [] })));
  const sections = parts.map((part, index) => (index > 0 ? [{ type: 'splitLine' }, ...part] : part));
  return { ...template, body: { sections } };
}

export function setStars(orderNo: string, stars: number) {
  if (!Number.isInteger(stars) || stars < 0 || stars > 5) refuse(400, '最多标记五颗星');
  orderByNo(orderNo).stars = stars;
}

export default serverApis({
  'korvex.retail.minipos.order.query.detail/1.0.0': ({ order_no }) => inOneColumn(orderByNo(order_no)),
  'korvex.retailapp.sale.order.query.detail/1.0.0': ({ order_no }) => orderTemplate(orderByNo(order_no)),
  'korvex.retail.trade.seller.order/1.0.0/star': ({ order_no, star }) => {
    setStars(order_no, star);
    return true;
  },
});
