/*
 * Puts a price stepper before its unit; a `label` from the caller replaces "价格", as the props are
 * spread after it.
 */
import type { ComponentProps } from 'preact/compat';
import style from './cells.module.css';
import { ItemActionStepperCell } from './item_action_stepper_cell';

interface Props extends ComponentProps<typeof ItemActionStepperCell> {
  /**
   * With null only "元/" is shown.
   */
  unitName: string | null;
}

/** A price for one of the goods' units. */
export const ItemActionTransPriceCell = ({ unitName, ...stepper }: Props) => (
  <div className={style.withSuffix}>
    <div>
      <ItemActionStepperCell label="价格" {...stepper} />
    </div>
    <span>元/{unitName}</span>
  </div>
);
