import { LoadedView } from '@/common_plugin/load';
import { KQCupertinoPageScaffold, KQIcon, KQIcons, KQNavigationBar, usePress } from '@/qelkitplugins_ui';
import { LongList, rowsOf } from '@/toolkit/long_list';
import type { Dispatch } from '@/toolkit/page_store';
import {
  HandoverRecordDisplayAction,
  type HandoverRecordState,
  records,
  selected,
} from './handover_record_state';
import style from './record_list.module.css';
import { RecordRow } from './record_row';
import { titleOf } from './time_range_filter';

interface Props {
  state: HandoverRecordState;
  dispatch: Dispatch;
}

export const RecordList = ({ state, dispatch }: Props) => (
  <KQCupertinoPageScaffold
    navigationBar={
      <KQNavigationBar
        title="我的交班记录"
        trailingWidget={
          <FilterButton
            title={titleOf(state.records.asked)}
            onPressed={(button) => dispatch(HandoverRecordDisplayAction.filterTimeRange(button))}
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

const FilterButton = ({ title, onPressed }: { title: string; onPressed: (button: Element) => void }) => (
  <button
    type="button"
    className={style.filter}
    aria-haspopup="dialog"
    {...usePress((event) => onPressed(event.currentTarget))}
  >
    {title}
    <KQIcon icon={KQIcons.down} size={14} />
  </button>
);
