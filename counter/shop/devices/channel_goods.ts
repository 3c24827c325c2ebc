/*
 * Answers three product searches that differ only in the names of their parameters and of the
 * fields they return; one function does the work for all. Without a keyword every listed good is
 * found. Part of a name will do, but a barcode must match whole.
 */
import { pageOf, serverApis } from '../shop';
import { type Good, listedGoods, nameOf } from '../stock/goods';
import { photoText } from '../stock/goods_json';
import { spus } from '../stock/spus';

type ToJson = (id: Good['id'], name: string, picture: string | null) => unknown;

/** A page of the goods whose name or barcode has the keyword. Each channel sells all of them. */
const search = (page_no: number, keyword: string | undefined, toJson: ToJson) =>
  pageOf(
    listedGoods().filter((good) => !keyword || nameOf(good).includes(keyword) || good.barcode === keyword),
    { page_no },
    (good) => toJson(good.id, nameOf(good), photoText(spus.get(good.spuId))),
  );

/**
 * The page number alone is passed on, so callers can't choose a page size here.
 */
export default serverApis({
  'korvex.mall-item.channelitem.search/1.0.0': ({ page, keyword }) =>
    search(page, keyword, (channelItemId, itemName, photoUrl) => ({ channelItemId, itemName, photoUrl })),
  'korvex.retail.product.search.offline.api/2.0.0/search': ({ page_no, name_or_sku_no }) =>
    search(page_no, name_or_sku_no, (item_id, title, photo_url) => ({ item_id, title, photo_url })),
  'korvex.tolmapp.product.bu.search/1.0.0': ({ page, keyWord }) =>
    search(page, keyWord, (itemId, title, picUrl) => ({ itemId, title, picUrl })),
});
