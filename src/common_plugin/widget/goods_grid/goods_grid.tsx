import { useMemo, useState } from 'preact/compat';
import { KQIcon, KQIcons, usePress } from '@/qelkitplugins_ui';
import { LinkedScrollGroup } from '@/toolkit/linked_scroll';
import { type ListKey, type ListPosition, type ListRows, LongList } from '@/toolkit/long_list';
import type { Dispatch } from '@/toolkit/page_store';
import { TipIcon } from '../tip_icon/tip_icon';
import type { GoodsColumn } from './goods_column';
import style from './goods_grid.module.css';
import {
  type AnyColumn,
  type ColumnGroups,
  drawCells,
  GoodsGridRow,
  GridContext,
  groupColumns,
} from './goods_row';

interface GoodsGridProps<Line> {
  /** When this is another list, all lines are drawn again: keep it while nothing has changed that it depends on. */
  columns: readonly GoodsColumn<Line>[];
  /** Lines that are only shown. */
  lines?: readonly Line[];
  /** What tells a line from the others. Default: its place, for lists that only grow at their end. */
  keyOf?: (line: Line) => ListKey;
  /** Lines that are edited: the `rows` of a page's component, as of `GoodsComponent`. */
  rows?: ListRows;
  /** The line to mark, by its key. */
  selected?: ListKey | null;
  /** Whether all cells say what is wrong. */
  showError?: boolean;
  /** A page keeps it in its state, so that the next order stands where this one has been scrolled to. */
  sideways?: LinkedScrollGroup;
  position?: ListPosition;
  /** For what its headings can do. */
  dispatch?: Dispatch;
}

/** The table of goods, however many lines it has. It scrolls with the area that it stands in. */
export function GoodsGrid<Line>(props: GoodsGridProps<Line>) {
  const { columns, lines = [], keyOf, selected, showError, position, dispatch } = props;
  const [ownGroup] = useState(() => new LinkedScrollGroup());
  const groups = useMemo(() => groupColumns(columns as readonly GoodsColumn<never>[]), [columns]);
  const header = useMemo(() => <Heading columns={groups} dispatch={dispatch} />, [groups, dispatch]);
  const look = useMemo(() => ({ columns: groups, selected, showError }), [groups, selected, showError]);
  return (
    <GridContext.Provider value={look}>
      <LongList
        rows={props.rows ?? linesAsRows(lines, keyOf)}
        header={header}
        sideways={props.sideways ?? ownGroup}
        position={position}
      />
    </GridContext.Provider>
  );
}

function linesAsRows<Line>(lines: readonly Line[], keyOf?: (line: Line) => ListKey): ListRows {
  const keyAt = (index: number) => (keyOf ? keyOf(lines[index] as Line) : index);
  return {
    count: lines.length,
    keyAt,
    draw: (index) => <GoodsGridRow line={lines[index]} rowKey={keyAt(index)} />,
  };
}

const Heading = ({ columns, dispatch }: { columns: ColumnGroups; dispatch: Dispatch | undefined }) => (
  <div className={style.heading}>
    {drawCells(columns, ({ title, tip, titleAction }) => (
      <div className={style.title}>
        {title}
        {tip && <TipIcon text={tip} width={360} />}
        {titleAction && <TitleAction {...titleAction} dispatch={dispatch} />}
      </div>
    ))}
  </div>
);

type TitleActionProps = NonNullable<AnyColumn['titleAction']> & { dispatch: Dispatch | undefined };

const TitleAction = ({ label, action, dispatch }: TitleActionProps) => (
  <button type="button" aria-label={label} className={style.action} {...usePress(() => dispatch?.(action))}>
    <KQIcon icon={KQIcons.filter} size={20} />
  </button>
);
