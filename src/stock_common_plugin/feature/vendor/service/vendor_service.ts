import { callServer } from '@/qel_net_plugin';
import { VendorResponseModel } from '../model/vendor_response_model';

const PAGE_SIZE = 20;

export const VendorService = {
  /** One page of the vendors, or of those whose name or phone number has the text in it. */
  queryList: (pageNo: number, { name }: { name?: string } = {}) =>
    callServer(
      'korvex.retail.vendor.query.dropdownlist/1.0.0',
      { page_size: PAGE_SIZE, page_no: pageNo, name_or_phone: name },
      (result) => VendorResponseModel.fromJson(result),
    ),
};
