/*
 * Checks the combo page's choice without drawing it: what is chosen at the start, which values can
 * be tapped, and how surcharges and stock are written. The first cases build the state directly,
 * the next runs the page's store and dispatches to it, and the last calls the formatter alone.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import {
  type ComboChoices,
  descForSkuItem,
  getSelectedSkuStockText,
  isPropEnabled,
  selectedPropNames,
  surcharge,
  textForSkuItem,
} from '@/goods_common_plugin/feature/combo_sku_select/combo_sku_select_convert';
import {
  ComboSkuSelectAction,
  ComboSkuSelectState,
} from '@/goods_common_plugin/feature/combo_sku_select/combo_sku_select_state';
import { startPage } from '@/toolkit/page_store';
import { ComboSkuSelectPage } from './combo_sku_select_page';

/**
 * `s1` and `s2` name the chosen values by their `dictId`; `s3` is 0, as the shirt has only two
 * specifications.
 */
const sku = (skuId: number, s1: number, s2: number, more = {}) => ({ skuId, s1, s2, s3: 0, ...more });
const dimension = (text: string, values: Record<number, string>) => ({
  text,
  subProperties: Object.entries(values).map(([dictId, name]) => ({ dictId: Number(dictId), text: name })),
});
const colours = dimension('颜色', { 1: '白', 2: '黑' });
const sizes = dimension('尺码', { 11: 'M', 12: 'L' });

const shirt = { goodsId: 1, goodsName: 'T恤', goodsPicture: '', propModels: [colours, sizes] };
const open = (args: object) => new ComboSkuSelectState({ ...shirt, ...args });

const chosen = (choices: ComboChoices) => Object.values(choices).map((value) => value?.text);

// A preferred kind is taken even without a stock number, but a stock of 0 rules it out. Then the
// lowest `appendPrice` among those in stock wins, here 100 over 200.
it.each([
  ['the preferred one', [{ defaultChoose: 1 }, { stockNum: 5000 }], ['白', 'M']],
  [
    'the cheapest in stock, as the preferred one is sold out',
    [
      { defaultChoose: 1, stockNum: 0 },
      { stockNum: 5000, appendPrice: 200 },
      { stockNum: 3000, appendPrice: 100 },
    ],
    ['黑', 'M'],
  ],
  ['none, as there is none', [{ stockNum: 0 }, {}], []],
])('begins with %s', (_, more, names) => {
  // The kinds are, by index, 白 in M, 白 in L and 黑 in M.
  const availableSkus = more.map((values, index) =>
    sku(index, index < 2 ? 1 : 2, index === 1 ? 12 : 11, values),
  );
  expect(chosen(open({ availableSkus }).selectedPropItemMap)).toEqual(names);
  // A choice that is handed in is kept even when it is empty, so the default doesn't replace it.
  expect(open({ availableSkus, selectedPropItemMap: {} }).selectedPropItemMap).toEqual({});
});

it('offers only values that there is a kind for, and says what the last one adds', () => {
  // There is no 黑 in L, which is what disables L once 黑 is chosen.
  const availableSkus = [
    sku(1, 1, 11, { stockNum: 12_600 }),
    sku(2, 1, 12, { appendPrice: -250 }),
    sku(3, 2, 11, { appendPrice: 500 }),
  ];
  demoHost();
  const page = startPage(ComboSkuSelectPage, { ...shirt, availableSkus, showStock: true });
  const { state } = page;
  expect(chosen(state.selectedPropItemMap)).toEqual(['白', 'M']);
  expect([isPropEnabled(state, 12, 1), isPropEnabled(state, 2, 0)]).toEqual([true, true]);
  const [m, l] = state.subItem.propModels?.[1]?.subProperties ?? [];
  const black = state.subItem.propModels?.[0]?.subProperties[1];
  if (!m || !l || !black) expect.fail('values are missing');
  expect([textForSkuItem(state, l, 1), textForSkuItem(state, black, 0)]).toEqual([' -¥2.5', '']);
  // The stock counts in thousandths: 12600 is 12.6 and shows as 13.
  expect([getSelectedSkuStockText(state), descForSkuItem(state, m)]).toEqual(['库存：13', null]);

  page.dispatch(ComboSkuSelectAction.selectedPropItem({ index: 0, item: black }));
  const inBlack = page.state;
  expect(isPropEnabled(inBlack, 12, 1)).toBe(false);
  expect([selectedPropNames(inBlack), textForSkuItem(inBlack, m, 1)]).toEqual(['黑,M', ' +¥5.0']);
});

// Amounts are in fen and keep at least one decimal: 500 becomes 5.0, 1234 becomes 12.34. Zero and
// null give no text, and so no tag on the button.
it.each([
  [1234, ' +¥12.34'],
  [500, ' +¥5.0'],
  [-50, ' -¥0.5'],
  [0, ''],
  [null, ''],
])('writes %s fen more as "%s"', (fen, text) => expect(surcharge(fen)).toBe(text));
