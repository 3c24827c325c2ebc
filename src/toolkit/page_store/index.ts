export { type Action, type ActionType, actionTypes, Lifecycle, payload } from './action';
export {
  type Component,
  type Connector,
  component,
  type Page,
  page,
  type Slot,
  slot,
  type ViewProps,
} from './component';
export { copyOf, copyWith } from './copy';
export { departures } from './lifecycle';
export { pageState } from './page_state';
export { PageView, pageOf } from './page_view';
export { ItemListState, type RowKey } from './rows';
export { closeStarted, startPage } from './start_page';
export {
  type Dispatch,
  type EffectContext,
  type EffectTable,
  effectTable,
  reducerTable,
} from './tables';
