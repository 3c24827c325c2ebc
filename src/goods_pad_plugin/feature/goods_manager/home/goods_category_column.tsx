/*
 * Draws the groups beside the goods list, led by an entry for all goods, and below them a button
 * for managing groups. A tap loads the goods with the chosen group put into the filters asked
 * last. Which entry is marked is read back from those same filters, so the mark follows the list
 * and needs no state of its own.
 */
import { KQButton, KQRefresh, usePress } from '@/qelkitplugins_ui';
import style from './goods_category_column.module.css';
import { categories, GoodsManagerHomeAction, goods, type HomeProps } from './goods_manager_home_state';

/** The groups of goods. Pulled down, they load anew. */
export function GoodsCategoryColumn({ state, dispatch }: HomeProps) {
  // Spread into each tap's load, these filters keep the status and the search word; the group
  // alone is replaced.
  const { asked } = state.goods;
  // An error shows its message and the retry button just while there are no groups at all: once
  // some are loaded, they stay in view instead.
  const { value, error } = state.categories;
  // The null put before the groups stands for all goods. Its id counts as null, as does that of a
  // missing category, so this entry is marked when no group is asked for.
  return (
    <nav className={style.column} aria-label="商品分组">
      <div className={style.groups}>
        <KQRefresh
          shouldHideAllText
          autoRefreshAfterInit={false}
          onRefreshCallback={() => dispatch(GoodsManagerHomeAction.categoryListOnRefresh())}
        >
          {[null, ...(value ?? [])].map((group) => (
            <CategoryItem
              key={String(group?.id)}
              name={group ? group.name : '全部商品'}
              isSelected={(group?.id ?? null) === (asked.category?.id ?? null)}
              onTap={() => dispatch(goods.load({ ...asked, category: group }))}
            />
          ))}
          {!value && error && (
            <div className={style.failed} role="alert">
              <p>{error.message}</p>
              <KQButton
                title="重试"
                size="small"
                type="ghost"
                onPressed={() => dispatch(categories.reload())}
              />
            </div>
          )}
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
