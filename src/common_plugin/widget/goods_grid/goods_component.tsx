/*
 * Connects the goods table to a page's state: the table draws the rows, and a cell's edit goes out
 * as an action with the line's id. It is the function that is dispatched, not a finished line, so
 * it can be applied to the line as it is by then.
 */
import { component, type ViewProps } from '@/toolkit/page_store';
import { GoodsGrid } from './goods_grid';
import { GoodsGridRow } from './goods_row';
import { GoodsAction, type GoodsLine, type GoodsState, goodsReducers } from './goods_state';

const GoodsCellComponent = component({
  view: ({ state: line, dispatch }: ViewProps<GoodsLine>) => (
    <GoodsGridRow
      line={line}
      rowKey={line.uniqueId}
      change={(edit) => dispatch(GoodsAction.updateItem({ uniqueId: line.uniqueId, edit }))}
      showError={line.showError}
    />
  ),
});

/**
 * A table whose lines are edited, for a slot of a page, on a `GoodsState`. Only the line that changes is drawn again.
 */
export const GoodsComponent = component({
  view: ({ state, rows, dispatch }: ViewProps<GoodsState<GoodsLine>>) => (
    <GoodsGrid
      columns={state.columns}
      rows={rows}
      selected={state.selected}
      showError={state.showError}
      sideways={state.scrollGroup}
      position={state.position}
      dispatch={dispatch}
    />
  ),
  rows: { goods_cell: GoodsCellComponent },
  reducers: goodsReducers,
  // Compares by identity, so a list changed in place counts as unchanged. `scrollGroup` and
  // `position` are left out: a change in them alone doesn't draw the table.
  shouldUpdate: (before, now) =>
    before.items !== now.items ||
    before.shown !== now.shown ||
    before.columns !== now.columns ||
    before.selected !== now.selected ||
    before.showError !== now.showError,
});
