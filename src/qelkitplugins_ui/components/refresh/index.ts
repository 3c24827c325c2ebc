export { KQRefresh } from './kq_refresh';
export { KQRefreshController } from './kq_refresh_controller';
export { type Indication, type RefreshFooter, type RefreshHeader, RefreshView } from './refresh_view';
