/*
 * Defines the page for rules that print a receipt when guests change tables. The page first asks
 * which order sources the server offers for this receipt, and defaultRule turns that answer into
 * the starting point of a new rule. The cells then show and change the rule, and
 * convertToUpdateRequest makes the request from it. No verify is given here, so only the shared
 * page's own checks apply.
 */
import { PrintSceneEnum } from '@/setting_common_plugin/common/definition/print_scene_enum';
import { PrintPurpose } from '@/setting_common_plugin/common/definition/printer_definitions';
import {
  PrintRuleTypeEnum,
  SeparateTypeEnum,
  SplitPrintTypeEnum,
} from '../../common/definition/print_rule_enums';
import { SaleChannelEnum } from '../../common/definition/sale_channel_enum';
import {
  convertToUpdateRequest,
  PrintRuleConfig,
  PrintRuleResponse,
  SplitType,
} from '../../common/model/print_rule_response';
import {
  allGoodsOf,
  convertToAllChannelCellModel,
  convertToChannelCellModel,
} from '../../common/rule_page/goods_cells';
import {
  convertToCopiesCellModel,
  convertToNameCellModel,
  convertToPrintIdsCellModel,
  convertToPrintSourceCellModel,
  convertToSectionHeaderCellModel,
  type RuleSource,
} from '../../common/rule_page/rule_cells';
import { rulePage } from '../../common/rule_page/rule_page';
import { convertToPrintAreaCellModel } from '../../common/rule_page/table_cell';
import { PrintRuleService } from '../../common/service/print_rule_service';

/**
 * The scene serves as the rule's scene, its print template and the template of its split type, so
 * the three agree. printSourceApiDesc is the key of this receipt in the server's answer.
 */
const { scene, printSourceApiDesc } = PrintSceneEnum.transferTableReceipt;
const { OFFLINE } = SaleChannelEnum;

/**
 * Picks this receipt's entry out of the answer for all types. If the answer or the entry is
 * missing, printSource is null and a new rule starts without sources and goods.
 */
async function queryTransferTableSource(): Promise<RuleSource> {
  const { receiptTypeWithSources } = await PrintRuleService.queryPrintSource();
  return { printSource: receiptTypeWithSources?.[printSourceApiDesc] ?? null };
}

/**
 * Chooses all that is offered: a sourceValueList of 20, 21 and 5 becomes printSources as it is.
 * All offline goods are added only if the server lists OFFLINE among the item group types;
 * otherwise the list of goods stays empty. The rule as a whole is merged while its one template is
 * split, which the request carries as split_print_type 1 and separate_type 2.
 */
const defaultRule = ({ printSource }: RuleSource) =>
  new PrintRuleResponse({
    type: PrintRuleTypeEnum.SUB_RECEIPT,
    scene,
    printTemplates: [scene],
    dataRelList: printSource?.itemGroupTypesValueList.includes(OFFLINE) ? [allGoodsOf(OFFLINE)] : [],
    tableRelInfoList: [],
    config: new PrintRuleConfig({
      printSources: printSource?.sourceValueList ?? [],
      splitPrintType: SplitPrintTypeEnum.MERGE,
      splitTypes: [new SplitType({ template: scene, separateType: SeparateTypeEnum.SPLIT })],
      printSplitWhenRefunding: true,
      printSplitWhenHangOrder: true,
    }),
  });

/** Which printers tell the kitchen that guests have moved to another table. */
export const TransferTableTicketPrintRuleAddPage = rulePage({
  service: PrintRuleService,
  kind: {
    type: PrintRuleTypeEnum.SUB_RECEIPT,
    title: '转台规则',
    printBizType: 'transformRule',
    newEvent: '自定义小票规则设置',
    deleteEvent: '转台小票规则删除',
    printers: PrintPurpose.receipt,
    goodsGroups: [OFFLINE],
    hasTables: true,
  },
  load: queryTransferTableSource,
  // The list is made from the state alone, so a change to the rule shows once the cells are built
  // again.
  convertToCellModel: (state) => [
    convertToSectionHeaderCellModel('基本信息'),
    convertToNameCellModel(state),
    convertToPrintSourceCellModel(state),
    convertToChannelCellModel(state),
    convertToPrintAreaCellModel(state),
    convertToAllChannelCellModel(state, OFFLINE),
    convertToSectionHeaderCellModel('打印设置'),
    convertToCopiesCellModel(state),
    convertToPrintIdsCellModel(state),
  ],
  defaultRule,
  // Without a scene it is a sub-ticket rule.
  isSupportedRule: (rule) => (rule.scene ? null : '暂不支持编辑小票规则，请去PC操作'),
  convertToUpdateRequest,
});
