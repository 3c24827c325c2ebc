/*
 * Finds an order by its number and answers for its page in two shapes, both built on the common
 * order template. Small devices get one column without buttons in its sections, while the app gets
 * the cards plus the member's relations and further print and exchange actions. Stars are the one
 * thing written here, straight onto the order that was found.
 */
import { relationPersons } from '../member/relation_persons';
import { refuse, serverApis } from '../shop';
import { buyerOf } from './order_facts';
import { orderTemplate } from './order_template';
import { type Order, orders } from './orders';

export const orderByNo = (orderNo: string): Order =>
  orders.rows.find((order) => order.orderNo === orderNo) ?? refuse(404, `没有找到订单 ${orderNo}`);

/** In one column, with lines between the parts; small devices have no eye to open the buyer's data. */
function inOneColumn(order: Order) {
  const template = orderTemplate(order);
  const parts = template.body.sections.map((part) => part.map((section) => ({ ...section, buttons: [] })));
  // The first part gets no line above it, so three parts have two lines between them.
  const sections = parts.map((part, index) => (index > 0 ? [{ type: 'splitLine' }, ...part] : part));
  return { ...template, body: { sections } };
}

/**
 * The check comes before the order is looked up, so a bad number is refused first; 0 is allowed
 * and leaves no stars.
 */
export function setStars(orderNo: string, stars: number) {
  if (!Number.isInteger(stars) || stars < 0 || stars > 5) refuse(400, '最多标记五颗星');
  orderByNo(orderNo).stars = stars;
}

/** For whom of his family a member has bought. */
const relationRow = ({ relationIds = [] }: Order) => ({
  type: 'normalInfo',
  title: '关系人',
  content: relationPersons
    .filter(({ relation_person_id }) => relationIds.includes(relation_person_id))
    .map(({ relation_appellation }) => relation_appellation)
    .join('、'),
  buttons: [
    { title: '标记', event: `operation?code=birthday_relation&selected=${JSON.stringify(relationIds)}` },
  ],
});

/** What more there is to do with a sale order. */
function saleOrderTemplate(order: Order) {
  const template = orderTemplate(order);
  // Relies on orderTemplate putting the people first; the relation row joins them only where the
  // buyer is a member.
  const [people = [], ...others] = template.body.sections;
  return {
    ...template,
    body: { sections: [buyerOf(order) ? [...people, relationRow(order)] : people, ...others] },
    more_operations: [
      { title: '打印分单汇总小票', event: 'operation?code=print_order_sub_merge' },
      { title: '打印分单拆分小票', event: 'operation?code=print_order_sub_split' },
      ...(order.exchanges ? [{ title: '换货记录', event: 'operation?code=exchange_record' }] : []),
    ],
  };
}

export default serverApis({
  'korvex.retail.minipos.order.query.detail/1.0.0': ({ order_no }) => inOneColumn(orderByNo(order_no)),
  'korvex.retailapp.sale.order.query.detail/1.0.0': ({ order_no }) => saleOrderTemplate(orderByNo(order_no)),
  'korvex.retail.trade.seller.order/1.0.0/star': ({ order_no, star }) => {
    setStars(order_no, star);
    return true;
  },
});
