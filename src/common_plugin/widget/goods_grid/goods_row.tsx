import { createContext, isValidElement, memo, type ReactNode, useContext, useMemo } from 'preact/compat';
import type { ListKey } from '@/toolkit/long_list';
import type { GoodsColumn, GoodsRow } from './goods_column';
import style from './goods_grid.module.css';

/** A column as its table sees it: only the column itself knows its lines. */
export type AnyColumn = GoodsColumn<never>;

/** What all lines of a table share. When its columns are another object, all lines are drawn again. */
interface GridLook {
  columns: ColumnGroups;
  selected?: ListKey | null;
  showError?: boolean;
}

export interface ColumnGroups {
  left: AnyColumn[];
  middle: AnyColumn[];
  right: AnyColumn[];
}

export const groupColumns = (columns: readonly AnyColumn[]): ColumnGroups => ({
  left: columns.filter(({ fixed }) => fixed === 'left'),
  middle: columns.filter(({ fixed }) => !fixed),
  right: columns.filter(({ fixed }) => fixed === 'right'),
});

export const GridContext = createContext<GridLook>({ columns: groupColumns([]) });

interface GoodsGridRowProps {
  line: unknown;
  rowKey: ListKey;
  change?: GoodsRow<never>['change'];
  showError?: boolean;
}

/** One line of the table that it stands in. It is drawn again when its line is another object. */
export const GoodsGridRow = memo(({ line, rowKey, change = cannotChange, showError }: GoodsGridRowProps) => {
  const look = useContext(GridContext);
  const isWrong = (showError || look.showError) ?? false;
  // A line that only gets marked keeps its cells.
  // biome-ignore lint/correctness/useExhaustiveDependencies: `change` does the same each time
  const cells = useMemo(
    () => drawCells(look.columns, (column) => column.cell(line as never, { change, showError: isWrong })),
    [look.columns, line, isWrong],
  );
  return (
    <div className={style.line} data-selected={look.selected === rowKey || undefined}>
      {cells}
    </div>
  );
});

const cannotChange = () => {
  throw new Error('This table only shows its lines. Those that are edited stand in a `GoodsState`.');
};

type Content = ReactNode | ReactNode[];

/** All left columns stand in one box that stays in place, all right ones in another. */
export const drawCells = ({ left, middle, right }: ColumnGroups, draw: (column: AnyColumn) => Content) => (
  <>
    {left.length > 0 && (
      <div className={style.left}>{left.map((column) => cell(column.width, draw(column)))}</div>
    )}
    {middle.map((column) => cell(column.width, draw(column), column === middle[middle.length - 1]))}
    {right.length > 0 && (
      <div className={style.right}>{right.map((column) => cell(column.width, draw(column)))}</div>
    )}
  </>
);

function cell(width: number | undefined, content: Content, isLast = false) {
  const look = width === undefined ? undefined : { width };
  const isDivided = Array.isArray(content);
  const name = isDivided ? style.parts : style.cell;
  return (
    <div className={isLast ? `${name} ${style.last}` : name} style={look}>
      {isDivided ? content.map(partOf) : content}
    </div>
  );
}

/** A part that has a key stays itself when one above it is taken out. */
const partOf = (content: ReactNode, index: number) => (
  <div key={(isValidElement(content) && content.key) || index} className={style.part}>
    {content}
  </div>
);
