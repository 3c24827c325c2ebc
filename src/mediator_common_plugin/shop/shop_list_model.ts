import type { Id } from '@/toolkit/model';

/** A store as a headquarters account sees it. */
export interface ShopListModel {
  shopRole: number | null;
  /** The store's shop id. */
  storeLpnId: Id | null;
  storeName: string | null;
  isOnlineOpen: boolean | null;
  isOfflineOpen: boolean | null;
  subjectName: string | null;
  expiredTime: string | null;
  /** The address of an image. */
  logo: string | null;
  saasSolution: number | null;
  lifeCycleStatus: string | null;
  /** The headquarters' shop id. */
  hqLpnId: Id | null;
  joinType: number | null;
  storeStatus: string | null;
  orgCategory: string | null;
}
