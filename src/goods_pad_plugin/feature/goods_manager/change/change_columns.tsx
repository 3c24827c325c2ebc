/*
 * Builds the three columns of the grid in which SKUs get new prices or stock; the kind decides the
 * last one's heading, limits and conversions. A typed text is read into the server's unit,
 * checked, and then written into the row, which marks the line for saving. Nothing is sent from
 * here.
 */
import { useRef } from 'preact/compat';
import type { GoodsColumn, GoodsRow } from '@/common_plugin/widget/goods_grid';
import { GoodsPicture } from '@/common_plugin/widget/goods_picture/goods_picture';
import { NumberKeyboardTextField } from '@/common_plugin/widget/number_keyboard_text_field/number_keyboard_text_field';
import type { GoodsSkuModel } from '@/goods_common_plugin/feature/goods_manager/model/goods_sku_model';
import { KQToast } from '@/qelkitplugins_ui';
import { keepOpen } from '@/toolkit/page_container';
import style from './change_columns.module.css';
import type { ChangeKind } from './change_kind';
import type { SkuLine } from './change_state';

export const changeColumns = (kind: ChangeKind): GoodsColumn<SkuLine>[] => [
  { title: '商品', width: 260, cell: ({ sku }) => <Sku sku={sku} /> },
  { title: '规格', width: 100, cell: ({ sku }) => sku.specifications || '-' },
  { title: kind.column, width: 152, cell: (line, row) => <Value kind={kind} line={line} row={row} /> },
];

const Sku = ({ sku }: { sku: GoodsSkuModel }) => (
  <div className={style.sku}>
    <GoodsPicture url={sku.picture} size={60} />
    <div>
      <p>{sku.name}</p>
      <p>{sku.barcode}</p>
    </div>
  </div>
);

interface ValueProps {
  kind: ChangeKind;
  line: SkuLine;
  row: GoodsRow<SkuLine>;
}

function Value({ kind, line, row }: ValueProps) {
  const cell = useRef<HTMLDivElement>(null);
  const change = (typed: string | null) => {
    // Null means that there is no typed text to take over, so the line stays unmarked.
    if (typed === null) return;
    const value = kind.read(typed);
    const problem = kind.problemOf(value);
    // A value with a problem never reaches the row: the old one stays, and the message appears at
    // the cell.
    if (problem) return KQToast.showError(cell.current, problem);
    keepOpen(cell.current);
    // The edit starts from the line as it is now, not from the one this cell was rendered with.
    row.change((now) => {
      const sku = kind.write(now.sku, value);
      // The mark depends on whether `write` gives back the same object. A price of 1999 typed
      // again as 19.99 leaves the line unmarked, while stock is copied even when equal and so is
      // marked. Once set, the mark stays.
      return { ...now, sku, isChanged: now.isChanged || sku !== now.sku };
    });
  };
  return (
    <div ref={cell} className={style.value}>
      <NumberKeyboardTextField
        label={kind.column}
        value={kind.textOf(line.sku)}
        maxValue={kind.maxValue}
        precision={kind.precision}
        onDismiss={change}
      />
    </div>
  );
}
