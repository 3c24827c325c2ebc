import { useLayoutEffect } from 'preact/compat';
import { CupertinoTextField } from '@/qelkitplugins_ui';
import { type TextInputFormatter, useText } from '@/toolkit/text';
import type { GoodsUnit } from '../../../feature/multi_unit/model/goods_unit';
import type { UnitField } from './unit_field';
import style from './unit_input.module.css';

interface Props {
  unit: GoodsUnit;
  field: UnitField;
  /** Whether the keypad begins with it. */
  isFirst: boolean;
  onFocus: () => void;
}

/** Leaves the writing to the keypad: a scan gun that types would write its code into the quantity. */
const keypadOnly: TextInputFormatter = { formatEditUpdate: (before) => before };

export function UnitInput({ unit, field, isFirst, onFocus }: Props) {
  const { controller, focusNode } = field;
  const isFilled = useText(controller) !== '';
  useLayoutEffect(() => {
    if (isFirst) focusNode.requestFocus();
  }, [isFirst, focusNode]);
  return (
    <div className={style.unit} data-filled={isFilled || undefined} onFocusCapture={onFocus}>
      <span>{unit.name}</span>
      <CupertinoTextField
        controller={controller}
        focusNode={focusNode}
        className={style.field}
        aria-label={unit.name ?? ''}
        textAlignVertical="center"
        keyboardType="none"
        inputFormatters={[keypadOnly]}
        // The Enter behind a scan.
        onSubmitted={() => focusNode.requestFocus()}
      />
    </div>
  );
}
