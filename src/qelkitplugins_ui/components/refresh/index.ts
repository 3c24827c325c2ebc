export { KQRefresh } from './kq_refresh';
export { KQRefreshController } from './kq_refresh_controller';
export type { Indication, RefreshFooter, RefreshHeader } from './refresh_indicator';
export { RefreshView } from './refresh_view';
