import { page } from '@/toolkit/page_store';
import { lotCodeEffects } from './lot_code_choose_effect';
import { LotcodeChooseState, lotCodeReducers, lots } from './lot_code_choose_state';
import { LotCodeChooseWidget } from './lot_code_choose_widget';

/** Says from which lots the goods of an order go out. The host gets them. */
export const LotCodeChoosePage = page({
  initState: ({ args }) => new LotcodeChooseState(args),
  view: LotCodeChooseWidget,
  loads: [lots],
  reducers: lotCodeReducers,
  effects: lotCodeEffects,
});
