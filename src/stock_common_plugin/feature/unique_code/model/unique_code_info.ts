import { codeOf, idOrText, int, model, text } from '@/toolkit/model';

/** What has become of the one thing that bears a serial number. */
export enum UniqueCodeState {
  allInWarehouse = 1,
  allNotInWarehouse = 2,
  inRoad = 3,
  init = 4,
  sellOut = 5,
  purchaseReturn = 6,
  discard = 7,
  breakage = 8,
  exception = 9,
  abandon = 10,
  collarUse = 11,
  unknown = -1,
}

/** A serial number, as the server knows it. */
export class UniqueCodeInfo extends model('UniqueCodeInfo', {
  skuId: idOrText,
  /** The warehouse where it is, or was last. */
  lpnId: idOrText,
  state: codeOf(UniqueCodeState, UniqueCodeState.unknown).or(UniqueCodeState.unknown),
  locked: int,
  serialNo: text,
  vendorName: text,
  warehouseName: text,
}) {}
