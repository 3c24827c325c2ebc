/*
 * Describes a place that holds stock, with its kind, its status and how it is run as codes.
 */
import { codeOf, eitherKeys, id, model, text } from '@/toolkit/model';

export enum WarehouseType {
  NONE = 0,
  SING = 1,
  STORE = 2,
  VIRTUAL = 3,
  FRONT_WAREHOUSE = 4,
}

/**
 * Enabled is 0, so compare with the member; a plain truth test would read it the wrong way round.
 */
export enum WarehouseStatus {
  enable = 0,
  disable = 1,
}

/** How a store is run. */
export enum WarehouseJoinType {
  /**
   * The fallback of `joinType`, kept apart from `none`, which is a code of its own.
   */
  unknown = -1,
  none = 0,
  directSale = 1,
  /** A franchise. */
  joinIn = 2,
  frontHouse = 3,
}

/** What holds stock: a warehouse, or a store. */
export class WarehouseModel extends model(
  'WarehouseModel',
  eitherKeys({
    contactName: text,
    contactPhone: text,
    deliveryContractStatus: text,
    address: text,
    groupId: id,
    name: text,
    warehouseId: id,
    type: codeOf(WarehouseType, WarehouseType.NONE),
    status: codeOf(WarehouseStatus, null),
    joinType: codeOf(WarehouseJoinType, WarehouseJoinType.unknown),
  }),
) {}
