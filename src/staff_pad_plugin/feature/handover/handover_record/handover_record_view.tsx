import { LoadedView } from '@/common_plugin/load';
import { KQCupertinoPageScaffold, KQEmptyView, KQNavigationBar } from '@/qelkitplugins_ui';
import { parseInteger } from '@/toolkit/model';
import { PageView, type ViewProps } from '@/toolkit/page_store';
import { PlaceHolderStaff } from '../../../common/widget/place_holder_staff';
import { StaffPage } from '../staff/staff_page';
import type { HandoverRecordState } from './handover_record_state';
import style from './handover_record_view.module.css';
import { RecordList } from './record_list';

const columnItems = 3;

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
        <LoadedView
          of={state.selected}
          dispatch={dispatch}
          placeholder={
            <div className={style.loading}>
              <PlaceHolderStaff columnItems={columnItems} />
            </div>
          }
        >
          {({ shiftWorkDetailId }) => {
            const shiftWorkId = parseInteger(shiftWorkDetailId);
            // Without an id the page would show the shift in progress.
            if (!shiftWorkId) return <KQEmptyView assetType="search" title="暂无数据" />;
            const args = { shiftWorkId, isStaffMainView: false, columnItems };
            return <PageView key={state.selected.run} page={StaffPage} args={args} />;
          }}
        </LoadedView>
      </KQCupertinoPageScaffold>
    </div>
  </div>
);
