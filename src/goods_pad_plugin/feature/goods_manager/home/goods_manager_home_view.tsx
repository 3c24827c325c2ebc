/*
 * Lays out the whole page: the groups at one side, and beside them the header, the goods grid and
 * the footer. State and dispatch are handed down to the parts, while the ticks reach the grid's
 * cells through a context. Focus in the search field switches the page to search mode, which hides
 * the footer and, until a word has been searched for, shows the search history.
 */
import { useMemo } from 'preact/compat';
import { LoadedView } from '@/common_plugin/load';
import { GoodsGrid } from '@/common_plugin/widget/goods_grid';
import { HistorySearchComponent } from '@/common_plugin/widget/history_search/history_search_component';
import { KQEmptyView } from '@/qelkitplugins_ui';
import { useStore } from '@/toolkit/use_store';
import { GoodsCategoryColumn } from './goods_category_column';
import { goodsColumns, TickedGoods } from './goods_columns';
import { SEARCH_HISTORY } from './goods_manager_home_effect';
import { GoodsManagerHomeAction, goods, type HomeProps } from './goods_manager_home_state';
import style from './goods_manager_home_view.module.css';
import { HomeFooter } from './home_footer';
import { HomeHeader, NewGoodsButton } from './home_header';

export function GoodsManagerHomeView({ state, dispatch }: HomeProps) {
  const { searchFocus, isSelectAll } = state;
  const { asked, ticked } = state.goods;
  // The word that the list was last asked with, not what is being typed, so the history stays open
  // during typing.
  const { searchKey } = asked;
  // The focus node changes outside the page's state, so the view has to subscribe to it to be
  // drawn again.
  const isSearchMode = useStore(searchFocus.subscribe, () => searchFocus.hasFocus);
  // Built again when isSelectAll changes, as the title cell shows it. A tick that leaves it
  // unchanged keeps the same columns, and the cells learn of it through TickedGoods.
  const columns = useMemo(() => goodsColumns(dispatch, isSelectAll), [dispatch, isSelectAll]);
  return (
    <div className={style.page}>
      <GoodsCategoryColumn state={state} dispatch={dispatch} />
      <main className={style.main}>
        <HomeHeader state={state} dispatch={dispatch} isSearchMode={isSearchMode} />
        <div className={style.content}>
          <LoadedView
            of={state.goods}
            dispatch={dispatch}
            empty={searchKey ? <NotFound dispatch={dispatch} /> : <None />}
          >
            {(rows) => (
              <TickedGoods.Provider value={ticked}>
                <GoodsGrid columns={columns} lines={rows} keyOf={goods.keyOf} />
              </TickedGoods.Provider>
            )}
          </LoadedView>
          {isSearchMode && !searchKey && (
            <div className={style.history}>
              <HistorySearchComponent
                historyKey={SEARCH_HISTORY}
                onSearch={(text) => dispatch(GoodsManagerHomeAction.startSearch(text))}
              />
            </div>
          )}
        </div>
        {!isSearchMode && state.goods.items.length > 0 && <HomeFooter state={state} dispatch={dispatch} />}
      </main>
    </div>
  );
}

/**
 * Also shown for a group or status without goods, as long as no word was searched for.
 */
const None = () => <KQEmptyView assetType="goods" title="暂无商品" />;

const NotFound = ({ dispatch }: Pick<HomeProps, 'dispatch'>) => (
  <KQEmptyView assetType="search" title="没有找到相关商品" footer={<NewGoodsButton dispatch={dispatch} />} />
);
