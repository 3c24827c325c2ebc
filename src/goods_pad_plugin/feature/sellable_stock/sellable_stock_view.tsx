/*
 * Draws the list page of sellable stock: a navigation bar with a type filter and a search box, a
 * bar for bulk operations, and the loaded goods as rows. The view holds no state of its own. It
 * reads the load in state.goods, whose `asked` part tells which keyword and goods type the list
 * was asked for, and what the user does goes out as a SellableStockAction.
 */
import { LoadedView } from '@/common_plugin/load';
import { menuItem } from '@/common_plugin/widget/menu_item';
import {
  type GoodsType,
  goodsTypeLabel,
  goodsTypes,
} from '@/goods_common_plugin/feature/shop_sellable_stock/definition/goods_type';
import { KQCupertinoPageScaffold, KQEmptyView, KQNavigationBar, KQSearchBar } from '@/qelkitplugins_ui';
import { QelItemFilter } from '@/stock_common_plugin/common/widget/qel_item_filter';
import { LongList, rowsOf } from '@/toolkit/long_list';
import { BulkOperationBar } from './bulk_operation_bar';
import { SellableStockRow } from './sellable_stock_row';
import { goods, SellableStockAction, type StockProps } from './sellable_stock_state';
import style from './sellable_stock_view.module.css';

/**
 * The filter has no entry for 'all', because an empty choice (null) stands for it. Search turns
 * the one into the other in both directions.
 */
const typeItems = goodsTypes
  .filter((type) => type !== 'all')
  .map((value) => ({ value, text: goodsTypeLabel(value) }));

export function SellableStockView({ state, dispatch }: StockProps) {
  // A list narrowed by a keyword has no bulk bar. This is the keyword the load was asked with, not
  // the text in the search box, which is in state.search.
  const { keyword } = state.goods.asked;
  return (
    <KQCupertinoPageScaffold
      backgroundColor="var(--kq-fill)"
      navigationBar={
        <KQNavigationBar
          title="店铺可售库存"
          leadingItems={[menuItem]}
          trailingWidget={<Search state={state} dispatch={dispatch} />}
          heroTag="sellableStock"
        />
      }
    >
      <div className={style.page}>
        {!keyword && <BulkOperationBar state={state} dispatch={dispatch} />}
        <div className={style.list}>
          <LoadedView
            of={state.goods}
            dispatch={dispatch}
            empty={<KQEmptyView assetType="goods" title="暂无商品" />}
          >
            {(items) => (
              <LongList
                rows={rowsOf(items, goods.keyOf, (row) => (
                  <SellableStockRow goods={row} state={state} dispatch={dispatch} />
                ))}
              />
            )}
          </LoadedView>
        </div>
      </div>
    </KQCupertinoPageScaffold>
  );
}

function Search({ state, dispatch }: StockProps) {
  const { goodsType } = state.goods.asked;
  // Clearing the filter gives null, which goes out as 'all', so the action carries a goods type in
  // either case.
  const choose = (type: GoodsType | null) => dispatch(SellableStockAction.changeGoodsType(type ?? 'all'));
  return (
    <div className={style.search}>
      <QelItemFilter
        title="商品类型"
        value={goodsType === 'all' ? null : goodsType}
        items={typeItems}
        onChanged={choose}
      />
      <div className={style.box}>
        <KQSearchBar
          placeHolder="商品名称/条码"
          textEditingController={state.search}
          inputSubmitted={(text) => dispatch(SellableStockAction.performSearch(text))}
          clickCancel={() => dispatch(SellableStockAction.performCancelSearch())}
          clickScanCallback={() => dispatch(SellableStockAction.scan())}
        />
      </div>
    </div>
  );
}
