import { currentStore } from '../organisation/stores';
import { type Params, records, refuse, serverApis } from '../shop';
import { wordId } from '../stock/specs';

/** What the kinds of a new goods are told apart by. */
const DEFAULT = '规格';

/** Its values. Everything else names them by the id of their word. */
const values = records<{ id: number; word: string }>('default_spec_values', () =>
  ['标准', '大份', '小份'].map((word, index) => ({ id: 9001 + index, word })),
);

function addValue({ prop_value, dict_id }: Params) {
  if (dict_id !== wordId(DEFAULT)) refuse(404, '规格不存在');
  if (!values.rows.some(({ word }) => word === prop_value)) values.add({ word: prop_value });
  return { dict_id: wordId(prop_value), prop_value };
}

export default serverApis({
  'korvex.retail.product.biz.prop.default.get/1.0.0': () => ({
    dict_id: wordId(DEFAULT),
    prop_name: DEFAULT,
    sku_properties: values.rows.map(({ id, word }) => ({
      id,
      dict_id: wordId(word),
      prop_value: word,
      lpn_id: currentStore().id,
    })),
  }),

  'korvex.retail.product.biz.prop.value.batch.add/1.0.0': ({ item_properties }) =>
    item_properties.map(addValue),
});
