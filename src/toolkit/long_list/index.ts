export { ListPosition } from './list_position';
export type { ListKey, ListRows } from './list_window';
export { LongList } from './long_list';
export { rowsOf } from './rows_of';
