import { LoadFailed } from '@/common_plugin/widget/load_failed/load_failed';
import {
  KQCupertinoPageScaffold,
  KQEmptyView,
  KQIcon,
  KQIcons,
  KQNavigationBar,
  KQRefresh,
  usePress,
} from '@/qelkitplugins_ui';
import { LongList, rowsOf } from '@/toolkit/long_list';
import type { Dispatch } from '@/toolkit/page_store';
import { HandoverRecordDisplayAction } from './handover_record_action';
import { type HandoverRecordState, keyOf } from './handover_record_state';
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
            title={titleOf(state.filter)}
            onPressed={(button) => dispatch(HandoverRecordDisplayAction.filterTimeRange(button))}
          />
        }
      />
    }
  >
    <KQRefresh
      onRefreshCallback={() => dispatch(HandoverRecordDisplayAction.refresh())}
      onLoadCallback={() => dispatch(HandoverRecordDisplayAction.loadMore())}
    >
      <Records state={state} dispatch={dispatch} />
    </KQRefresh>
  </KQCupertinoPageScaffold>
);

function Records({ state, dispatch }: Props) {
  const { records, selected, error } = state;
  if (records?.length)
    return (
      <LongList
        rowHeight={77}
        rows={rowsOf(records, keyOf, (record) => (
          <RecordRow
            record={record}
            isSelected={record === selected}
            onSelect={() => dispatch(HandoverRecordDisplayAction.select(record))}
          />
        ))}
      />
    );
  const retry = () => dispatch(HandoverRecordDisplayAction.refresh());
  return (
    <div className={style.empty}>
      {records && <KQEmptyView assetType="search" title="暂无数据" />}
      {!records && error !== null && <LoadFailed message={error} onRetry={retry} />}
    </div>
  );
}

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
