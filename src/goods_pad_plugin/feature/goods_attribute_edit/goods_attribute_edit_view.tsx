/*
 * Shows the attributes as tiles under a search bar. Submitted text is dispatched as
 * searchProperty, while `searched` is set by onSearchProperty, which cancelling dispatches with
 * null. The list is filtered anew at each rendering from the loaded attributes, so ending a search
 * needs no new load.
 */
import { LoadedView } from '@/common_plugin/load';
import {
  KQCupertinoPageScaffold,
  KQEmptyView,
  KQIcon,
  KQIcons,
  KQNavigationBar,
  KQSearchBar,
} from '@/qelkitplugins_ui';
import type { ViewProps } from '@/toolkit/page_store';
import { BasicTileWidget } from './basic_tile_widget';
import {
  GoodsAttributeEditAction,
  type GoodsAttributeEditState,
  searchProperty,
} from './goods_attribute_edit_state';
import style from './goods_attribute_edit_view.module.css';

const nothing = <KQEmptyView assetType="goods" title="暂无搜索结果" />;

export const ExpansionTileListView = ({ state, dispatch }: ViewProps<GoodsAttributeEditState>) => {
  const { searched } = state;
  return (
    <KQCupertinoPageScaffold navigationBar={<KQNavigationBar title="修改商品属性状态" hasBack />}>
      <div className={style.search}>
        <KQSearchBar
          placeHolder="请输入商品属性值名称"
          searchBarSize="big"
          inputSubmitted={(text) => dispatch(GoodsAttributeEditAction.searchProperty(text))}
          clickCancel={() => dispatch(GoodsAttributeEditAction.onSearchProperty(null))}
        />
        <p className={style.notice}>
          <KQIcon icon={KQIcons.information} size={16} />
          属性的可售状态不会同步到淘宝闪购、美团闪购等外部渠道
        </p>
      </div>
      <LoadedView of={state.properties} dispatch={dispatch} empty={nothing}>
        {(all) => {
          // Null and an empty text differ: null shows all, while searchProperty finds nothing for
          // ''.
          const shown = searched === null ? all : searchProperty(searched, all);
          if (shown.length === 0) return <div className={style.nothing}>{nothing}</div>;
          // With the search in the key, "null 7" becomes "珍珠 7": the tile is mounted anew, and
          // startsOpen counts again. Without a search only the first tile starts open.
          return shown.map((property, index) => (
            <BasicTileWidget
              // A search opens them all, and its end closes them again.
              key={`${searched} ${property.id}`}
              property={property}
              startsOpen={searched !== null || index === 0}
              dispatch={dispatch}
            />
          ));
        }}
      </LoadedView>
    </KQCupertinoPageScaffold>
  );
};
