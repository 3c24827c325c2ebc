import { page } from '@/toolkit/page_store';
import { depositEffects } from './deposit_effect';
import { chosen, DepositState, goods, hasBackCamera } from './deposit_state';
import { DepositView } from './deposit_view';

/** The goods that customers have left in the store, and beside them whose they are. */
export const DepositPage = page({
  initState: () => new DepositState(),
  view: DepositView,
  loads: [goods, chosen, hasBackCamera],
  effects: depositEffects,
});
