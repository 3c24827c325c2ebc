import { useContext, useSyncExternalStore } from 'react';
import { DefaultTabController, TabController } from './tab_controller';

const none = new TabController(0);

/** The given controller or the one around, and a redraw whenever another tab is selected. */
export function useTabs(given: TabController | undefined) {
  const around = useContext(DefaultTabController);
  const controller = given ?? around ?? none;
  const index = useSyncExternalStore(controller.addListener, () => controller.index);
  return { controller, index };
}
