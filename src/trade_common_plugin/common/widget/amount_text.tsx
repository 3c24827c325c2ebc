import { Fragment } from 'preact/compat';
import style from './amount_text.module.css';

interface Props {
  /** Such as "-￥12.50"; whatever stands before or after an amount stays there. */
  text: string;
  isHighlighted?: boolean;
  isBig?: boolean;
  /** The decimals are as large as the yuan, highlighted or not. */
  isWhole?: boolean;
}

/** An amount whose yuan are larger than the rest, where it is highlighted. */
export const AmountText = ({ text, isHighlighted, isBig, isWhole }: Props) => (
  <span className={style.amount} data-highlighted={isHighlighted || undefined} data-big={isBig || undefined}>
    {text.split('￥').map((piece, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: pieces of one text
      <Fragment key={index}>
        {index > 0 && '￥'}
        <Piece text={piece} hasSmallDecimals={!!isHighlighted && !isWhole} />
      </Fragment>
    ))}
  </span>
);

function Piece({ text, hasSmallDecimals }: { text: string; hasSmallDecimals: boolean }) {
  const [yuan, decimals, ...others] = text.split('.');
  if (!hasSmallDecimals || decimals === undefined || others.length > 0) return <b>{text}</b>;
  return (
    <>
      <b>{yuan}</b>.{decimals}
    </>
  );
}
