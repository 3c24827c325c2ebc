/*
 * Describes the manufacture order to the shared edit page, which calls these hooks to open, fill,
 * draw, check and send it. They all work on one ManufactureOrder. Its shop part holds the recipes
 * found while goods are offered, and completeLines takes them from there when products come in.
 * checkGoods and createCommitRequest lead to problemOf and commitManufacture.
 */
import { StockAbilityCode } from '@/stock_common_plugin/common/definition/stock_ability_code';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import { ManufactureOrderTypeText } from '@/stock_common_plugin/feature/manufacture/model/manufacture_enum';
import { ManufactureOrderGoods } from '@/stock_common_plugin/feature/manufacture/model/manufacture_order_goods';
import { ManufactureService } from '@/stock_common_plugin/feature/manufacture/service/manufacture_service';
import { StockReceiptOrderEditType } from '../../../common/definition/stock_receipt_order_edit_type';
import { commitButton } from '../../../common/widget/stock_receipt/edit/bottom_bar_state';
import { countText, totalAmountOf } from '../../../common/widget/stock_receipt/edit/line_texts';
import { type OrderEditKind, secondaryListOf } from '../../../common/widget/stock_receipt/edit_main';
import { commitManufacture, problemOf } from './commit_manufacture';
import { priceText, productColumns, sections, skuColumns } from './manufacture_columns';
import { completeProducts, groupOf, queryGoodsList } from './manufacture_goods';
import { manufactureReceipt } from './manufacture_receipt';
import { type ManufactureOrder, queryManufactureShop } from './manufacture_shop';
import { openManufacture, requestManufacture } from './open_manufacture';
import { bringMissingStock, queryProductStock } from './product_stock';

const { toAmountStr, toPriceStrForShow } = StockNumberConvert;

function buildBasicInfo({ detail, editType }: ManufactureOrder): string {
  const { manufactureGroupName, orderType, displayStartTime, displayEndTime, remark } = detail;
  const isSaved = editType === StockReceiptOrderEditType.edit;
  // Parts that are null, empty or false drop out, so a saved order shows no type. Times and remark
  // are there in any case, the remark as '-' when empty.
  return [
    manufactureGroupName && `生产组: ${manufactureGroupName}`,
    !isSaved && orderType !== null && `制单类型: ${ManufactureOrderTypeText[orderType]}`,
    `加工时间: ${displayStartTime} 至 ${displayEndTime}`,
    `备注: ${remark || '-'}`,
  ]
    .filter(Boolean)
    .join('    ');
}

function descText(products: readonly ManufactureOrderGoods[]): string {
  // Amounts are in thousandths of a unit: a price of 500 and an amount of 2000 add 1000. The sum
  // is not rounded here.
  const retail = products.reduce((sum, line) => sum + (line.salePrice * line.appAmount) / 1000, 0);
  return `${countText(products)}\n合计零售金额：${toPriceStrForShow(retail, 2)}元`;
}

/** An order that makes products of materials, by their recipes. */
export const ManufactureConvert: OrderEditKind<ManufactureOrder> = {
  bizType: 'manufactureOrder',
  abilityCode: StockAbilityCode.manufacture,
  lineModel: ManufactureOrderGoods,
  initState: openManufacture,
  init: queryManufactureShop,
  requestOrderDetail: requestManufacture,

  title: ({ editType }) => (editType === StockReceiptOrderEditType.edit ? '编辑加工单' : '新建加工单'),
  buildBasicInfo,
  initReceiptView: manufactureReceipt,
  /** Other columns draw all lines anew: their prices can come late. */
  initGoodsSegment: () => [...productColumns],
  sections,
  bottomBar: ({ goodsList }) => ({ desc: descText(goodsList), buttons: [commitButton()] }),

  queryLineStock: queryProductStock,
  onGoodsIn: bringMissingStock,
  // The filters are hidden for a group because its query reads only the page number and the search
  // text.
  picker: (order) => ({
    createGoodsRequest: (request) => queryGoodsList(order, request),
    hideFilters: groupOf(order.detail) !== null,
  }),
  // One ceiling for all lines, whatever is in stock.
  getMaxValue: () => 999_999_999,
  describeLines: ({ shop }, lines) => ManufactureService.addRecipes(lines, shop.warehouseId),
  completeLines: completeProducts,
  convertSkuHeaderItem: (_, spu) => skuColumns(spu),
  skuSubText: priceText,
  // Counts lines, not units: two lines of 1000 and 2000 read as 2 kinds with a total of 3000,
  // written by toAmountStr.
  skuDesc: ({ goodsList }) => `共 ${goodsList.length} 种，总数${toAmountStr(totalAmountOf(goodsList))}`,
  // 0 counts as chosen, null does not.
  isChosen: ({ appManufactureAmount }) => appManufactureAmount !== null,
  // The same date rule as in problemOf, applied to the lines of the panel before they come in.
  checkSkus: (lines) =>
    lines.some(({ isProduceDateMissing }) => isProduceDateMissing) ? '请选择生产日期' : null,

  checkGoods: problemOf,
  /** One that is planned at 0 is the server's to refuse. */
  orderItemIsMatchCheck: () => true,
  removal: {
    // Looks only at the recipe the product has taken, not at others it could use. Without a recipe
    // or its materials the answer is false.
    needs: ({ appProductBom }, skuId) =>
      appProductBom?.relateSkus?.some((material) => material.skuId === skuId) ?? false,
  },
  // The materials are read at the moment of sending, so amounts typed by the clerk go along.
  createCommitRequest: (order) => commitManufacture(order, secondaryListOf({ sections }, order)),
};
