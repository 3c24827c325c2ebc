/*
 * Asks for the shift records again when the bus says they have changed, or when the user has
 * chosen another time range.
 */
import { QelEventBus } from '@/common_plugin/qel_event_bus';
import { effectTable, Lifecycle } from '@/toolkit/page_store';
import { trackStaffHome } from '../staff/staff_effect';
import { HandoverRecordDisplayAction, type HandoverRecordState, records } from './handover_record_state';

/** The server needs a moment until its list has what has just changed. */
const AFTER_A_CHANGE = 500;

export const handoverRecordEffects = effectTable<HandoverRecordState>()
  .on(Lifecycle.initState, (context) => {
    trackStaffHome();
    const refresh = () => context.dispatch(records.reload());
    // Each event sets its own timer, so two in a row dispatch two reloads.
    QelEventBus.eventBus.on(
      HandoverRecordDisplayAction.refresh,
      () => setTimeout(refresh, AFTER_A_CHANGE),
      context,
    );
  })
  .on(HandoverRecordDisplayAction.filterTimeRange, async ({ dispatch, state }, button) => {
    // The chooser belongs to the filter last asked for; without a result nothing is dispatched and
    // the list stays.
    const filter = await state.records.asked.show(button);
    if (filter) await dispatch(records.load(filter));
  });
