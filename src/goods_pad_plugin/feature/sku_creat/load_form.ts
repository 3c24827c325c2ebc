import { GoodsManageService } from '@/goods_common_plugin/common/service/goods_manage_service';
import { SkuOperateService } from '@/goods_common_plugin/common/service/sku_operate_service';
import { CommodityGroupingModel } from '@/goods_common_plugin/feature/goods_manager/model/commodity_grouping_model';
import {
  type GoodsInfoModel,
  PictureModel,
} from '@/goods_common_plugin/feature/sku_create_model/model/sku_goods_info_model';
import { Velmor } from '@/mediator_common_plugin';
import { SaleModuleService } from '@/mediator_pad_plugin';
import { idOrText, text } from '@/toolkit/model';
import { pageState } from '@/toolkit/page_store';
import { BarcodeModel, type GoodsForm, ProductModel, specificationsOf, stockText } from './goods_form';

/** What the opener may say: which goods to edit, or what a new one begins with. */
export class SkuCreatArguments extends pageState('SkuCreatPage', {
  itemId: idOrText,
  categoryId: idOrText,
  goodsBarCode: text,
  groupId: idOrText,
}) {}

const BY_WEIGHT = 10;
/** Shops of this kind sell by barcode. */
const BARCODE_TEMPLATE = 6;

/** Only the order of two rows follows from it: a host that cannot say it stops nothing. */
async function isBarcodeFirst() {
  try {
    return (await Velmor.getService(SaleModuleService).getTemplateType()) === BARCODE_TEMPLATE;
  } catch {
    return false;
  }
}

/** What is known of a barcode; null when that is nothing. */
export async function lookUp(barcode: string) {
  const found = await SkuOperateService.queryGoodsInfoFromBarCode(barcode).catch(() => null);
  if (!found?.skuNo) return null;
  const pictures = found.photoUrlList?.map((url) => new PictureModel({ url }));
  return { name: found.name ?? '', ...(pictures && { pictures }) };
}

/** Goods stay in their group, also in one that cannot be chosen here. */
function selectedGroup(
  { groupId, categoryId }: SkuCreatArguments,
  groups: readonly CommodityGroupingModel[],
  goods: GoodsInfoModel | null,
) {
  if (goods?.categoryId != null) {
    const { categoryId: id, categoryName: name } = goods;
    return groups.find((group) => group.id === id) ?? new CommodityGroupingModel({ id, name });
  }
  if (groupId === null && categoryId === null) return null;
  const named = groups.find(
    (group) =>
      (groupId !== null && group.groupId === groupId) || (categoryId !== null && group.id === categoryId),
  );
  return named ?? (goods ? null : (groups.find(({ name }) => name === '未分类') ?? null));
}

export async function loadForm(args: SkuCreatArguments): Promise<GoodsForm> {
  const { itemId, goodsBarCode, categoryId } = args;
  // A new goods can begin in a group below those that are offered here.
  const isBegunInGroup = itemId === null && categoryId !== null;
  const [groups, goods, barcodeFirst, known] = await Promise.all([
    isBegunInGroup ? GoodsManageService.queryGoodsCategoryList() : SkuOperateService.getGoodsGroupingData(),
    itemId === null ? null : SkuOperateService.getGoodsInfo(itemId),
    isBarcodeFirst(),
    goodsBarCode ? lookUp(goodsBarCode) : null,
  ]);
  const channel = goods?.offlineChannel;
  const stock = channel?.itemStockV2Param;
  const valuation = channel?.measurement === BY_WEIGHT ? 'kg' : '件';
  return {
    goodsInfoModel: goods,
    isBarcodeFirst: barcodeFirst,
    barcode: new BarcodeModel(goods?.barcode ?? goodsBarCode),
    name: new ProductModel(goods?.title ?? known?.name),
    selectedGroup: selectedGroup(args, groups, goods),
    valuation,
    price: new ProductModel(channel?.itemPriceParam?.price),
    stock: new ProductModel(stockText(stock?.totalStock, valuation)),
    pictures: goods?.picture ?? known?.pictures ?? [],
    specifications: specificationsOf(stock?.stock ?? [], valuation),
  };
}
