/*
 * Draws a row whose text lives in the controller item.field, so typing changes the item directly
 * and dispatches nothing here. The item decides the keyboard, and a phone row also gets the
 * calling code button in front.
 */
import { CupertinoTextField, OnlySignsFormatter } from '@/qelkitplugins_ui';
import type { TextEditingController } from '@/toolkit/text';
import { MemberEditItemType } from '../member_edit_item';
import type { CellProps } from './cell';
import style from './cells.module.css';
import { CountryCodeButton } from './country_code_button';

const looks = {
  number: { keyboardType: 'decimal', maxLength: 15, inputFormatters: [new OnlySignsFormatter(/[\d.]/)] },
  phone: { keyboardType: 'tel' },
  text: {},
} as const;

/** A row to type into. */
export function TypedCell({ item, dispatch }: CellProps) {
  const kind = item.isMobileInput
    ? 'phone'
    : item.type === MemberEditItemType.numberInput
      ? 'number'
      : 'text';
  // The cast below holds only for text, number and address rows; for other types the item's field
  // is null.
  return (
    <>
      {item.isMobileInput && <CountryCodeButton item={item} dispatch={dispatch} />}
      <CupertinoTextField
        {...looks[kind]}
        controller={item.field as TextEditingController}
        className={style.field}
        placeholder={item.placeholder}
        aria-label={item.title}
        enabled={item.canEdit}
      />
    </>
  );
}
