import { usePress } from '@/qelkitplugins_ui';
import style from './combo_sku_select_button.module.css';

interface Props {
  text: string;
  /** A second line. A blank one keeps its room. */
  desc?: string | null;
  /** Stands on the upper edge; nothing without a text. */
  tagText: string;
  isEnable: boolean;
  isSelected: boolean;
  onTap: () => unknown;
}

/** A value to choose. */
export function ComboSkuSelectButton({ text, desc, tagText, isEnable, isSelected, onTap }: Props) {
  const press = usePress(() => isEnable && onTap());
  return (
    <button
      type="button"
      className={style.value}
      aria-pressed={isSelected}
      aria-disabled={!isEnable || undefined}
      {...press}
    >
      <span className={style.text}>{text}</span>
      {desc && <span className={style.desc}>{desc}</span>}
      {tagText && <span className={style.tag}>{tagText}</span>}
    </button>
  );
}
