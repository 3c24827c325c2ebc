import { RetailLogChannel } from '@/common_plugin/service/channel/retail_log_channel';
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';

const isMissing = (text: string | null | undefined): text is null | undefined | '' | 'null' =>
  !text || text === 'null';

export const MemberUtils = {
  /** The text without blanks around it; "" for none, and for the "null" that some records hold. */
  stringNullFilter: (text?: string | null) => (isMissing(text) ? '' : text.trim()),

  /** The same, with "_" for none. */
  stringNullReplace: (text?: string | null) => (isMissing(text) ? '_' : text.trim()),

  /** The day of a date or time in another form; "" for none, and what is no date as it stands. */
  dataFormatToDate(text: string | null | undefined, format = 'yyyy-MM-dd') {
    if (!text) return '';
    // A time with a zone may be another day here.
    if (/\d(Z|[+-]\d\d:?\d\d)$/i.test(text) && text.includes(':')) {
      return DateFormatUtils.formatDate(new Date(text), format);
    }
    // Cut, not parsed: a plain date would be midnight in another zone, and the lunar calendar has a 30th of February.
    const [, yyyy = '', MM = '', dd = ''] = /^(\d{4})-(\d\d)-(\d\d)/.exec(text) ?? [];
    return dd ? format.replace('yyyy', yyyy).replace('MM', MM).replace('dd', dd) : text;
  },

  logI: (message: string) => RetailLogChannel.info('member—', message),
};
