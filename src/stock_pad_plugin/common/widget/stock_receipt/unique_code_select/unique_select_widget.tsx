/*
 * Draws the search bar and the tiles of serial numbers inside the shared popup. The tiles come
 * from state.codes and their ticks from selectedCodes; a tap sends onItemClick, and the page's
 * reducer toggles the number. Closing and confirming send the same close action, with false or
 * true.
 */
import { LoadedView } from '@/common_plugin/load';
import { TileGrid } from '@/common_plugin/widget/tile_grid/tile_grid';
import { KQEmptyView, KQSearchBar } from '@/qelkitplugins_ui';
import type { ViewProps } from '@/toolkit/page_store';
import { CodePopup } from '../code_select/code_popup';
import style from '../code_select/code_select.module.css';
import { CodeTile } from '../code_select/code_tile';
import { codes, UniqueCodeSelectAction, type UniqueSelectState } from './unique_select_state';

/**
 * The count is that of all ticks, not of the tiles in sight: with three ticked and a search that
 * finds one of them, it still says 3. Rows without a number and those in takenCodes are dropped
 * only here, after loading. Past that filter each tile has a number, so the fallbacks to an empty
 * text merely satisfy the type.
 */
export const UniqueSelectWidget = ({ state, dispatch }: ViewProps<UniqueSelectState>) => (
  <CodePopup
    title="选择唯一码"
    count={state.selectedCodes.size}
    onClose={() => dispatch(UniqueCodeSelectAction.close(false))}
    onConfirm={() => dispatch(UniqueCodeSelectAction.close(true))}
  >
    <div className={style.search}>
      <KQSearchBar
        placeHolder="输入唯一码"
        inputSubmitted={(text) => dispatch(UniqueCodeSelectAction.onSearchSubmit(text))}
        clickCancel={() => dispatch(codes.load(''))}
      />
    </div>
    <LoadedView
      of={state.codes}
      dispatch={dispatch}
      empty={
        <KQEmptyView
          assetType={state.codes.asked ? 'search' : 'data'}
          title={state.codes.asked ? '未找到数据' : '无数据'}
        />
      }
    >
      {(found) => (
        <TileGrid
          items={found.filter(({ serialNo }) => serialNo && !state.takenCodes.has(serialNo))}
          keyOf={({ serialNo }) => serialNo ?? ''}
          gap={12}
          margin={16}
        >
          {({ serialNo }) => (
            <CodeTile
              key={serialNo}
              code={serialNo ?? ''}
              isSelected={state.selectedCodes.has(serialNo ?? '')}
              onPressed={() => dispatch(UniqueCodeSelectAction.onItemClick(serialNo ?? ''))}
            />
          )}
        </TileGrid>
      )}
    </LoadedView>
  </CodePopup>
);
