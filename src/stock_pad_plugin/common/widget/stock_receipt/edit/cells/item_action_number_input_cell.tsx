import { NumberKeyboardTextField } from '@/common_plugin/widget/number_keyboard_text_field/number_keyboard_text_field';
import style from './cells.module.css';

interface Props {
  value: string;
  /** Stands behind the field, such as "元". */
  suffix: string;
  /** Called after each key of the keypad. */
  onChanged: (value: string) => void;
}

/** A number that is typed on the keypad, such as a price. */
export const ItemActionNumberInputCell = ({ suffix, ...field }: Props) => (
  <div className={style.withSuffix}>
    <NumberKeyboardTextField maxValue={9999999.9999} precision={4} {...field} />
    <span>{suffix}</span>
  </div>
);
