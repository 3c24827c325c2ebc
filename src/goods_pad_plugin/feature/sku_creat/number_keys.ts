import { editedByKey } from '@/qelkitplugins_ui';
import { decimalOrZero } from '@/toolkit/decimal';
import type { InfoModel } from './info_model';

const KEYS = [...'0123456789', '.', '00'];

const labelOf = ({ itemTitle }: InfoModel) => (itemTitle.startsWith('价格') ? '价格' : '库存');

/** The number after a key, or why it cannot be. A key that means nothing here changes nothing. */
export function afterKey(value: string, key: string, info: InfoModel): { value: string; refusal?: string } {
  const { maxLimit = Number.POSITIVE_INFINITY, maxDecimal = 0 } = info;
  const before = editedByKey(value);
  const isDigit = /^\d$/.test(key);
  if (!KEYS.includes(key) || (!before && !isDigit)) return { value };
  if (key === '.') return { value: before.includes('.') || maxDecimal === 0 ? before : `${before}.` };
  const next = before + key;
  if (Number(next) > maxLimit) return { value, refusal: `${labelOf(info)}最大${maxLimit}` };
  const [, decimals = ''] = next.split('.');
  if (decimals.length > maxDecimal) return { value, refusal: `${labelOf(info)}最多${maxDecimal}位小数` };
  return { value: next.replace(/^0+(?=\d)/, '') };
}

/** A number with all its decimals. */
const decimalValue = (value: string, decimals: number) => decimalOrZero(value).toFixed(decimals);

/** The number as it stays once the keypad has closed. */
export const finished = (value: string, { maxDecimal = 0 }: InfoModel) =>
  value && maxDecimal > 0 ? decimalValue(value.replace(/\.$/, ''), maxDecimal) : value;
