/*
 * Draws the picker: the search field, the two filters and the grid of goods. What is marked in the
 * filters is read from what the list was last asked for, so the filters and the goods have one
 * source. Typing, submitting, cancelling and filtering only dispatch actions, whose effects load
 * another list. The page's wishes are read from state.props.current on each draw, since they can
 * change while the picker stands.
 */
import { LoadedView } from '@/common_plugin/load';
import { TileGrid } from '@/common_plugin/widget/tile_grid/tile_grid';
import { KQEmptyView, KQSearchBar } from '@/qelkitplugins_ui';
import type { ViewProps } from '@/toolkit/page_store';
import { GoodsCategoryFilter } from './goods_category_filter';
import { GoodsFilterWidget } from './goods_filter_widget';
import style from './goods_select.module.css';
import { GoodsSelectItem } from './goods_select_item';
import { GoodsSelectAction, type GoodsSelectState, goods } from './goods_select_state';

export function GoodsGridSelectPage({ state, dispatch }: ViewProps<GoodsSelectState>) {
  const { categories } = state;
  const { searchHintText = '输入商品名称或条码', hideFilters, search } = state.props.current;
  const { keyword, category, availableStatus } = state.goods.asked;
  // A keyword that was asked for counts as a search even if nobody typed, as when a scanned code
  // is submitted. The categories are then hidden, because a request with a keyword leaves the
  // category out.
  const isSearchMode = state.isSearchMode || !!keyword;
  return (
    <div className={style.page}>
      <div className={style.top}>
        <div className={style.search}>
          <KQSearchBar
            placeHolder={searchHintText}
            textEditingController={state.search}
            focusNode={search?.focusNode}
            showCancelBtnChange={isSearchMode}
            inputingCallback={(text) => {
              // Dispatched for the first text only. Emptying the field does not end the search
              // mode: cancelling does, through the load without a keyword that follows it.
              if (text && !state.isSearchMode) dispatch(GoodsSelectAction.update({ isSearchMode: true }));
            }}
            inputSubmitted={(text) => dispatch(GoodsSelectAction.onSearchSubmit(text))}
            clickCancel={() => dispatch(GoodsSelectAction.cancelSearch())}
          />
        </div>
        {!hideFilters && (
          <GoodsFilterWidget
            selected={availableStatus}
            onSelect={(status) => dispatch(GoodsSelectAction.filter({ availableStatus: status }))}
          />
        )}
      </div>
      {!isSearchMode && !hideFilters && (
        <GoodsCategoryFilter
          categories={categories}
          selected={category}
          onSelect={(chosen) => dispatch(GoodsSelectAction.filter({ category: chosen }))}
        />
      )}
      <div className={style.goods}>
        <LoadedView
          of={state.goods}
          dispatch={dispatch}
          empty={
            isSearchMode ? (
              <KQEmptyView assetType="search" title="未找到对应的商品" />
            ) : (
              <KQEmptyView assetType="data" title="暂无商品，请在商品库管理商品" />
            )
          }
        >
          {(found) => (
            <TileGrid items={found} keyOf={goods.keyOf} gap={4} rowHeight={112}>
              {(spu) => <GoodsSelectItem key={goods.keyOf(spu)} spu={spu} props={state.props} />}
            </TileGrid>
          )}
        </LoadedView>
      </div>
    </div>
  );
}
