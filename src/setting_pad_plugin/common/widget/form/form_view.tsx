/*
 * Lays out a flat list of cells as cards: the list is cut into groups at the hints, and each group
 * becomes a section with its heading and rows. Titles serve as keys, so a row whose title changes
 * is mounted anew and its text field starts again from the cell's value.
 */
import type { ReactNode } from 'preact/compat';
import style from './form.module.css';
import type { FormArrowCellModel, FormCellModel } from './form_model';
import { FormRow } from './form_row';

interface Props<Change, Context> {
  cells: readonly FormCellModel<Change, Context>[];
  onChanged: (change: Change) => unknown;
  onChoose: (cell: FormArrowCellModel<Change, Context>) => unknown;
  children?: ReactNode;
}

/** The rows of a form, in a card for each group that a hint begins. */
export const FormView = <Change, Context>({ cells, children, ...does }: Props<Change, Context>) => (
  <div className={style.form}>
    {groupsOf(cells).map(([hint, rows]) => (
      <section key={rows[0]?.title ?? hint}>
        <h2 className={style.hint}>{hint}</h2>
        <div className={style.card}>
          {rows.map((cell) => (
            <FormRow key={cell.title} cell={cell} {...does} />
          ))}
        </div>
      </section>
    ))}
    {children}
  </div>
);

function groupsOf<Change, Context>(cells: readonly FormCellModel<Change, Context>[]) {
  const groups: [hint: string, rows: Exclude<FormCellModel<Change, Context>, { cellType: 'Hint' }>[]][] = [];
  // Hidden cells go first, so a hidden hint begins no group and its visible rows join the group
  // before it.
  for (const cell of cells.filter(({ isHidden }) => !isHidden)) {
    // Rows that come before any hint get a group with an empty heading.
    if (cell.cellType === 'Hint' || groups.length === 0)
      groups.push([cell.cellType === 'Hint' ? cell.title : '', []]);
    if (cell.cellType !== 'Hint') groups[groups.length - 1]?.[1].push(cell);
  }
  // A hint whose rows are all hidden would leave an empty card.
  return groups.filter(([, rows]) => rows.length > 0);
}
