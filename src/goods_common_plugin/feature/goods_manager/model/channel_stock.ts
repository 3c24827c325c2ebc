import { int, model, snakeKeys, text } from '@/toolkit/model';

/** What one sales channel has of a goods. */
export class ChannelStock extends model(
  'ChannelStock',
  snakeKeys({
    /** The id of a `SellableStockChannel`. */
    channel: int,
    channelName: text,
    totalStockNumStr: text,
  }),
) {}
