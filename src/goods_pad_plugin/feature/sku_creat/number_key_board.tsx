import { useRef } from 'preact/compat';
import { deleteLastDigit, KeyboardInput, KQToast, showModal } from '@/qelkitplugins_ui';
import type { ProductModel } from './goods_form';
import type { InfoModel } from './info_model';
import style from './number_key_board.module.css';
import { afterKey, finished } from './number_keys';

/** A number of the form, and the row that it stands in. */
export interface NumberRow {
  model: ProductModel;
  info: InfoModel;
  row: Element;
}

interface Props extends Omit<NumberRow, 'row'> {
  onConfirm: () => void;
}

/** Types into a row of the form, which alone keeps the number. */
function NumberKeyBoard({ model, info, onConfirm }: Props) {
  const panel = useRef<HTMLDivElement>(null);
  const enter = (text: string) => {
    if (text === model.value) return;
    model.isTouched = true;
    model.controller.text = text;
  };
  const press = (key: string) => {
    const { value, refusal } = afterKey(model.value, key, info);
    KQToast.show(panel.current, refusal);
    enter(value);
  };
  return (
    <div ref={panel} className={style.panel}>
      <KeyboardInput
        hintText=""
        onlyShowKeyboard
        isSupportDecimalPoint={!!info.maxDecimal}
        keyBackgroundColor="var(--kq-white)"
        scale={1}
        onNumberKeyDown={press}
        onDeleteKeyDown={() => enter(deleteLastDigit(model.value, true))}
        onConfirm={onConfirm}
      />
    </div>
  );
}

/**
 * Opens the keypad at the lower edge, or goes on with it where the clerk comes from another number: with the keypad closed,
 * the next digit would press what lies below. Who only looks at the number leaves it as it is.
 */
export async function showNumberKeyBoard({ row, model, info }: NumberRow, goesOn: boolean) {
  const before = model.value;
  row.setAttribute('data-typing', '');
  const tap = await showModal<MouseEvent>(
    row,
    {
      kind: goesOn ? 'floating' : 'modal',
      alignment: 'bottomCenter',
      from: 'bottom',
      duration: goesOn ? 0 : 200,
      barrierColor: 'transparent',
      onTapBeside: (tap, keypad) => numberAt(tap) !== row && keypad.close(tap),
      label: '数字键盘',
      box: { width: '100%' },
    },
    (keypad) => <NumberKeyBoard model={model} info={info} onConfirm={() => keypad.close()} />,
  );
  row.removeAttribute('data-typing');
  if (model.value !== before) model.controller.text = finished(model.value, info);
  if (tap) numberAt(tap)?.dispatchEvent(new MouseEvent('click', tap));
}

const numberAt = ({ clientX, clientY }: MouseEvent) =>
  document
    .elementsFromPoint(clientX, clientY)
    .find((element) => element.matches('[data-number]'))
    ?.querySelector('button');
