/*
 * Asks the server for the kinds of orders that move stock, and for the movements themselves, page
 * by page. The `businessDetailType` of a kind is what `businessTypes` takes as a filter. The list
 * travels as one text, so [5, 6] is sent as "[5, 6]"; an empty list becomes null, the same as no
 * filter.
 */
import { PaginatorResponse } from '@/common_plugin/model/paginator';
import { callServer } from '@/qel_net_plugin';
import { shownListOf } from '@/toolkit/model';
import { CustomJsonSerialize } from '../../../common/model/custom_json_serialize';
import {
  StockFlowBusinessTypeItem,
  type StockFlowRequest,
  StockFlowResultItem,
} from '../model/stock_flow_model';

/**
 * Page numbers only fit together while this stays the same from one request to the next.
 */
const PAGE_SIZE = 20;

/** What has moved the stock of a SKU. */
export const StockFlowService = {
  /** The kinds of orders to filter by. */
  requestStockFlowBusinessTypeList: () =>
    callServer('korvex.retail.stock.biz.api.service.custom.type.custom.biztype/1.0.0/query', {}, (result) =>
      shownListOf(() => StockFlowBusinessTypeItem).read(result, 'business types'),
    ),

  /** One page, the latest movement first. */
  requestStockFlowList: ({ page, skuNo, startTime, endTime, businessTypes }: StockFlowRequest) =>
    callServer(
      'korvex.retail.stock.biz.stockbill.api/1.0.0/search',
      {
        page_no: page,
        page_size: PAGE_SIZE,
        sku_no: skuNo,
        start_time: startTime,
        end_time: endTime,
        business_types: businessTypes?.length ? CustomJsonSerialize.toListJson(businessTypes) : null,
      },
      (result) => PaginatorResponse.shownFromJson(result, (item) => StockFlowResultItem.fromJson(item)),
    ),
};
