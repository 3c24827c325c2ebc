import type { Id } from '@/toolkit/model';

/** What order lines take over from a product that was picked. */
export interface PickedSpu {
  name: string | null;
  unit: string | null;
  isSerialItem: boolean;
  isLotCodeItem: boolean;
  isShelfLifeWarning: number | null;
}

/** The same from the one of its SKUs that was picked. */
export interface PickedSku {
  skuId: Id;
  skuNo: string | null;
  spuId: Id | null;
  stockNum: number | null;
  specs: { v: string | null }[] | null;
}
