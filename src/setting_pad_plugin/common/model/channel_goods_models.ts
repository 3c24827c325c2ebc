/*
 * Reads goods from three differently keyed replies into the one shape of `GoodsVOState`, so that
 * later code needn't know the channel. Only the id is required; title and picture can be null.
 */
import { type Id, id, model, text } from '@/toolkit/model';

/** A good that a rule can name, of any channel. */
export interface GoodsVOState {
  id: Id;
  title: string | null;
  picUrl: string | null;
}

export class OnlineChannelGoods extends model('OnlineChannelGoods', {
  id: id.required.key('itemId'),
  title: text,
  picUrl: text,
}) {}

export class OfflineChannelGoods extends model('OfflineChannelGoods', {
  id: id.required.key('item_id'),
  title: text,
  picUrl: text.key('photo_url'),
}) {}

export class ExternalChannelGoods extends model('ExternalChannelGoods', {
  id: id.required.key('channelItemId'),
  title: text.key('itemName'),
  picUrl: text.key('photoUrl'),
}) {}
