/*
 * Models the buyer of an order and its destination, which is either described by delivery fields
 * or by a pickup place nested in the address. No field is required or has a fallback of its own,
 * so readers must allow for absent values throughout.
 */
import { id, int, model, modelOf, snakeKeys, text } from '@/toolkit/model';

/**
 * Keys on the wire derive from the property names, `buyerPhone` from `buyer_phone`, so renaming a
 * property changes what is read. `customerType` stays a bare number, without a list of known
 * codes.
 */
export class BuyerInfoEntity extends model(
  'BuyerInfoEntity',
  snakeKeys({
    lpnId: id,
    orderNo: text,
    buyerId: id,
    buyerPhone: text,
    customerType: int,
    customerId: id,
    customerName: text,
    name: text,
    groupIsHeader: int,
  }),
) {}

/** A place where customers fetch their orders. */
export class SelfFetchInfoBO extends model(
  'SelfFetchInfoBO',
  snakeKeys({
    businessHours: text,
    updatedTimeDesc: text,
    province: text,
    distance: text,
    name: text,
    city: text,
    area: text,
    userTel: text,
    userName: text,
    address: text,
  }),
) {}

/** Where an order goes, and to whom. */
export class OrderAddressInfoEntity extends model(
  'OrderAddressInfoEntity',
  snakeKeys({
    receiverName: text,
    receiverTel: text,
    privacyRecipientPhone: text,
    backupRecipientPhone: text,
    lpnId: id,
    orderNo: text,
    deliveryCountry: text,
    deliveryProvince: text,
    deliveryCity: text,
    deliveryDistrict: text,
    /** Street and house. */
    deliveryStreet: text,
    deliveryPostalCode: text,
    selfFetchId: id,
    selfFetchInfo: modelOf(() => SelfFetchInfoBO),
    selfFetchTime: text,
    deliveryStartTime: int,
    deliveryEndTime: int,
    addressExtra: text,
    expectDeliveryTimeDesc: text,
    expectSelfFetchTimeDesc: text,
    expectDeliveryTypeDesc: text,
  }),
) {}
