import { KQToast } from '@/qelkitplugins_ui';
import type { EffectContext } from '@/toolkit/page_store';
import { type CountedScan, countScan, serialNosOfOthers } from './count_scan';
import type { InOutLine, InOutRules } from './in_out_rules';

/** Counts a scan in a line of the order, and tells the clerk what has come of it. */
export function countAndTell<Line extends InOutLine>(
  line: Line,
  code: string | null,
  { anchor, state }: Pick<EffectContext<{ goodsList: Line[] }>, 'anchor' | 'state'>,
  rules: InOutRules<Line>,
): CountedScan {
  const isElsewhere = !!code && serialNosOfOthers(line, state.goodsList).includes(code);
  const counted: CountedScan = isElsewhere
    ? { refused: '唯一码已存在，无需重复添加' }
    : countScan(line, code, rules);
  if (counted.added) KQToast.showSuccess(anchor, `扫码成功，数量+${counted.added}`);
  else KQToast.showError(anchor, counted.refused ?? '');
  return counted;
}
