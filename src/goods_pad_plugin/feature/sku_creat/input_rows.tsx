/*
 * Renders the rows of the goods form, which take their text from a ProductModel and their title,
 * placeholder and limits from an InfoModel. A text row is typed into directly, and a formatter
 * strips refused characters from each edit. A number row just shows its text: pressing it
 * dispatches showNumKeyBoard with the model, the info and the row, and the keypad then writes to
 * the same controller.
 */
import { BasicItem, BasicRow } from '@/common_plugin/widget/basic_item';
import { CupertinoTextField } from '@/qelkitplugins_ui';
import type { Dispatch } from '@/toolkit/page_store';
import { caretAt, type TextInputFormatter, useText } from '@/toolkit/text';
import type { ProductModel } from './goods_form';
import type { InfoModel } from './info_model';
import { SkuCreatAction } from './sku_creat_state';
import style from './sku_creat_view.module.css';

interface Props {
  model: ProductModel;
  info: InfoModel;
}

/** Takes out what a text must not have, also of what is pasted. */
const without = (refused: RegExp): TextInputFormatter => ({
  formatEditUpdate(_, { text, selection }) {
    // The pattern needs its g flag, or just the first refused character of a paste would go.
    const clean = (part: string) => part.replace(refused, '');
    // The caret lands behind what is kept before it: in "1中2" with the caret at 3, the text
    // becomes "12" and the caret 2.
    const caret = caretAt(clean(text.slice(0, selection.end)).length);
    return { text: clean(text), selection: text === clean(text) ? selection : caret };
  },
});

export const InputTextRow = ({
  model,
  info,
  onSubmitted,
}: Props & { onSubmitted?: (text: string) => void }) => (
  <BasicRow title={info.itemTitle}>
    <CupertinoTextField
      controller={model.controller}
      focusNode={model.focusNode}
      className={style.field}
      placeholder={info.placeholder}
      aria-label={info.itemTitle}
      maxLength={info.maxLimit}
      inputFormatters={info.notAllowedRegex && [without(info.notAllowedRegex)]}
      onSubmitted={onSubmitted}
    />
  </BasicRow>
);

/** A row with a price or a stock, which a keypad types. */
export const PriceOrStockRow = ({ model, info, dispatch }: Props & { dispatch: Dispatch }) => (
  <div className={style.number} data-number>
    <BasicItem
      title={info.itemTitle}
      content={useText(model.controller)}
      placeholder={info.placeholder}
      onPressed={(row) => void dispatch(SkuCreatAction.showNumKeyBoard({ model, info, row }))}
    />
  </div>
);
