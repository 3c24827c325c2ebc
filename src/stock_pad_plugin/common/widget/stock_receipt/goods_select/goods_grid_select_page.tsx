import { LoadedView } from '@/common_plugin/load';
import { KQEmptyView, KQSearchBar } from '@/qelkitplugins_ui';
import type { GoodsSpuModel } from '@/stock_common_plugin/feature/select_goods/model/goods_spu_model';
import { LongList, rowsOf } from '@/toolkit/long_list';
import type { ViewProps } from '@/toolkit/page_store';
import { GoodsCategoryFilter } from './goods_category_filter';
import { GoodsFilterWidget } from './goods_filter_widget';
import style from './goods_select.module.css';
import { GoodsSelectItem } from './goods_select_item';
import { GoodsSelectAction, type GoodsSelectState, goods } from './goods_select_state';

export function GoodsGridSelectPage({ state, dispatch }: ViewProps<GoodsSelectState>) {
  const { isSearchMode, categories } = state;
  const { searchHintText = '输入商品名称或条码', hideCategories } = state.props.current;
  const { category, availableStatus } = state.goods.asked;
  return (
    <div className={style.page}>
      <div className={style.top}>
        <div className={style.search}>
          <KQSearchBar
            placeHolder={searchHintText}
            inputingCallback={() =>
              isSearchMode || dispatch(GoodsSelectAction.update({ isSearchMode: true }))
            }
            inputSubmitted={(text) => dispatch(GoodsSelectAction.onSearchSubmit(text))}
            clickCancel={() => dispatch(GoodsSelectAction.cancelSearch())}
          />
        </div>
        <GoodsFilterWidget
          selected={availableStatus}
          onSelect={(status) => dispatch(GoodsSelectAction.filter({ availableStatus: status }))}
        />
      </div>
      {!isSearchMode && !hideCategories && (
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
          {(found) => <GoodsTiles goods={found} props={state.props} />}
        </LoadedView>
      </div>
    </div>
  );
}

const COLUMNS = 3;

const GoodsTiles = ({
  goods: found,
  props,
}: {
  goods: GoodsSpuModel[];
  props: GoodsSelectState['props'];
}) => {
  const lines = Array.from({ length: Math.ceil(found.length / COLUMNS) }, (_, at) =>
    found.slice(at * COLUMNS, (at + 1) * COLUMNS),
  );
  const rows = rowsOf(
    lines,
    ([first]) => goods.keyOf(first as GoodsSpuModel),
    (line) => (
      <div className={style.row}>
        {line.map((spu) => (
          <GoodsSelectItem key={String(goods.keyOf(spu))} spu={spu} props={props} />
        ))}
      </div>
    ),
  );
  return <LongList rows={rows} rowHeight={112} />;
};
