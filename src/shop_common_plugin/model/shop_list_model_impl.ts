import type { ShopListModel } from '@/mediator_common_plugin';
import { bool, id, int, model, text } from '@/toolkit/model';

export class ShopListModelImpl
  extends model('ShopListModelImpl', {
    shopRole: int,
    storeLpnId: id,
    storeName: text,
    isOnlineOpen: bool,
    isOfflineOpen: bool,
    subjectName: text,
    expiredTime: text,
    logo: text,
    saasSolution: int,
    lifeCycleStatus: text,
    hqLpnId: id,
    joinType: int,
    storeStatus: text,
    orgCategory: text,
  })
  implements ShopListModel {}
