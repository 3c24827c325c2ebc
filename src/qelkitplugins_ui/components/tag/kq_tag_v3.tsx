/*
 * Puts the text in a span whose `data-border` attribute names the border for the style sheet.
 */
import style from './tag_v3.module.css';

export type KQTagV3BorderType = 'primary' | 'minor';

/** An outlined label. */
export const KQTagV3 = ({ text, borderType }: { text: string; borderType: KQTagV3BorderType }) => (
  <span className={style.tag} data-border={borderType}>
    {text}
  </span>
);
