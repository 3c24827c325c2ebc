import style from './report_table.module.css';

export interface ReportColumn<Row> {
  title: string;
  width?: number;
  align?: 'right';
  text: (row: Row) => string;
}

interface Props<Row> {
  columns: readonly ReportColumn<Row>[];
  rows: readonly Row[];
  /** Draws the last row like the heading. */
  shadesLast?: boolean;
}

/** A table in a pop-up; its heading stays while the rows scroll. */
export const ReportTable = <Row,>({ columns, rows, shadesLast }: Props<Row>) => (
  <div className={style.area}>
    <table className={style.table} data-shades-last={shadesLast || undefined}>
      <thead>
        <tr>
          {columns.map(({ title, width, align }) => (
            <th key={title} style={{ width, textAlign: align }}>
              {title}
            </th>
          ))}
        </tr>
      </thead>
      <tbody>
        {rows.map((row, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the rows never change while the pop-up is open
          <tr key={index}>
            {columns.map(({ title, align, text }) => (
              <td key={title} style={{ textAlign: align }}>
                {text(row)}
              </td>
            ))}
          </tr>
        ))}
      </tbody>
    </table>
  </div>
);
