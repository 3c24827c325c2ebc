/*
 * Asks the server for one page of activities with a fixed set of filters and reads the answer into
 * a page model. The caller picks the page number; the size is the same for each request.
 */
import { callServer } from '@/qel_net_plugin';
import { listOf, model } from '@/toolkit/model';
import { ThirdActivityModel } from '../model/third_activity_model';

/**
 * An answer without `items` reads as an empty page.
 */
class ThirdActivityPage extends model('ThirdActivityPage', {
  items: listOf(() => ThirdActivityModel).or([]),
}) {}

export const ThirdActivityService = {
  pageSize: 20,

  /** What the shop offers on platforms whose coupons have no code, one page. */
  queryThirdChannelActivityList: (pageNo: number) =>
    callServer(
      'korvex.retail.third.list.activity/1.0.0',
      {
        page_no: pageNo,
        page_size: ThirdActivityService.pageSize,
        third_activity_status: 1,
        kq_activity_status: 0,
        third_channel_type: 5,
        scene: 'checkout-verify',
      },
      (result) => ThirdActivityPage.fromJson(result),
    ),
};
