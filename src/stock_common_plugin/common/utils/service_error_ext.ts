import type { ServiceError } from '@/qel_net_plugin';
import { ReadError } from '@/toolkit/model';
import { OrderErrorItems } from '../../feature/stock/model/order_error_items';

export const ServiceErrorExt = {
  /**
   * Reads the refused lines out of the error's data into its `errorDataInfo`. Other data is left alone: the clerk
   * must see the server's own reason, not why this could not be read.
   */
  transformErrorDataToOrderErrorItems(error: ServiceError) {
    try {
      const refused = OrderErrorItems.fromJson(error.errorData);
      if (refused.errorItems?.length) error.errorDataInfo = refused;
    } catch (other) {
      if (!(other instanceof ReadError)) throw other;
    }
  },
};
