import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { refuse, serverApis } from '../shop';
import { sentOf, transfers } from './transfers';

/** Who carries parcels, by the codes that the server knows them by. */
export const carriers = [
  { code: '101', name: '顺路快运' },
  { code: '102', name: '同城速递' },
  { code: '103', name: '北辰物流' },
];

const textOf = (time: number) => DateFormatUtils.toDateAndTime(time);

export default serverApis({
  /** The way of a parcel, the newest event first. */
  'korvex.retail.stock.scm.biz.logistics.api.query/1.0.0/logistics': ({ logistics_order_no }) => {
    const transfer = transfers.rows.find(({ parcel }) => parcel?.number === logistics_order_no);
    const sentAt = transfer && sentOf(transfer)?.createdAt;
    if (!sentAt) refuse(404, '暂无物流信息');
    const events = ['快件已揽收', '快件已到达城西分拣中心'].map((context, index) => ({
      context,
      time: textOf(sentAt + index * 1000),
      status: '在途',
    }));
    return {
      nu: logistics_order_no,
      name: transfer?.parcel?.companyName,
      data: JSON.stringify(events.reverse()),
    };
  },
});
