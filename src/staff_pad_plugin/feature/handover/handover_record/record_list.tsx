/*
 * Shows the shift records of the clerk under a bar with the time filter. Rows, title and highlight
 * are all drawn from the state, and taps only dispatch: the filter button to the page's effects, a
 * row to the load of `selected`.
 */
import { LoadedView } from '@/common_plugin/load';
import { TimeRangeTextWidget } from '@/common_plugin/widget/time_range_filter/time_range_text_widget';
import { KQCupertinoPageScaffold, KQNavigationBar } from '@/qelkitplugins_ui';
import { LongList, rowsOf } from '@/toolkit/long_list';
import type { Dispatch } from '@/toolkit/page_store';
import {
  HandoverRecordDisplayAction,
  type HandoverRecordState,
  records,
  selected,
  titleOf,
} from './handover_record_state';
import { RecordRow } from './record_row';

interface Props {
  state: HandoverRecordState;
  dispatch: Dispatch;
}

/**
 * The highlight compares with the record that was asked for, not with the loaded one, so it need
 * not wait for the detail. Rows go by the same `keyOf` that the paged list uses.
 */
export const RecordList = ({ state, dispatch }: Props) => (
  <KQCupertinoPageScaffold
    navigationBar={
      <KQNavigationBar
        title="我的交班记录"
        trailingWidget={
          <TimeRangeTextWidget
            text={titleOf(state.records.asked)}
            onTap={(button) => dispatch(HandoverRecordDisplayAction.filterTimeRange(button))}
          />
        }
      />
    }
  >
    <LoadedView of={state.records} dispatch={dispatch}>
      {(rows) => (
        <LongList
          rowHeight={77}
          rows={rowsOf(rows, records.keyOf, (record) => (
            <RecordRow
              record={record}
              isSelected={records.isSame(record, state.selected.asked)}
              onSelect={() => dispatch(selected.load(record))}
            />
          ))}
        />
      )}
    </LoadedView>
  </KQCupertinoPageScaffold>
);
