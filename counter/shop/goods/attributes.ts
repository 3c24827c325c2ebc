/*
 * Keeps the attributes that goods are ordered with, such as sweetness or toppings, and lets single
 * values be turned on and off. The first values come from a constant, the records hold them from
 * then on, and the query reads each attribute from there. A change writes to the value inside its
 * attribute, so the next query shows it.
 */
import { currentStore } from '../organisation/stores';
import { type Params, records, refuse, serverApis } from '../shop';

interface AttributeValue {
  id: number;
  name: string;
  /** In fen. */
  price: number;
  isOn: boolean;
}

/** What goods are ordered with. */
interface Attribute {
  id: number;
  name: string;
  isMultiple: boolean;
  values: AttributeValue[];
}

/** One name can stand for several values, as for a small and a large portion. */
const FIRST: Record<string, readonly (readonly [name: string, price: number])[]> = {
  加料: [
    ['珍珠', 200],
    ['椰果', 150],
    ['珍珠', 300],
    ['布丁', 300],
    ['红豆', 200],
  ],
  甜度: [
    ['全糖', 0],
    ['七分糖', 0],
    ['五分糖', 0],
    ['三分糖', 0],
    ['无糖', 0],
  ],
  温度: [
    ['热', 0],
    ['常温', 0],
    ['少冰', 0],
    ['去冰', 0],
  ],
  包装: [
    ['自带杯', -100],
    ['礼品袋', 500],
  ],
};

/**
 * The id of a value holds its attribute and place: the second topping is 3001 * 100 + 2 = 300102.
 * Two toppings of the same name thus stay apart, as 300101 and 300103.
 */
const attributes = records<Attribute>('goods_attributes', () =>
  Object.entries(FIRST).map(([name, values], index) => ({
    id: 3001 + index,
    name,
    isMultiple: name === '加料',
    values: values.map(([value, price], place) => ({
      id: (3001 + index) * 100 + place + 1,
      name: value,
      price,
      isOn: value !== '去冰',
    })),
  })),
);

const attributeJson = ({ id, name, isMultiple, values }: Attribute) => ({
  id,
  prop_name: name,
  lpn_id: currentStore().id,
  target_lpn_id: currentStore().id,
  is_multiple: isMultiple,
  text_models: values.map((value, order_no) => ({
    id: value.id,
    order_no,
    text_name: value.name,
    text_status: value.isOn ? 1 : 0,
    price: value.price,
  })),
});

export default serverApis({
  'korvex.item.shop.props.query/1.0.0': () => attributes.rows.map(attributeJson),

  'korvex.item.prop.update.status/1.0.0': ({ prop_text_id_list }) => {
    for (const { prop_id, prop_text_id, status } of prop_text_id_list as Params[]) {
      // Values are looked up inside their attribute, so an id under the wrong attribute isn't
      // found.
      const value = attributes.get(prop_id).values.find(({ id }) => id === prop_text_id);
      (value ?? refuse(404, '属性值不存在')).isOn = status === 1;
    }
    return true;
  },
});
