import { useRef } from 'preact/compat';
import { deleteLastDigit, KeyboardInput, KQToast, showModal } from '@/qelkitplugins_ui';
import type { ProductModel } from './goods_form';
import type { InfoModel } from './info_model';
import style from './number_key_board.module.css';
import { afterKey, finished } from './number_keys';

interface Props {
  model: ProductModel;
  info: InfoModel;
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

/** Opens the keypad at the lower edge. Who only looks at the number leaves it as it is. */
export async function showNumberKeyBoard(row: Element, model: ProductModel, info: InfoModel) {
  const before = model.value;
  row.setAttribute('data-typing', '');
  await showModal(
    row,
    {
      alignment: 'bottomCenter',
      from: 'bottom',
      duration: 200,
      barrierColor: 'transparent',
      dismissible: true,
      label: '数字键盘',
      box: { width: '100%' },
    },
    (keypad) => <NumberKeyBoard model={model} info={info} onConfirm={keypad.close} />,
  );
  row.removeAttribute('data-typing');
  if (model.value !== before) model.controller.text = finished(model.value, info);
}
