import { id, model, text } from '@/toolkit/model';

/** A good that a rule can name, of any channel. */
export interface GoodsVOState {
  id: number | bigint | null;
  title: string | null;
  picUrl: string | null;
}

export class OnlineChannelGoods extends model('OnlineChannelGoods', {
  id: id.key('itemId'),
  title: text,
  picUrl: text,
}) {}

export class OfflineChannelGoods extends model('OfflineChannelGoods', {
  id: id.key('item_id'),
  title: text,
  picUrl: text.key('photo_url'),
}) {}

export class ExternalChannelGoods extends model('ExternalChannelGoods', {
  id: id.key('channelItemId'),
  title: text.key('itemName'),
  picUrl: text.key('photoUrl'),
}) {}
