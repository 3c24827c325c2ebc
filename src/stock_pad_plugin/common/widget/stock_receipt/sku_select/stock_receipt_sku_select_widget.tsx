/*
 * Draws the panel in which amounts are entered for the kinds of one goods: the goods on top, below
 * it the tags and the table of the chosen tag. Everything is read from the page's state, except
 * the table, which comes ready made through the slot named goods and follows selectedTag. Taps
 * change nothing here: they go out as actions, updateSpec for a tag and onGoodsSave for the
 * button.
 */
import { LoadedView } from '@/common_plugin/load';
import { GoodsPicture } from '@/common_plugin/widget/goods_picture/goods_picture';
import { KQButton, KQCupertinoPageScaffold, KQNavigationBar, KQTag, usePress } from '@/qelkitplugins_ui';
import type { GoodsSpuModel } from '@/stock_common_plugin/feature/select_goods/model/goods_spu_model';
import type { ViewProps } from '@/toolkit/page_store';
import style from './sku_select.module.css';
import { SkuSelectAction, type SkuSelectState, type SkuTagItem } from './sku_select_state';

/** The kinds of one goods, with what is entered for each. */
export function StockReceiptSkuSelectWidget(props: ViewProps<SkuSelectState, 'goods'>) {
  const { state, dispatch } = props;
  // The foot waits for state.choice.value, so nothing can be saved before the kinds are there. Its
  // text comes from options.desc, which is handed chosenLines, so the wording belongs to whoever
  // opened the panel.
  return (
    <KQCupertinoPageScaffold
      navigationBar={<KQNavigationBar title="选择规格" heroTag="sku_select" hasClose />}
      foot={
        state.choice.value && (
          <>
            <p style={{ textAlign: 'end' }}>{state.options.desc(state.chosenLines)}</p>
            <KQButton
              title="确定"
              size="large"
              type="fill"
              width={168}
              onPressed={() => dispatch(SkuSelectAction.onGoodsSave())}
            />
          </>
        )
      }
    >
      <div className={style.page}>
        <GoodsItem spu={state.spuModel} />
        <div className={style.area}>
          <LoadedView of={state.choice} dispatch={dispatch}>
            {() => <Kinds {...props} />}
          </LoadedView>
        </div>
      </div>
    </KQCupertinoPageScaffold>
  );
}

/**
 * Stands outside the LoadedView and reads only spuModel, so the goods can be seen before its kinds
 * have come.
 */
const GoodsItem = ({ spu }: { spu: GoodsSpuModel }) => (
  <div className={style.goods}>
    <GoodsPicture url={spu.photoUrl} size={90} />
    <div>
      <b>{spu.name}</b>
      <small>{spu.spuNo}</small>
    </div>
  </div>
);

/** Another tag begins at its top. */
const Kinds = ({ state, dispatch, slots }: ViewProps<SkuSelectState, 'goods'>) => (
  <div className={style.kinds} key={state.selectedTag}>
    {state.tagTitle && (
      <div className={style.tags}>
        <p>{state.tagTitle}</p>
        {state.tags.map((tag, at) => (
          <Tag
            key={String(tag.valueId)}
            tag={tag}
            isSelected={at === state.selectedTag}
            onPressed={() => dispatch(SkuSelectAction.updateSpec(at))}
          />
        ))}
      </div>
    )}
    {slots.goods}
  </div>
);

interface TagProps {
  tag: SkuTagItem;
  isSelected: boolean;
  onPressed: () => unknown;
}

/**
 * aria-pressed tells a screen reader what the look of the KQTag tells the eye, so both have to
 * take the same isSelected.
 */
const Tag = ({ tag, isSelected, onPressed }: TagProps) => (
  <button type="button" aria-pressed={isSelected} {...usePress(onPressed)}>
    <KQTag text={tag.name ?? ''} type="large" selected={isSelected} />
  </button>
);
