/*
 * Draws two rows of category buttons and keeps no state of its own: a press calls onSelect, and
 * the mark moves once the caller hands the new choice back as selected. The upper row holds the
 * top categories, the lower one the children of the top category that the selection belongs to.
 * Both rows are led by one entry for all.
 */
import { usePress } from '@/qelkitplugins_ui';
import { GoodsCategory } from '@/stock_common_plugin/feature/goods_category/model/goods_category';
import { GoodsCategoryService } from '@/stock_common_plugin/feature/goods_category/service/goods_category_service';
import style from './goods_category_filter.module.css';

interface Props {
  categories: readonly GoodsCategory[];
  /** Null for all. */
  selected: GoodsCategory | null;
  onSelect: (category: GoodsCategory | null) => unknown;
}

const all = GoodsCategory.allCategoryModel();

/** The top categories, and below them those of the chosen one. */
export function GoodsCategoryFilter({ categories, selected, onSelect }: Props) {
  const { level1, level2 } = GoodsCategoryService.goodsCategoryToQelCategoryList(categories);
  // The selection can be of either level. A child with id 12 and parentId 3 marks category 3 here,
  // as does category 3 itself.
  const primary = level1.find(({ id }) => id === selected?.id || id === selected?.parentId) ?? null;
  // In the lower row the entry for all stands for the top category: it is marked while that one is
  // selected, and its null is turned back into primary.
  return (
    <nav className={style.filter} aria-label="商品分类">
      <Row look="primary" choices={level1} selected={primary} onSelect={onSelect} />
      <Row
        look="secondary"
        choices={primary ? level2.filter(({ parentId }) => parentId === primary.id) : []}
        selected={selected?.id === primary?.id ? null : selected}
        onSelect={(category) => onSelect(category ?? primary)}
      />
    </nav>
  );
}

interface RowProps {
  look: 'primary' | 'secondary';
  choices: readonly GoodsCategory[];
  selected: GoodsCategory | null;
  onSelect: Props['onSelect'];
}

const Row = ({ look, choices, selected, onSelect }: RowProps) => (
  <div className={style[look]}>
    {[all, ...choices.filter(({ isAll }) => !isAll)].map((category) => {
      const chosen = category.isAll ? null : category;
      // With no choice both sides are undefined, which marks the entry for all.
      const isSelected = chosen?.id === selected?.id;
      return (
        <Entry
          key={String(category.id)}
          name={category.name}
          isSelected={isSelected}
          onPressed={() => !isSelected && onSelect(chosen)}
        />
      );
    })}
  </div>
);

interface EntryProps {
  name: string | null;
  isSelected: boolean;
  onPressed: () => unknown;
}

const Entry = ({ name, isSelected, onPressed }: EntryProps) => (
  <button type="button" aria-pressed={isSelected} {...usePress(onPressed)}>
    <span>{name}</span>
  </button>
);
