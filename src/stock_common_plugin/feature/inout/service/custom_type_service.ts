/*
 * Asks the server which custom types a business type has, and reads the answer into `CustomType`
 * objects; the call keeps nothing, so asking again sends a new request.
 */
import { callServer } from '@/qel_net_plugin';
import { shownListOf } from '@/toolkit/model';
import type { StockOrderBizType } from '../../../common/definition/business_order_enum';
import { CustomType } from '../model/custom_type';

const types = shownListOf(() => CustomType);

export const CustomTypeService = {
  /** The reasons that the shop has for one kind of order. */
  customTypeQuery: (business_detail_type: StockOrderBizType) =>
    callServer(
      'korvex.retail.stock.biz.api.service.custom.type.custom/1.0.0/query',
      { status: 1, business_detail_type },
      (result) => types.read(result, 'reasons'),
    ),
};
