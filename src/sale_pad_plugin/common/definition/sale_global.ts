import { RetailLogChannel } from '@/common_plugin/service/channel/retail_log_channel';

/** What the sale pages share to write into the host's log and to show texts of the server. */
export const Salelobal = {
  logI: (place: string, message: string) => RetailLogChannel.info(`vantu_SaleLogKey—${place}`, message),

  /** The server also says "null" where it has no text. */
  stringEmptyReplace: (text: string | null | undefined, replacement: string) =>
    text && text !== 'null' ? text : replacement,
};
