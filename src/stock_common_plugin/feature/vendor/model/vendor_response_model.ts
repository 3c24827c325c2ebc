/*
 * Describes the server's answer to a search for vendors: a paginator and the vendors of that page.
 * Only `vendorId` is required of a vendor, and most other fields are taken as `any`, so their
 * values need checking before use. `id` is a field apart from `vendorId`.
 */
import { Paginator } from '@/common_plugin/model/paginator';
import { any, eitherKeys, id, model, modelOf, shownListOf, text } from '@/toolkit/model';

/** One vendor, as the server keeps it. Pages read its id and its name. */
export class Item extends model(
  'VendorItem',
  eitherKeys({
    vendorId: id.required,
    name: text,
    remark: any,
    operatorName: any,
    attachmentDocs: any,
    purchaseType: any,
    createdAt: any,
    contractSwitch: any,
    weiXin: any,
    isDeleted: any,
    purchasePriceType: any,
    adminId: any,
    id: any,
    fax: any,
    email: any,
    updatedAt: any,
    settlementType: any,
    qq: any,
    vendorCategoryId: any,
    address: any,
    lpnId: any,
    settlementInfo: any,
    vendorConcatInfos: any,
    version: any,
    contactsPhone: any,
    sno: any,
    phone: any,
    defaultVendor: any,
    logisticsType: any,
    contacts: any,
    skuNum: any,
    status: any,
  }),
) {}

/**
 * Neither part is required, so readers must allow for a missing one.
 */
export class VendorResponseModel extends model('VendorResponseModel', {
  paginator: modelOf(() => Paginator),
  items: shownListOf(() => Item),
}) {}
