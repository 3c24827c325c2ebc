/*
 * Shows a keypad whose keys write directly into the text controller that it is given. It keeps no
 * text of its own: what a key may add is decided by `pressStockKey`, from the current text and the
 * allowed decimals.
 */
import { deleteLastDigit, KeyButton, KQPicture, keepFocus } from '@/qelkitplugins_ui';
import type { TextEditingController } from '@/toolkit/text';
import { pressStockKey } from '../../common/widget/stock_keyboard/stock_keys';
import style from './shop_stock_keyboard.module.css';

interface Props {
  /** What is typed into. */
  controller: TextEditingController;
  /** The greatest number of decimals; with 0 there is no point. */
  precision: number;
}

/** A keypad that stands beside its number. */
export function ShopStockKeyboard({ controller, precision }: Props) {
  // A precision of 0 gives ten keys, which `data-whole` marks for the style; any greater one adds
  // the point as the eleventh.
  const keys = [...'1234567890', ...(precision > 0 ? ['.'] : [])];
  return (
    <section
      className={style.keys}
      aria-label="库存键盘"
      data-whole={precision === 0 || undefined}
      {...keepFocus}
    >
      {keys.map((key) => (
        <KeyButton
          key={key}
          className={style.key}
          onPress={() => {
            controller.text = pressStockKey(controller.text, key, precision);
          }}
        >
          {key}
        </KeyButton>
      ))}
      <KeyButton
        className={style.key}
        label="删除"
        onPress={() => {
          controller.text = deleteLastDigit(controller.text, true);
        }}
      >
        <KQPicture name="input_delete" width={28} height={20} />
      </KeyButton>
    </section>
  );
}
