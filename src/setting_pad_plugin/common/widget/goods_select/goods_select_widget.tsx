/*
 * Draws the dialog in which goods are ticked: a search bar, a grid of goods and a line with the
 * count, inside a frame that can close or finish. What the user does goes out as an action, and
 * the ticks are read back from `state.selectedIds`, so the view keeps no state of its own.
 */
import { LoadedView } from '@/common_plugin/load';
import { GoodsPicture } from '@/common_plugin/widget/goods_picture/goods_picture';
import { TileGrid } from '@/common_plugin/widget/tile_grid/tile_grid';
import { CheckMark, KQEmptyView, KQSearchBar, usePress } from '@/qelkitplugins_ui';
import type { ViewProps } from '@/toolkit/page_store';
import { saleChannels } from '../../definition/sale_channel_enum';
import type { GoodsVOState } from '../../model/channel_goods_models';
import { ChoiceFrame } from '../choice_dialog/choice_frame';
import { GoodsSelectAction, type GoodsSelectState, goods } from './goods_select_state';
import style from './goods_select_widget.module.css';

/**
 * A submitted text goes through `onSearchSubmit`, which refuses a blank one. Clearing and
 * cancelling therefore load with a null keyword directly, which is the way back to the unfiltered
 * goods. The count is that of the whole selection: with 3 ticked, of which a search shows 1, it
 * still says 3. The 100 in its text is written out here and has to be kept in step with
 * `MOST_GOODS`.
 */
export const GoodsSelectWidget = ({ state, dispatch }: ViewProps<GoodsSelectState>) => (
  <ChoiceFrame
    title={`选择${saleChannels[state.options.channel].goodsDesc}`}
    onClose={() => dispatch(GoodsSelectAction.close())}
    onFinish={() => dispatch(GoodsSelectAction.finish())}
  >
    <div className={style.content}>
      <KQSearchBar
        placeHolder="输入商品名称或条码"
        inputSubmitted={(text) => dispatch(GoodsSelectAction.onSearchSubmit(text))}
        clickClearCallback={() => dispatch(goods.load(null))}
        clickCancel={() => dispatch(goods.load(null))}
      />
      <div className={style.goods}>
        <LoadedView
          of={state.goods}
          dispatch={dispatch}
          empty={<KQEmptyView assetType="search" title="数据为空" />}
        >
          {(found) => (
            <TileGrid items={found} keyOf={({ id }) => id} gap={6} margin={8} rowHeight={122}>
              {(item) => (
                <GoodsTile
                  key={item.id}
                  goods={item}
                  isSelected={state.selectedIds.has(item.id)}
                  onPressed={() => dispatch(GoodsSelectAction.onItemClick(item.id))}
                />
              )}
            </TileGrid>
          )}
        </LoadedView>
      </div>
      <p className={style.count}>{`已选商品(${state.selectedIds.size}) ，最多选择100个商品`}</p>
    </div>
  </ChoiceFrame>
);

interface TileProps {
  goods: GoodsVOState;
  isSelected: boolean;
  onPressed: () => unknown;
}

/**
 * The whole tile is one button; the check mark only shows the state, which `aria-pressed` tells to
 * a screen reader.
 */
const GoodsTile = ({ goods: { title, picUrl }, isSelected, onPressed }: TileProps) => (
  <button type="button" className={style.tile} aria-pressed={isSelected} {...usePress(onPressed)}>
    <b>{title}</b>
    <GoodsPicture url={picUrl} size={60} />
    <CheckMark value={isSelected} />
  </button>
);
