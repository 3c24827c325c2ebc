/*
 * Wraps a vendor as a list filter that sends its id. A choice in the popover yields a new filter
 * and leaves this one as it was.
 */
import { VendorModel } from '@/stock_common_plugin/feature/vendor/model/vendor_model';
import type { ListFilter } from '../../common/widget/stock_receipt/list/list_filter';
import { showVendorFilter } from './widget/vendor_filter_list_widget';

/** Shows only the orders of one vendor. */
export const vendorListFilter = ({ name, vendorId } = VendorModel.allVendorModel()): ListFilter => ({
  title: name,
  params: () => ({ vendorId }),
  async show(entry) {
    const chosen = await showVendorFilter(entry, vendorId);
    return chosen && vendorListFilter(chosen);
  },
});
