import { id, model, text } from '@/toolkit/model';

/** A point of the shop where customers collect what they have ordered. */
export class ShopSelfFetchPointModelImpl extends model('ShopSelfFetchPointModelImpl', {
  alias: text,
  id,
  storeStatus: text.key('store_status'),
  orgCategory: text.key('org_category'),
}) {}
