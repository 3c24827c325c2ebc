import { MapExt } from '@/common_plugin/utils/map_ext';
import { currentStore } from '../organisation/stores';
import { moment, pageOf, records, serverApis } from '../shop';
import type { Good } from './goods';

export interface Vendor {
  id: number;
  name: string;
  phone: string;
  contact: string;
  /** 0 sells to us, 1 has us sell for him, 2 shares the takings. */
  purchaseType: number;
  /** 1 is paid before the goods come, 2 after, 3 by what is sold. */
  settlementWay: number;
}

const TRADES = '果业 蔬菜 粮油 乳业 饮品 食品 日化 纸业 服饰'.split(' ');
const PLACES = '绿源 鑫达 东湖 万丰 华盛'.split(' ');

export const vendors = records<Vendor>('vendors', () =>
  PLACES.flatMap((place) => TRADES.map((trade) => `${place}${trade}`)).map((name, index) => ({
    id: 52001 + index,
    name: `${name}有限公司`,
    phone: `137${String(10_000_000 + index * 1357).padStart(8, '0')}`,
    contact: `${'王李张刘陈'[index % 5]}经理`,
    purchaseType: index % 3,
    settlementWay: 1 + (index % 3),
  })),
);

/** What one of the stock unit costs in the next purchase, in fen: more than the last time. */
export const askedCost = ({ cost }: Good) => cost + 10;

const vendorJson = (vendor: Vendor) =>
  MapExt.camelToSnakeCase({
    id: vendor.id,
    vendorId: vendor.id,
    name: vendor.name,
    sno: `GYS${vendor.id}`,
    phone: vendor.phone,
    contacts: vendor.contact,
    contactsPhone: vendor.phone,
    address: '杭州市物流路 18 号',
    lpnId: currentStore().hqId,
    purchaseType: vendor.purchaseType,
    purchasePriceType: 0,
    settlementType: 1,
    settlementInfo: {
      settlementWay: vendor.settlementWay,
      companyName: vendor.name,
      accountPeriod: '30',
      paymentType: 1,
    },
    attachmentDocs: [],
    vendorConcatInfos: [],
    createdAt: moment(-200),
    updatedAt: moment(-20),
    isDeleted: 0,
    defaultVendor: 0,
    status: 1,
    version: 1,
  });

export default serverApis({
  'korvex.retail.vendor.query.dropdownlist/1.0.0': (params) => {
    const { name_or_phone: word = '' } = params;
    const found = vendors.rows.filter(({ name, phone }) => name.includes(word) || phone.includes(word));
    return pageOf(found, params, vendorJson);
  },
});
