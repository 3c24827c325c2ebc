import type { PrintScene } from '@/setting_common_plugin/common/definition/print_scene_enum';
import { printSourceDesc } from '../../common/definition/print_sources_enum';
import type { PrintSourceWithItemTypeGroup } from '../../common/model/print_rule_sources_response';
import type { PrintRuleBaseInfoVO } from './receipt_rule';
import type { ReceiptVersion } from './receipt_versions';

/** What the server allows for each kind of receipt; null where the page doesn't ask. */
export type ReceiptSources = Record<string, PrintSourceWithItemTypeGroup> | null;

/** In which ways a receipt can be printed. */
export interface Copies {
  auto: boolean;
  manual: boolean;
}

export function copiesOf(sources: ReceiptSources, { printSourceApiDesc }: PrintScene): Copies {
  const allowed = sources?.[printSourceApiDesc];
  return { auto: allowed?.autoPrintCopies !== false, manual: allowed?.manualPrintCopies === true };
}

/** "手动打印 * 1张｜自动打印 * 2张, 来源：PC 收银客户端、网店订单" */
function newSummary({ copies, autoPrint, manualCopies, printSources }: PrintRuleBaseInfoVO, can: Copies) {
  const sources = printSources.map(printSourceDesc).join('、');
  return [
    can.manual && `手动打印 * ${manualCopies ?? 1}张`,
    can.auto && autoPrint && `自动打印 * ${copies}张${sources && `, 来源：${sources}`}`,
  ]
    .filter(Boolean)
    .join('｜');
}

/** "自动打印 | PC 收银客户端*2、网店订单*2" */
const oldSummary = ({ copies, autoPrint, printSources }: PrintRuleBaseInfoVO) =>
  `${autoPrint ? '自动打印 | ' : ''}${printSources.map((source) => `${printSourceDesc(source)}*${copies}`).join('、')}`;

/** What a receipt's settings come to, as they will be sent. */
export const summaryOf = ({ isNew }: ReceiptVersion, receipt: PrintRuleBaseInfoVO, can: Copies) =>
  (isNew ? newSummary(receipt, can) : oldSummary(receipt)) || '不自动打印';
