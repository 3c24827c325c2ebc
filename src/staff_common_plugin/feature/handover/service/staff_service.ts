import { callServer } from '@/qel_net_plugin';
import { StaffResponseModel } from '../model/staff_response_model';

export const StaffService = {
  /** The shift of an id; without one, the shift in progress. */
  queryStaffDetail: (shiftWorkId: string | null = null) =>
    callServer(
      'korvex.retail.trademanager.shiftworkdetail/1.0.0/get',
      { shiftWorkId, filter_third_coupon_pay_promotion_data: true },
      (result) => StaffResponseModel.fromJson(result),
    ),
};
