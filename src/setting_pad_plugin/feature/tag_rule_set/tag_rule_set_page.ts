/*
 * Sets up the shared rule page for labels. `load` fetches the print sources and the templates, and
 * what it returns feeds both the rows and the rule that a new page starts from.
 * `convertToCellModel` lays out the rows from the state, and on the way out
 * `convertToUpdateRequest` adds the fields that this kind of rule needs. The `TAG_RECEIPT` type
 * stands in the page's `kind` and again in the default rule, so the two have to change together.
 */
import { PrintPurpose } from '@/setting_common_plugin/common/definition/printer_definitions';
import { PrintRuleTypeEnum, PrintTimeEnum } from '../../common/definition/print_rule_enums';
import { allSaleChannels } from '../../common/definition/sale_channel_enum';
import {
  convertToUpdateRequest,
  PrintRuleConfig,
  PrintRuleResponse,
} from '../../common/model/print_rule_response';
import {
  allGoodsOf,
  convertToAllChannelCellModel,
  convertToChannelCellModel,
} from '../../common/rule_page/goods_cells';
import {
  convertToBeforePrintTimeCellModel,
  convertToCopiesCellModel,
  convertToNameCellModel,
  convertToPrintIdsCellModel,
  convertToPrintSourceCellModel,
  convertToSectionHeaderCellModel,
} from '../../common/rule_page/rule_cells';
import { rulePage } from '../../common/rule_page/rule_page';
import { printRuleSelectService } from '../../common/service/print_rule_select_service';
import { PrintRuleService } from '../../common/service/print_rule_service';
import {
  convertToAutoPrintCellModel,
  convertToPickUpTypeCellModel,
  convertToTemplateCellModel,
  type TagRuleSource,
} from './tag_rule_cells';

const scene = 'shopping-tag';

async function queryTagSource(): Promise<TagRuleSource> {
  // Neither query needs the other's answer, so both run at once; if either rejects, the whole load
  // rejects.
  const [{ receiptTypeWithSources }, templates] = await Promise.all([
    PrintRuleService.queryPrintSource(),
    printRuleSelectService.queryTemplateConfig(),
  ]);
  // A missing table and a missing `TAG` entry both become null, so `defaultRule` has one kind of
  // absence to deal with.
  return { printSource: receiptTypeWithSources?.TAG ?? null, templates };
}

/**
 * Starts with all that the server offers: one relation for each item group type, and the whole
 * source list. Without a print source both lists are empty, not undefined. `map` also hands
 * `allGoodsOf` the index, so an optional second parameter there would silently take it.
 */
const defaultRule = ({ printSource }: TagRuleSource) =>
  new PrintRuleResponse({
    type: PrintRuleTypeEnum.TAG_RECEIPT,
    dataRelList: printSource?.itemGroupTypesValueList.map(allGoodsOf) ?? [],
    config: new PrintRuleConfig({
      autoPrint: true,
      printTime: PrintTimeEnum.PAY_SUCCESS,
      printSources: printSource?.sourceValueList ?? [],
      pickUpTypes: [1, 3],
    }),
  });

/** The server takes no label rule without its scene and the kinds of pick-up. */
const convertToTagRequest = (rule: PrintRuleResponse) => ({
  ...convertToUpdateRequest(rule, { printTime: PrintTimeEnum.PAY_SUCCESS, pickUpTypes: [] }),
  scene,
  is_default: 0,
});

/** Which printers print labels for goods, and for which orders. */
export const TagRuleSetPage = rulePage({
  service: PrintRuleService,
  kind: {
    type: PrintRuleTypeEnum.TAG_RECEIPT,
    title: '标签规则',
    printBizType: 'tagRule',
    newEvent: '标签规则设置',
    deleteEvent: '标签小票规则删除',
    printers: PrintPurpose.label,
    goodsGroups: allSaleChannels,
  },
  load: queryTagSource,
  // Another entry in `allSaleChannels` brings its own row with it; the same list is given as
  // `goodsGroups`, so keep the two alike.
  convertToCellModel: (state) => [
    convertToSectionHeaderCellModel('基本信息'),
    convertToNameCellModel(state),
    convertToTemplateCellModel(state),
    convertToPrintSourceCellModel(state),
    convertToChannelCellModel(state),
    ...allSaleChannels.map((channel) => convertToAllChannelCellModel(state, channel)),
    convertToPickUpTypeCellModel(state),
    convertToSectionHeaderCellModel('打印设置'),
    convertToAutoPrintCellModel(state),
    convertToBeforePrintTimeCellModel(state),
    convertToCopiesCellModel(state),
    convertToPrintIdsCellModel(state),
  ],
  defaultRule,
  convertToUpdateRequest: convertToTagRequest,
});
