import { useMemo } from 'preact/compat';
import { PageView, page } from '@/toolkit/page_store';
import { useLatest } from '@/toolkit/use_latest';
import { GoodsGridSelectPage } from './goods_grid_select_page';
import { goodsSelectEffects } from './goods_select_effect';
import { SelectedGoods } from './goods_select_item';
import { type GoodsSelectProps, GoodsSelectState, goods, goodsSelectReducers } from './goods_select_state';

const GoodsSelectPage = page({
  initState: ({ args }) => new GoodsSelectState(args.props as GoodsSelectState['props']),
  view: GoodsGridSelectPage,
  loads: [goods],
  reducers: goodsSelectReducers,
  effects: goodsSelectEffects,
});

/**
 * The goods to choose from, beside an order:
 *
 *     <StockReceiptGoodsSelect
 *       abilityCode={StockAbilityCode.stockOut}
 *       goodsList={state.goodsList}
 *       onSpuSelect={(spu, tile) => dispatch(OrderAction.onSpuSelect({ spu, tile }))}
 *     />
 */
export function StockReceiptGoodsSelect(props: GoodsSelectProps) {
  const latest = useLatest(props);
  const { goodsList, badgeOf } = props;
  // A badge can change while the list stays the same one: then it is another function.
  // biome-ignore lint/correctness/useExhaustiveDependencies: another set draws the tiles again
  const selected = useMemo(() => new Set(goodsList.map(({ spuId }) => spuId)), [goodsList, badgeOf]);
  return (
    <SelectedGoods.Provider value={selected}>
      <PageView page={GoodsSelectPage} args={{ props: latest }} />
    </SelectedGoods.Provider>
  );
}
