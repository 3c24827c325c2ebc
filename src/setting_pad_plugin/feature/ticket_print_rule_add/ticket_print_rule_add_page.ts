/*
 * Builds two pages for editing a rule that prints receipts, one from newVersion and one from
 * oldVersion. receiptRulePage passes the version to each part that differs: the sources loaded,
 * the cells drawn, the receipts of a new rule, and the two checks. Both checks look at a rule
 * through shownReceipts, so receipts of scenes outside the version count for neither. Loading,
 * saving and the rest of the page's life are left to rulePage.
 */
import { PrintSceneEnum } from '@/setting_common_plugin/common/definition/print_scene_enum';
import { PrintPurpose } from '@/setting_common_plugin/common/definition/printer_definitions';
import { PrintRuleTypeEnum } from '../../common/definition/print_rule_enums';
import {
  convertToNameCellModel,
  convertToPrintIdsCellModel,
  convertToSectionHeaderCellModel,
} from '../../common/rule_page/rule_cells';
import { rulePage } from '../../common/rule_page/rule_page';
import { PrintRuleService } from '../../common/service/print_rule_service';
import { newReceipts } from './new_receipts';
import { convertToReceiptCellModels, type ReceiptRuleState } from './receipt_cells';
import { convertToReceiptRuleRequest, PrintReceiptRuleVOResponse } from './receipt_rule';
import type { ReceiptSources } from './receipt_summary';
import { ReceiptTicketPrintRuleService } from './receipt_ticket_print_rule_service';
import { newVersion, oldVersion, type ReceiptVersion } from './receipt_versions';
import { PRINT_MODE_CONFLICT } from './shopping_receipt_type_page';

/**
 * Hands on the answer for all receipt types at once, since this one page shows several of them.
 */
async function queryReceiptSources(): Promise<ReceiptSources> {
  const { receiptTypeWithSources } = await PrintRuleService.queryPrintSource();
  return receiptTypeWithSources;
}

/** The receipts of the rule that the page shows. Others stay in it as they are. */
const shownReceipts = ({ receipts }: ReceiptVersion, rule: PrintReceiptRuleVOResponse) =>
  rule.printRuleBaseInfos.filter((one) => receipts.some(({ scene }) => scene === one.scene));

/** A rule of which the page shows nothing would seem to print nothing. */
const isSupportedRule = (version: ReceiptVersion) => (rule: PrintReceiptRuleVOResponse) =>
  rule.printRuleBaseInfos.length > 0 && shownReceipts(version, rule).length === 0
    ? '暂不支持编辑小票规则，请去PC操作'
    : null;

/**
 * Returns the text that speaks against the rule, or null if there is none. The empty choice is
 * tested first, so the conflict is looked for only among receipts that are shown.
 */
const verify =
  (version: ReceiptVersion) =>
  ({ ruleModel }: ReceiptRuleState) => {
    // A state without a rule is treated like a rule with no receipt chosen.
    const receipts = ruleModel ? shownReceipts(version, ruleModel) : [];
    if (receipts.length === 0) return '请至少选择一种小票类型';
    const shopping = receipts.find(({ scene }) => scene === PrintSceneEnum.shopping.scene);
    // One of the two times is enough: 0 and 30 give 30, which counts as printing ahead, while 0
    // and 0 do not. Without a shopping receipt this is undefined and no conflict arises.
    const printsAhead = shopping?.localDeliveryBeforePrintTime || shopping?.selfTakeBeforePrintTime;
    return version.isNew && printsAhead && shopping?.onlyCurrentDevice ? PRINT_MODE_CONFLICT : null;
  };

/**
 * The old version loads no sources and gives null in their place, so code that reads them must
 * cope with null.
 */
const receiptRulePage = (version: ReceiptVersion) =>
  rulePage({
    service: ReceiptTicketPrintRuleService,
    kind: {
      type: PrintRuleTypeEnum.AGGREGATION_RECEIPT,
      title: '小票规则',
      printBizType: 'commonRule',
      newEvent: '自定义小票规则设置',
      deleteEvent: '自定义小票规则删除',
      printers: PrintPurpose.receipt,
    },
    load: version.isNew ? queryReceiptSources : async (): Promise<ReceiptSources> => null,
    // The receipts' cells follow the order of version.receipts. The printer cell's isRequired
    // stands after the spread because the later key wins; put before it, the shared cell's own
    // value could take its place.
    convertToCellModel: (state) => [
      convertToNameCellModel(state),
      ...version.receipts.flatMap((receipt) => convertToReceiptCellModels(state, version, receipt)),
      convertToSectionHeaderCellModel(''),
      { ...convertToPrintIdsCellModel(state), isRequired: false },
    ],
    defaultRule: () => new PrintReceiptRuleVOResponse({ printRuleBaseInfos: newReceipts(version) }),
    isSupportedRule: isSupportedRule(version),
    verify: verify(version),
    convertToUpdateRequest: convertToReceiptRuleRequest,
  });

/** Which printers print which receipts, and for which orders. */
export const TicketPrintRuleAddV2Page = receiptRulePage(newVersion);
/** The same for hosts without the new print flow. */
export const TicketPrintRuleAddPage = receiptRulePage(oldVersion);
