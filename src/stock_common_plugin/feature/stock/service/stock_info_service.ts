import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import { ListExt } from '@/common_plugin/utils/list_ext';
import { callServer } from '@/qel_net_plugin';
import { type Id, shownListOf } from '@/toolkit/model';
import { CustomJsonSerialize } from '../../../common/model/custom_json_serialize';
import { sendSearchStockInfoDuration } from '../../../common/utils/event_tracker/event_tracker';
import { StockInfo } from '../model/stock_info';

/** What a question for stock information asks for. */
export enum ParaSelect {
  goods = 1,
  /** Stock of the store that sends. */
  outStock = 2,
  /** Stock of the store that receives. */
  inStock = 3,
  salePrice = 40,
  allotSalePrice = 41,
  allocatableStock = 31,
}

export interface StockInfoRequest {
  skuIds: readonly Id[];
  fromLpnId: Id | null;
  toLpnId: Id | null;
  paras: readonly ParaSelect[];
}

interface Options {
  /** The stores that send and receive; this one by default. */
  fromLpnId?: Id | null;
  toLpnId?: Id | null;
  paras?: readonly ParaSelect[];
}

/** How many SKUs the server takes at once. */
const PART = 500;

const { goods, outStock, inStock, salePrice } = ParaSelect;
const lineParas = [goods, outStock, inStock, salePrice];

const infos = shownListOf(() => StockInfo);

export const StockInfoService = {
  /** One request; for any number of SKUs there is `queryGoodsInStockInfo`. */
  async queryGoodsStockInfo({ skuIds, fromLpnId, toLpnId, paras }: StockInfoRequest): Promise<StockInfo[]> {
    const start = Date.now();
    const params = {
      sku_ids: CustomJsonSerialize.toListJsonString(skuIds),
      from_lpn_id: fromLpnId,
      to_lpn_id: toLpnId,
      para_select: CustomJsonSerialize.toListJsonString(paras),
    };
    const path = 'korvex.retail.stock.biz.stockinfo.api/1.0.0/queryitemstockinfo';
    const found = await callServer(path, params, (result) => infos.read(result, 'stock info'));
    sendSearchStockInfoDuration(Date.now() - start);
    return found;
  },

  async queryGoodsInStockInfo(
    skuIds: readonly Id[],
    { fromLpnId, toLpnId, paras = [ParaSelect.goods, ParaSelect.inStock] }: Options = {},
  ): Promise<StockInfo[]> {
    if (skuIds.length === 0) return [];
    const here = await RetailAccount.getLpnId();
    const sides = { fromLpnId: fromLpnId ?? here, toLpnId: toLpnId ?? here, paras };
    const all: StockInfo[] = [];
    for (let start = 0; start < skuIds.length; start += PART) {
      const part = skuIds.slice(start, start + PART);
      all.push(...(await StockInfoService.queryGoodsStockInfo({ ...sides, skuIds: part })));
    }
    return all;
  },

  /** The same by SKU; by default all that a line of an order shows. */
  async queryGoodsInStockInfoMap(
    skuIds: readonly Id[],
    { paras = lineParas, ...sides }: Options = {},
  ): Promise<Map<Id, StockInfo>> {
    const found = await StockInfoService.queryGoodsInStockInfo(skuIds, { ...sides, paras });
    const named = found.filter(({ skuId }) => skuId !== null);
    return ListExt.toMap(named, ({ skuId }) => skuId as Id);
  },
};
