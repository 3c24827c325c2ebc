export { type AppState, appLifecycle } from './app_lifecycle';
export { askerOf, rememberAsker } from './asked_by';
export { FailedPage } from './failed_page';
export { answerHost } from './host_calls';
export type { Anchor, Layer, LayerOptions, LayerView } from './layer';
export { Layers } from './layers';
export { lazyPage } from './lazy_page';
export { appLayers, interceptBack, keepOpen, layerOf, layersOf, openLayer } from './open_layer';
export { doubleTap } from './opening';
export { pageContainer } from './page_container';
export { isPageLoading, whenPageStands } from './page_loading';
export {
  canPop,
  closePage,
  isCovered,
  isOnTop,
  lingerAfterClosing,
  openPage,
  popUpOf,
  useCanPop,
} from './page_navigator';
export type { PageObserver, PageRoute } from './page_observer';
export { Pages } from './pages';
export type { PageArguments, PageBuilder, RouteTable } from './route';
export { tellStatusBar } from './status_bar';
