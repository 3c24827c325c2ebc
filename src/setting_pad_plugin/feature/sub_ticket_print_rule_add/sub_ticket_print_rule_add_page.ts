import { PrintSceneEnum } from '@/setting_common_plugin/common/definition/print_scene_enum';
import { PrintPurpose } from '@/setting_common_plugin/common/definition/printer_definitions';
import { copyWith } from '@/toolkit/page_store';
import {
  PrintRuleTypeEnum,
  PrintTimeEnum,
  SeparateTypeEnum,
  SplitPrintTypeEnum,
} from '../../common/definition/print_rule_enums';
import { allSaleChannels } from '../../common/definition/sale_channel_enum';
import {
  convertToUpdateRequest,
  PrintRuleConfig,
  PrintRuleResponse,
  SplitType,
} from '../../common/model/print_rule_response';
import { allGoodsOf, convertToAllChannelCellModel } from '../../common/rule_page/goods_cells';
import {
  convertToBeforePrintTimeCellModel,
  convertToCopiesCellModel,
  convertToNameCellModel,
  convertToPrintIdsCellModel,
  convertToPrintSourceCellModel,
  convertToSectionHeaderCellModel,
} from '../../common/rule_page/rule_cells';
import { rulePage } from '../../common/rule_page/rule_page';
import { convertToPrintAreaCellModel } from '../../common/rule_page/table_cell';
import { PrintRuleService } from '../../common/service/print_rule_service';
import {
  convertToChannelGoodsCellModel,
  convertToPrintTimeCellModel,
  convertToSplitTypeCellModel,
  convertToSubTemplateCellModel,
  convertToSubTicketChannelCellModel,
  convertToSwitchCellModel,
  type SubTicketSource,
} from './sub_ticket_cells';
import { changeSplit } from './sub_ticket_split';

/** What a rule begins with, and what the page shows of one that lacks it. */
const usual = {
  printTime: PrintTimeEnum.PAY_SUCCESS,
  printSplitWhenRefunding: true,
  printSplitWhenHangOrder: true,
};

async function querySubTicketSource(): Promise<SubTicketSource> {
  const [{ receiptTypeWithSources }, useStandaloneSubticketTemplate] = await Promise.all([
    PrintRuleService.queryPrintSource(),
    PrintRuleService.queryShopConfig(),
  ]);
  return { printSource: receiptTypeWithSources?.SUB_RECEIPT ?? null, useStandaloneSubticketTemplate };
}

function defaultRule({ printSource }: SubTicketSource) {
  const rule = new PrintRuleResponse({
    type: PrintRuleTypeEnum.SUB_RECEIPT,
    scene: '',
    dataRelList: printSource?.itemGroupTypesValueList.map(allGoodsOf) ?? [],
    tableRelInfoList: [],
    config: new PrintRuleConfig({ ...usual, printSources: printSource?.sourceValueList ?? [] }),
  });
  const split = new SplitType({
    separateType: SeparateTypeEnum.SPLIT,
    splitPrintType: SplitPrintTypeEnum.MERGE,
  });
  return copyWith(rule, changeSplit(rule, [split]));
}

/** A rule with a scene prints something else. */
function isSupportedRule({ scene }: PrintRuleResponse) {
  if (scene === '') return null;
  const isTransfer = scene === PrintSceneEnum.transferTableReceipt.scene;
  return `暂不支持编辑${isTransfer ? '转台' : ''}小票规则，请去PC操作`;
}

/** Which printers print the goods of an order on tickets of their own, as for the kitchen. */
export const SubTicketPrintRuleAddPage = rulePage({
  service: PrintRuleService,
  kind: {
    type: PrintRuleTypeEnum.SUB_RECEIPT,
    title: '分单规则',
    printBizType: 'subRule',
    newEvent: '自定义小票规则设置',
    deleteEvent: '分单小票规则删除',
    printers: PrintPurpose.receipt,
    goodsGroups: allSaleChannels,
    hasTables: true,
  },
  load: querySubTicketSource,
  convertToCellModel: (state) => [
    convertToSectionHeaderCellModel('基本信息'),
    convertToNameCellModel(state),
    convertToPrintSourceCellModel(state),
    convertToSwitchCellModel(state, '打印退款分单', 'printSplitWhenRefunding'),
    convertToSwitchCellModel(state, '打印挂单分单', 'printSplitWhenHangOrder'),
    convertToPrintAreaCellModel(state),
    convertToSubTemplateCellModel(state),
    convertToSubTicketChannelCellModel(state),
    ...allSaleChannels.flatMap((channel) => [
      convertToAllChannelCellModel(state, channel),
      convertToChannelGoodsCellModel(state, channel),
    ]),
    convertToSplitTypeCellModel(state),
    convertToSectionHeaderCellModel('打印设置'),
    convertToPrintTimeCellModel(state),
    convertToBeforePrintTimeCellModel(state),
    convertToCopiesCellModel(state),
    convertToPrintIdsCellModel(state),
  ],
  defaultRule,
  isSupportedRule,
  convertToUpdateRequest: (rule) => convertToUpdateRequest(rule, usual),
});
