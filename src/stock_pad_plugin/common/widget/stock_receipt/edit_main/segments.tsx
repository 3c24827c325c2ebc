import { SegmentedControl } from '@/common_plugin/widget/segmented_control/segmented_control';
import type { Dispatch } from '@/toolkit/page_store';
import style from './edit_main.module.css';
import type { OrderSegment } from './order_edit_kind';
import { OrderEditAction } from './order_edit_state';

interface Props {
  segments: readonly OrderSegment[] | null | undefined;
  /** Null for the first one. */
  selected: string | null;
  dispatch: Dispatch;
}

/** The tabs above the lines of an order, where it has any. */
export const Segments = ({ segments, selected, dispatch }: Props) =>
  segments ? (
    <div className={style.segments}>
      <SegmentedControl
        label="商品"
        look="tabs"
        segments={segments.map(({ key, title }) => [key, title])}
        selected={selected ?? segments[0]?.key ?? null}
        onSelect={(key) => dispatch(OrderEditAction.showSegment(key))}
      />
    </div>
  ) : null;
