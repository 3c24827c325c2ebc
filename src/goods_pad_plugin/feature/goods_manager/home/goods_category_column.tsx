import { LoadedView } from '@/common_plugin/load';
import { KQButton, KQRefresh, usePress } from '@/qelkitplugins_ui';
import style from './goods_category_column.module.css';
import { GoodsManagerHomeAction, goods, type HomeProps } from './goods_manager_home_state';

/** The groups of goods. Pulled down, they load anew. */
export function GoodsCategoryColumn({ state, dispatch }: HomeProps) {
  const { asked } = state.goods;
  return (
    <nav className={style.column} aria-label="商品分组">
      <div className={style.groups}>
        <KQRefresh
          shouldHideAllText
          autoRefreshAfterInit={false}
          onRefreshCallback={() => dispatch(GoodsManagerHomeAction.categoryListOnRefresh())}
        >
          <LoadedView of={state.categories} dispatch={dispatch}>
            {(groups) =>
              [null, ...groups].map((group) => (
                <CategoryItem
                  key={String(group?.id)}
                  name={group ? group.name : '全部商品'}
                  isSelected={group?.id === asked.category?.id}
                  onTap={() => dispatch(goods.load({ ...asked, category: group }))}
                />
              ))
            }
          </LoadedView>
        </KQRefresh>
      </div>
      <div className={style.manage}>
        <KQButton
          title="管理分组"
          size="normal"
          type="ghost"
          width={80}
          onPressed={() => dispatch(GoodsManagerHomeAction.jumpToManagerCategory())}
        />
      </div>
    </nav>
  );
}

interface CategoryItemProps {
  name: string | null;
  isSelected: boolean;
  onTap: () => unknown;
}

const CategoryItem = ({ name, isSelected, onTap }: CategoryItemProps) => (
  <button type="button" className={style.item} aria-pressed={isSelected} {...usePress(onTap)}>
    <span>{name}</span>
  </button>
);
