import { CellNotes } from './cell_notes';
import style from './cells.module.css';

interface Props {
  title: string | null;
  /** Further lines; empty ones take no room. */
  texts?: readonly (string | null | undefined)[];
  /** What is wrong with the line in a column that may be out of sight. */
  errorText?: string | null;
}

/** What the goods of a line is: its name, and what tells it from others. */
export const GoodsBasicItem = ({ title, texts = [], errorText }: Props) => (
  <div className={style.goods}>
    <b>{title}</b>
    {texts.map((text) => text && <span key={text}>{text}</span>)}
    <CellNotes errorText={errorText} />
  </div>
);

interface LineProps extends Omit<Props, 'title'> {
  line: Record<'productName' | 'name' | 'specifications' | 'skuNo' | 'unit', string | null>;
}

/** The same of a line that is being edited, with the unit of its stock and what else there is to say. */
export const GoodsOfLine = ({ line, texts = [], errorText }: LineProps) => (
  <GoodsBasicItem
    title={line.productName ?? line.name}
    texts={[line.specifications, line.skuNo, `库存单位：${line.unit ?? '-'}`, ...texts]}
    errorText={errorText}
  />
);
