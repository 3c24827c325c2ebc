/*
 * Asks the server for deposited goods, for the customers of a good and for the records of a
 * customer, and turns each answer into a model. Customers take one more step: their phone numbers
 * are masked before the page is returned, so callers find maskedPhone already set.
 */
import { MemberCommonService, Velmor } from '@/mediator_common_plugin';
import { callServer } from '@/qel_net_plugin';
import { keepSecret } from '@/toolkit/host_link';
import { isObject } from '@/toolkit/model';
import { type DepositCustomer, DepositListPageData } from '../model/deposit_customer';
import { type DepositGoodsItems, DepositListGoods } from '../model/deposit_list_goods';
import { DepositRecordPageData } from '../model/deposit_record';

const CUSTOMERS = 'korvex.retail.goodsstorage.query.detail/1.0.0';
// Runs as the module loads, and so before any request for customers can go out.
keepSecret(CUSTOMERS, 'customer_phone');

const PAGE_SIZE = 20;

/** The numbers as this clerk may see them. */
async function maskPhones({ items }: DepositListPageData) {
  const service = Velmor.getService(MemberCommonService);
  // Results keep the order of the items, which is why the index can match them below. If masking
  // one number fails, the whole page fails.
  const phones = await Promise.all(
    items.map(({ customerPhone }) => service.maskingMemberInfo(customerPhone)),
  );
  for (const [index, customer] of items.entries()) customer.maskedPhone = phones[index] ?? null;
}

/** What customers have left in the store. */
export const StockDepositService = {
  getStockDepositPageList: (pageNo: number, searchKey: string | null) =>
    callServer(
      'korvex.retail.goodsstoreage.search.pagelist/1.0.0',
      { page_no: pageNo, name_or_sku_no: searchKey, page_size: PAGE_SIZE },
      (result) => DepositListGoods.fromJson(result),
    ),

  /** Who has left something of a good. */
  async requestCustomerListaData({ goodsId, skuId }: DepositGoodsItems, pageNo: number) {
    // A good without one of its ids is asked for with 0 in that place.
    const request = { goods_id: goodsId ?? 0, sku_id: skuId ?? 0, page_no: pageNo, page_size: PAGE_SIZE };
    // An answer that isn't an object is read as an empty one.
    const page = await callServer(CUSTOMERS, request, (result) =>
      DepositListPageData.fromJson(isObject(result) ? result : {}),
    );
    // Writes into the customers in place, so it must be awaited before the page is handed out.
    await maskPhones(page);
    return page;
  },

  /** What one customer has brought and taken out. */
  requestOperatingRecordListData: ({ customerId, storageGoodsInfo }: DepositCustomer, pageNo: number) =>
    callServer(
      'korvex.retail.trade.misc.goodsstorage.customer.record.detail.list/1.0.0/find',
      {
        customer_id: customerId,
        goods_snapshot_id: storageGoodsInfo?.snapshotId,
        page_no: pageNo,
        page_size: PAGE_SIZE,
      },
      (result) => DepositRecordPageData.fromJson((isObject(result) && result.storage_records) || {}),
    ),
};
