import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import type { StockReceiptEditBasicInfo } from './order_edit_kind';
import { OrderEditBasicAction } from './order_edit_state';

/** What the headers of most orders say; each kind has its own order and labels. */
export const StockReceiptEditBasicInfoBuilder = {
  /** The day of a time in milliseconds. */
  businessTime: (label: string, time: number | null): StockReceiptEditBasicInfo => ({
    label,
    value: DateFormatUtils.toDate(time) ?? '-',
  }),

  /** A link that shows the photos. */
  attachment: (label: string, photos: string[] | null, link = '查看'): StockReceiptEditBasicInfo =>
    photos?.length
      ? { label, value: link, action: OrderEditBasicAction.viewAttachment(photos) }
      : { label, value: '-' },

  remark: (remark: string | null): StockReceiptEditBasicInfo => ({ label: '备注', value: remark || '-' }),
};
