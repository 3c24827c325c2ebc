import { PrintSceneEnum } from '@/setting_common_plugin/common/definition/print_scene_enum';
import { copyWith } from '@/toolkit/page_store';
import {
  SeparateTypeEnum,
  SplitPrintTypeEnum,
  SubTemplateTypeEnum,
} from '../../common/definition/print_rule_enums';
import type { PrintRuleResponse, SplitType } from '../../common/model/print_rule_response';
import { changeConfig } from '../../common/rule_page/rule_cells';

const { separateTotal, separateSub, separateMealTotal, separateMealSub } = PrintSceneEnum;

const templates = {
  [SubTemplateTypeEnum.DEFAULT]: { total: separateTotal.scene, sub: separateSub.scene },
  [SubTemplateTypeEnum.MEAL]: { total: separateMealTotal.scene, sub: separateMealSub.scene },
};

/** All entries of a rule have the same. */
export const subTemplateTypeOf = ({ config }: PrintRuleResponse) =>
  config?.splitTypes?.[0]?.subTemplateType === SubTemplateTypeEnum.MEAL
    ? SubTemplateTypeEnum.MEAL
    : SubTemplateTypeEnum.DEFAULT;

/** The rule with other entries, or with others of its templates. It names them in several places. */
export function changeSplit(
  rule: PrintRuleResponse,
  splitTypes: readonly SplitType[],
  subTemplateType = subTemplateTypeOf(rule),
) {
  const { total, sub } = templates[subTemplateType];
  const entries = splitTypes.map((entry) =>
    entry.separateType === SeparateTypeEnum.SUMMARY
      ? copyWith(entry, { subTemplateType, template: total, splitPrintType: null })
      : copyWith(entry, { subTemplateType, template: sub }),
  );
  const last = entries.filter(({ separateType }) => separateType !== SeparateTypeEnum.SUMMARY).pop();
  return {
    printTemplates: entries.map(({ template }) => template as string),
    ...changeConfig(rule, {
      splitTypes: entries,
      splitPrintType: last?.splitPrintType ?? SplitPrintTypeEnum.MERGE,
    }),
  };
}
