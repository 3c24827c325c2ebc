import type { ReactNode } from 'preact/compat';
import { TipIcon } from '@/common_plugin/widget/tip_icon/tip_icon';
import { KQButton, KQStepperView } from '@/qelkitplugins_ui';
import style from './goods_cells.module.css';

interface TextProps {
  text?: string | null;
  subText?: string | null;
  color?: string;
  /** Explains the text, behind an icon. */
  tip?: string | null;
  /** Below the text, such as a link. */
  children?: ReactNode;
}

/** What a table of goods shows in most of its cells. */
export const TextCell = ({ text, subText, color, tip, children }: TextProps) => (
  <>
    <span className={style.text} style={color ? { color } : undefined}>
      {text}
      {tip && <TipIcon text={tip} width={360} />}
    </span>
    {subText && <span className={style.subText}>{subText}</span>}
    {children}
  </>
);

interface LotCode {
  text?: string | null;
  desc?: string | null;
}

/** One entry for each lot. All cells of a line give theirs in the same order, so that they stand side by side. */
export const lotCodeCell = (lots: readonly LotCode[]): ReactNode[] =>
  // biome-ignore lint/suspicious/noArrayIndexKey: two lots can have the same quantity, and they keep their places.
  lots.map(({ text, desc }, at) => <TextCell key={`${at}`} text={text} subText={desc} />);

interface GoodsProps {
  name: string | null;
  /** Such as specification, number, unit and price; the empty ones are left out. */
  lines: readonly (string | null | undefined | false)[];
  /** What is wrong with it. */
  hint?: string | null;
}

export const GoodsCell = ({ name, lines, hint }: GoodsProps) => (
  <>
    <strong className={style.name}>{name}</strong>
    {lines.map(
      (line) =>
        line && (
          <span key={line} className={style.line}>
            {line}
          </span>
        ),
    )}
    {hint && <span className={style.hint}>{hint}</span>}
  </>
);

type ShownLine = Record<'productName' | 'specifications' | 'skuNo' | 'unit', string | null>;

/** The goods of a line and the unit of their stock, for orders that are only shown. */
export const goodsCell = ({ productName, specifications, skuNo, unit }: ShownLine) => (
  <GoodsCell name={productName} lines={[specifications, skuNo, `库存单位：${unit ?? '-'}`]} />
);

interface ButtonProps {
  title: string;
  enabled: boolean;
  onPressed: () => unknown;
}

/** What can be done with one line; pale, it still acts, and its effect says why not. */
export const ButtonCell = ({ title, enabled, onPressed }: ButtonProps) => (
  <KQButton
    title={title}
    type="text"
    size="small"
    state={enabled ? 'normal' : 'disable'}
    onPressed={onPressed}
  />
);

interface StepperProps {
  value: string;
  /** Where the line keeps it: rows that scroll away leave the document. */
  onChanged: (value: string) => void;
}

/** A quantity that is asked for beside an order, without changing the order. */
export const StepperCell = ({ value, onChanged }: StepperProps) => (
  <KQStepperView
    type="Square"
    value={value}
    minValue="0"
    maxValue="999999.999"
    readOnly
    adjustsFontSizeToFitWidth
    onChanged={onChanged}
  />
);
