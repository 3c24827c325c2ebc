import { page } from '@/toolkit/page_store';
import { physicalCardEditEffects } from './physical_card_edit_effect';
import { PhysicalCardEditState, physicalCardEditReducers } from './physical_card_edit_state';
import { PhysicalCardEditView } from './physical_card_edit_view';

/** Sells physical prepaid cards into the cart of the till. */
export const PhysicalCardEditPage = page({
  initState: ({ args }) => new PhysicalCardEditState(args),
  view: PhysicalCardEditView,
  reducers: physicalCardEditReducers,
  effects: physicalCardEditEffects,
});
