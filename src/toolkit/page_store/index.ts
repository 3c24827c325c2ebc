export { type Action, type ActionType, type ActionTypes, actionTypes, Lifecycle, payload } from './action';
export {
  type Component,
  type ComponentDefinition,
  type Connector,
  component,
  type Opening,
  type Page,
  type PageDefinition,
  page,
  type Slot,
  slot,
  type ViewProps,
} from './component';
export { copyOf, copyWith } from './copy';
export { departures } from './lifecycle';
export { pageState } from './page_state';
export { PageView, pageOf } from './page_view';
export { ItemListState, type ItemSource, type RowKey, type Rows } from './rows';
export { closeStarted, startPage } from './start_page';
export {
  type Dispatch,
  type EffectContext,
  type EffectTable,
  effectTable,
  type ReducerTable,
  reducerTable,
} from './tables';
