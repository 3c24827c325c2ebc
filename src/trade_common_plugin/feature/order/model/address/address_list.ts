import { id, int, model, modelOf, text } from '@/toolkit/model';

export class Address extends model('Address', {
  country: text,
  province: text,
  city: text,
  areaCode: text,
  district: text,
  addressId: id,
  detail: text,
  postalCode: text,
}) {}

/** One change of where an order goes. */
export class AddressList extends model('AddressList', {
  /** "seller" for the shop's staff, anything else is the buyer. */
  role: text,
  address: modelOf(() => Address),
  buyerLastModifyTime: int,
  receiverName: text,
  addressModifyTime: int,
  logisticsType: text,
  receiverTel: text,
}) {
  /** In milliseconds: some senders count seconds. */
  get modifiedAt(): number {
    const time = this.addressModifyTime ?? 0;
    return time < 1e11 ? time * 1000 : time;
  }
}
