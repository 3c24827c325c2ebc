import { KQCupertinoPageScaffold, KQEmptyView, KQNavigationBar } from '@/qelkitplugins_ui';
import { parseInteger } from '@/toolkit/model';
import { PageView, type ViewProps } from '@/toolkit/page_store';
import { PlaceHolderStaff } from '../../../common/widget/place_holder_staff';
import { StaffPage } from '../staff/staff_page';
import type { HandoverRecordState } from './handover_record_state';
import style from './handover_record_view.module.css';
import { RecordList } from './record_list';

export const HandoverRecordView = ({ state, dispatch }: ViewProps<HandoverRecordState>) => (
  <div className={style.page}>
    <div className={style.list}>
      <RecordList state={state} dispatch={dispatch} />
    </div>
    <div className={style.detail}>
      <KQCupertinoPageScaffold
        backgroundColor="var(--kq-fill)"
        navigationBar={<KQNavigationBar title="交班详情" leadingItems={[]} />}
      >
        <Detail state={state} />
      </KQCupertinoPageScaffold>
    </div>
  </div>
);

const columnItems = 3;

/** Each selection gets a page of its own, so that a late answer for another shift finds nobody. */
function Detail({ state }: { state: HandoverRecordState }) {
  const { records, selected, selections, error } = state;
  const shiftWorkId = parseInteger(selected?.shiftWorkDetailId ?? null);
  // Without an id the page would show the shift in progress.
  if (shiftWorkId) {
    const args = { shiftWorkId, isStaffMainView: false, columnItems };
    return <PageView key={selections} page={StaffPage} args={args} />;
  }
  if (records || error !== null) return <KQEmptyView />;
  return (
    <div className={style.loading}>
      <PlaceHolderStaff columnItems={columnItems} />
    </div>
  );
}
