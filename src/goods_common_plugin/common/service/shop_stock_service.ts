/*
 * Asks the server about the shop's sellable stock and reports changes to it. A method sends one
 * request through callServer and turns the answer into a model. GoodsManageService spreads this
 * object after goodsListService, so a method given the same name as one there would replace it.
 */
import { callServer } from '@/qel_net_plugin';
import { type Id, listOf, modelOf, shownListOf } from '@/toolkit/model';
import { GoodsBatchUpdateResponseModel } from '../../feature/goods_manager/model/goods_batch_model';
import { GoodsSkuModel } from '../../feature/goods_manager/model/goods_sku_model';
import { ShopGoodsResponseModel } from '../../feature/goods_manager/model/shop_goods_model';
import {
  ChannelStockAllocateModel,
  type GoodsStockUpdateItem,
  SellableStockHeaderConfig,
  ShopItemByChannelItem,
} from '../../feature/goods_manager/model/shop_stock_models';
import {
  type StockLossRequest,
  StockLossResponse,
  type StockLossResultQuery,
} from '../../feature/goods_manager/model/stock_loss_model';
import { type GoodsType, toSpec } from '../../feature/shop_sellable_stock/definition/goods_type';
import { signedInShopId } from './shop_id';

interface ShopGoodsListQuery {
  page: number;
  keyword?: string | null;
  goodsType?: GoodsType;
}

/**
 * Extra stock figures to ask for with the SKUs; a flag left out is passed on as undefined, not as
 * false.
 */
interface SkuStockDetails {
  withSafeStock?: boolean;
  withInnerStock?: boolean;
  withChannelStock?: boolean;
}

/**
 * Reading can give null when the answer holds no configuration, so the query below falls back to a
 * default one and its callers get an object either way.
 */
const headerConfig = modelOf(() => SellableStockHeaderConfig);

/** The stock that the shop sells from. */
export const shopStockService = {
  // Fetches one page of 20. The fields from toSpec are spread last, so they would win over a field
  // of the same name before them.
  queryShopGoodsList: ({ page, keyword = null, goodsType = 'all' }: ShopGoodsListQuery) =>
    callServer(
      'korvex.item.stock.page.query/1.0.0',
      { page, page_size: 20, keyword, ...toSpec(goodsType) },
      (result) => ShopGoodsResponseModel.fromJson(result),
    ),

  /** Which kinds of stock the shop tells apart. */
  querySellableStockHeaderConfig: () =>
    callServer(
      'korvex.item.shop.stock.header.get/1.0.0',
      {},
      (result) => headerConfig.read(result, 'stock columns') ?? new SellableStockHeaderConfig(),
    ),

  /** None of goods that have been deleted. */
  async querySkuModelWithItemIds(item_ids: Id[], details: SkuStockDetails = {}): Promise<GoodsSkuModel[]> {
    const asked = {
      with_safe_stock: details.withSafeStock,
      with_inner_stock: details.withInnerStock,
      with_channel_stock: details.withChannelStock,
    };
    // Throws a ServiceError when no shop is signed in, and the SKU request is then not sent.
    const sub_lpn_ids = [await signedInShopId()];
    return callServer(
      'korvex.item.sku.query.flatByItemIds/1.0.0',
      { item_ids, sub_lpn_ids, ...asked },
      (result) =>
        listOf(() => GoodsSkuModel)
          .or([])
          .read(result, 'skus'),
    );
  },

  // Uses the same server call and update type as goodsBatchUpdateStock, but sends the lines just
  // as their toJson gives them. No shop id is looked up or added here, so whatever a line must
  // carry has to be in it already. The caller gets the whole response, not only the count of
  // changed goods.
  goodsBatchUpdateStockStringOnly: (
    lines: GoodsStockUpdateItem[],
    { stockOperateSource = null as number | null } = {},
  ) =>
    callServer(
      'korvex.item.quick.update.batch/1.0.0',
      {
        update_type: 2,
        sku_list: lines.map((line) => line.toJson()),
        stock_operate_source: stockOperateSource,
      },
      (result) => GoodsBatchUpdateResponseModel.fromJson(result),
    ),

  // The answer has the same model as queryStockLossResult, so a caller can treat the first reply
  // and later ones alike. This method does not ask again by itself; following up on the loss is
  // left to its caller.
  submitStockLoss: (loss: StockLossRequest) =>
    callServer('korvex.item.stock.report.loss.add/1.0.0', loss.toJson(), (result) =>
      StockLossResponse.fromJson(result),
    ),

  /** Asks once what has become of a reported loss. */
  queryStockLossResult: (query: StockLossResultQuery) =>
    callServer('korvex.item.stock.report.loss.query.result/1.0.0', query.toJson(), (result) =>
      StockLossResponse.fromJson(result),
    ),

  /** Null when the shop doesn't have the goods of that channel. */
  queryShopItemByChannelItem: (channel_item_id: string, channel_id: number) =>
    callServer('korvex.item.shopitem.query.bychannelitem/1.0.0', { channel_item_id, channel_id }, (result) =>
      modelOf(() => ShopItemByChannelItem).read(result, "the shop's goods"),
    ),

  // Takes no arguments and names no shop in the request.
  queryChannelStockAllocation: () =>
    callServer('korvex.item.channel.stock.alloction.get/1.0.0', {}, (result) =>
      shownListOf(() => ChannelStockAllocateModel).read(result, 'channels'),
    ),
};
