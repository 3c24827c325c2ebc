export { type Action, type ActionType, type ActionTypes, actionTypes, Lifecycle, payload } from './action';
export {
  type Component,
  type ComponentDefinition,
  type Connector,
  component,
  ItemListState,
  type ItemSource,
  type Opening,
  type Page,
  type PageDefinition,
  page,
  type RowKey,
  type Rows,
  type Slot,
  slot,
  type ViewProps,
} from './component';
export { copyOf, copyWith } from './copy';
export { PageView, pageOf } from './page_view';
export { closeStarted, startPage } from './start_page';
export {
  type Dispatch,
  type EffectContext,
  type EffectTable,
  effectTable,
  type ReducerTable,
  reducerTable,
} from './tables';
