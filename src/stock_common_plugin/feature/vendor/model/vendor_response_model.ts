import { Paginator } from '@/common_plugin/model/paginator';
import { any, codeOf, eitherKeys, id, int, list, listOf, model, modelOf, text } from '@/toolkit/model';
import { PurchaseType } from '../../inout/model/purchase_type';
import { SettlementWay } from './settlement_way';

export class SettlementInfo extends model(
  'SettlementInfo',
  eitherKeys({
    bankAccount: text,
    bankCode: text,
    subBranchName: text,
    settlementWay: codeOf(SettlementWay, SettlementWay.unknow).required,
    bank: text,
    accountName: text,
    companyName: text,
    taxNumber: text,
    accountPeriod: text,
    bankAddress: text,
    paymentType: int,
  }),
) {}

export class AttachmentDocs extends model(
  'AttachmentDocs',
  eitherKeys({ attachmentUrl: text, attachmentName: text }),
) {}

/** One vendor, as the server keeps it. */
export class Item extends model(
  'VendorItem',
  eitherKeys({
    vendorId: id,
    remark: text,
    operatorName: text,
    attachmentDocs: listOf(() => AttachmentDocs),
    purchaseType: codeOf(PurchaseType, PurchaseType.unknow).required,
    createdAt: int,
    contractSwitch: int,
    weiXin: text,
    isDeleted: int,
    purchasePriceType: int,
    adminId: id,
    id,
    fax: text,
    email: text,
    updatedAt: int,
    settlementType: int,
    qq: text,
    vendorCategoryId: id,
    address: text,
    lpnId: id,
    settlementInfo: modelOf(() => SettlementInfo).required,
    vendorConcatInfos: list(any),
    version: int,
    contactsPhone: text,
    sno: text,
    phone: text,
    name: text,
    defaultVendor: int,
    logisticsType: int,
    contacts: text,
    skuNum: int,
    status: int,
  }),
) {}

export class VendorResponseModel extends model('VendorResponseModel', {
  paginator: modelOf(() => Paginator).required,
  items: listOf(() => Item).required,
}) {}
