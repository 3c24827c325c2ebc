import { copyWith } from '@/toolkit/page_store';
import { SeparateTypeEnum, SplitPrintTypeEnum } from '../definition/print_rule_enums';
import { SplitType } from '../model/print_rule_response';

const { SUMMARY, SPLIT } = SeparateTypeEnum;

/** How the goods of an order are spread over sub-tickets. */
export interface SeparatePintData {
  /** One ticket lists them all. */
  summarySelected: boolean;
  /** Each line has a ticket of its own. */
  splitSelected: boolean;
  /** Whether a line of several pieces then has one ticket, or one for each piece. */
  splitPrintType: SplitPrintTypeEnum;
}

export const separatePrintOf = (splitTypes: readonly SplitType[]): SeparatePintData => ({
  summarySelected: splitTypes.some(({ separateType }) => separateType === SUMMARY),
  splitSelected: splitTypes.some(({ separateType }) => separateType === SPLIT),
  splitPrintType:
    splitTypes.flatMap(({ splitPrintType }) => splitPrintType ?? []).pop() ?? SplitPrintTypeEnum.MERGE,
});

/** "汇总打印、拆分打印(多份合并)" */
export const separatePrintText = (splitTypes: readonly SplitType[]) =>
  splitTypes
    .flatMap(({ separateType, splitPrintType }) => {
      if (separateType === SUMMARY) return '汇总打印';
      if (separateType !== SPLIT) return [];
      return `拆分打印(${splitPrintType === SplitPrintTypeEnum.SPLIT ? '多份拆分' : '多份合并'})`;
    })
    .join('、');

/** The rule's entries after a choice. What they say besides, such as their templates, stays. */
export function changeSplitTypes(splitTypes: readonly SplitType[], choice: SeparatePintData): SplitType[] {
  const change = (
    entries: readonly SplitType[],
    separateType: SeparateTypeEnum,
    isSelected: boolean,
    changes: Partial<SplitType>,
  ) => {
    const first = entries.find((entry) => entry.separateType === separateType);
    if (!isSelected) return entries.filter((entry) => entry !== first);
    const changed = copyWith(first ?? new SplitType({ separateType }), changes);
    return first ? entries.map((entry) => (entry === first ? changed : entry)) : [...entries, changed];
  };
  const { summarySelected, splitSelected, splitPrintType } = choice;
  const withSummary = change(splitTypes, SUMMARY, summarySelected, {});
  return [...change(withSummary, SPLIT, splitSelected, { splitPrintType })];
}
