import { useRef } from 'preact/compat';
import { deleteLastDigit, KeyboardInput, KQToast } from '@/qelkitplugins_ui';
import { openLayer } from '@/toolkit/page_container';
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
    <div ref={panel} className={style.panel} role="dialog" aria-label="数字键盘">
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
 * Opens the keypad at the lower edge. Who only looks at the number leaves it as it is. A tap on another one closes the
 * keypad and opens it for that one at once: the next digit would fall on what lies below.
 */
export async function showNumberKeyBoard(row: Element, model: ProductModel, info: InfoModel) {
  const before = model.value;
  row.setAttribute('data-typing', '');
  const keypad = openLayer<MouseEvent>(
    row,
    { kind: 'floating', barrier: 'clear', onTapBeside: (tap) => keypad.close(tap) },
    ({ close }) => <NumberKeyBoard model={model} info={info} onConfirm={() => close()} />,
  );
  const tap = await keypad.closed;
  row.removeAttribute('data-typing');
  if (model.value !== before) model.controller.text = finished(model.value, info);
  if (tap) numberAt(tap)?.dispatchEvent(new MouseEvent('click', tap));
}

const numberAt = ({ clientX, clientY }: MouseEvent) =>
  document
    .elementsFromPoint(clientX, clientY)
    .find((element) => element.matches('[data-number]'))
    ?.querySelector('button');
