/*
 * Sets the list of shifts beside the report of the selected one. A tap in the list changes
 * `state.selected`, LoadedView follows that load, and the staff page is then embedded with the id
 * of the record.
 */
import { LoadedView } from '@/common_plugin/load';
import { ListAndDetail } from '@/common_plugin/widget/list_and_detail/list_and_detail';
import { KQCupertinoPageScaffold, KQEmptyView, KQNavigationBar } from '@/qelkitplugins_ui';
import { parseInteger } from '@/toolkit/model';
import { PageView, type ViewProps } from '@/toolkit/page_store';
import { PlaceHolderStaff } from '../../../common/widget/place_holder_staff';
import { StaffPage } from '../staff/staff_page';
import type { HandoverRecordState } from './handover_record_state';
import { RecordList } from './record_list';

/**
 * Shared by the placeholder and the staff page, so that both are told the same number of columns.
 */
const columnItems = 3;

export const HandoverRecordView = ({ state, dispatch }: ViewProps<HandoverRecordState>) => (
  <ListAndDetail list={<RecordList state={state} dispatch={dispatch} />}>
    <KQCupertinoPageScaffold
      backgroundColor="var(--kq-fill)"
      navigationBar={<KQNavigationBar title="交班详情" leadingItems={[]} />}
    >
      <LoadedView
        of={state.selected}
        dispatch={dispatch}
        placeholder={
          <div style={{ padding: 16 }}>
            <PlaceHolderStaff columnItems={columnItems} />
          </div>
        }
      >
        {({ shiftWorkDetailId }) => {
          // An id that is missing and an id of 0 are treated alike below.
          const shiftWorkId = parseInteger(shiftWorkDetailId);
          // Without an id the page would show the shift in progress.
          if (!shiftWorkId) return <KQEmptyView assetType="search" title="暂无数据" />;
          const args = { shiftWorkId, isStaffMainView: false, columnItems };
          // A new run gives a new key, so the page is mounted afresh; with the same key it would
          // be kept, along with the state of the shift shown before.
          return <PageView key={state.selected.run} page={StaffPage} args={args} />;
        }}
      </LoadedView>
    </KQCupertinoPageScaffold>
  </ListAndDetail>
);
