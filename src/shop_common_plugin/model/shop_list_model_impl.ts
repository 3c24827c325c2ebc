/*
 * Describes one store in the list from which a user chooses, with its id and name under stricter
 * rules than the other fields.
 */
import type { ShopListModel } from '@/mediator_common_plugin';
import { bool, id, int, model, text } from '@/toolkit/model';

/**
 * A lenient field missing from the reply, such as isOnlineOpen, is read as null, so users of these
 * must expect it.
 */
export class ShopListModelImpl
  extends model('ShopListModelImpl', {
    storeLpnId: id,
    storeName: text,
    // The others are only handed on to whoever has a store chosen.
    shopRole: int.lenient,
    isOnlineOpen: bool.lenient,
    isOfflineOpen: bool.lenient,
    subjectName: text.lenient,
    expiredTime: text.lenient,
    logo: text.lenient,
    saasSolution: int.lenient,
    lifeCycleStatus: text.lenient,
    hqLpnId: id.lenient,
    joinType: int.lenient,
    storeStatus: text.lenient,
    orgCategory: text.lenient,
  })
  implements ShopListModel {}
