import { useContext } from 'preact/compat';
import { useStore } from '@/toolkit/use_store';
import { DefaultTabController, TabController } from './tab_controller';

const none = new TabController(0);

/** The given controller or the one around, and a redraw whenever another tab is selected. */
export function useTabs(given: TabController | undefined) {
  const around = useContext(DefaultTabController);
  const controller = given ?? around ?? none;
  const index = useStore(controller.addListener, () => controller.index);
  return { controller, index };
}
