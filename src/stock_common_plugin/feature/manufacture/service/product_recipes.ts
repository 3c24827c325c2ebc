import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import { ServiceError } from '@/qel_net_plugin';
import type { Id } from '@/toolkit/model';
import { StockAbilityCode } from '../../../common/definition/stock_ability_code';
import { GoodsSkuService } from '../../select_goods/service/select_goods_service';
import { ManufactureOrderGoods } from '../model/manufacture_order_goods';
import { bomService } from './bom_service';

const { batchSearchSkuBomsPage, batchSearchSkuBomsRelation } = bomService;

/** The bills of materials of what is to be made. */
export const productRecipes = {
  /** Gives products those that they can be made by; the first one is chosen. */
  async addRecipes(products: readonly ManufactureOrderGoods[], shopId: Id | null = null) {
    const skuIds = products.map(({ skuId }) => skuId);
    const boms = await batchSearchSkuBomsRelation(skuIds, shopId);
    for (const product of products) {
      product.productBoms = boms.get(product.skuId) ?? null;
      product.appProductBom = product.productBoms?.[0] ?? null;
    }
  },

  /** Completes the chosen ones. Without materials, making a product would use up nothing. */
  async addMaterials(products: readonly ManufactureOrderGoods[]) {
    const incomplete = products.filter(({ appProductBom }) => appProductBom && !appProductBom.relateSkus);
    const bomNos = new Set(incomplete.flatMap(({ appProductBom }) => appProductBom?.bomNo ?? []));
    const boms = await batchSearchSkuBomsPage([...bomNos]).catch(() => null);
    for (const product of incomplete) {
      const bom = boms?.get(product.appProductBom?.bomNo ?? '');
      if (!bom) throw new ServiceError({ message: '查询配方明细失败，请重试' });
      product.appProductBom = bom;
    }
  },

  /** A product by its number, with all of them complete; the first one is chosen. */
  async queryProductAndBom(skuNo: string): Promise<ManufactureOrderGoods> {
    const goods = await GoodsSkuService.querySkuDetail(skuNo, { abilityCode: StockAbilityCode.manufacture });
    const shopId = await RetailAccount.getLpnId();
    const headers = await batchSearchSkuBomsRelation([goods.skuId], shopId);
    const bomNos = (headers.get(goods.skuId) ?? []).flatMap(({ bomNo }) => bomNo ?? []);
    const boms = await batchSearchSkuBomsPage(bomNos, shopId);
    return Object.assign(new ManufactureOrderGoods(goods.copy()), {
      appManufactureAmount: 0,
      productBoms: [...boms.values()],
      appProductBom: boms.get(bomNos[0] ?? '') ?? null,
    });
  },
};
