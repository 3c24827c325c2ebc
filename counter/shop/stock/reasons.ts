/*
 * Keeps the reasons a clerk can give for a loss or for other goods coming in or going out, and
 * answers two queries from them. One gives the reasons of one kind of business, the other the
 * kinds that take goods out, each with a flag that tells whether reasons exist. Both read the same
 * rows, so the flag agrees with what the first query finds.
 */
import { records, serverApis } from '../shop';
import { BUSINESS, BUSINESS_NAMES } from './business';

/** Why the shop's own orders are made. */
export interface Reason {
  id: number;
  name: string;
  business: number;
}

/**
 * An id is firstId plus the place of the name, so 盗损 is 201 + 3 = 204. A name put in the middle
 * shifts the ids of those after it.
 */
const NAMES: [business: number, firstId: number, names: string[]][] = [
  [BUSINESS.loss, 201, ['质量问题', '过期报损', '运输破损', '盗损']],
  [BUSINESS.otherIn, 301, ['盘盈', '赠品入库', '归还', '其他入库-寻回']],
  [BUSINESS.otherOut, 401, ['门店自用', '顾客试吃', '赠送', '其他出库-样品']],
];

const { otherOut, loss, transferOut, purchaseReturn, sale, onlineSale } = BUSINESS;
const OUT_OF_STOCK = [otherOut, loss, transferOut, purchaseReturn, sale, onlineSale];

export const reasons = records<Reason>('reasons', () =>
  NAMES.flatMap(([business, firstId, names]) =>
    names.map((name, index) => ({ id: firstId + index, name, business })),
  ),
);

export default serverApis({
  'korvex.retail.stock.biz.api.service.custom.type.custom/1.0.0/query': ({ business_detail_type }) =>
    reasons.rows
      .filter(({ business }) => business === Number(business_detail_type))
      .map(({ id, name }) => ({ id, name })),

  'korvex.retail.stock.biz.api.service.custom.type.custom.biztype//1.0.0/query': () =>
    OUT_OF_STOCK.map((businessDetailType) => ({
      businessDetailType,
      name: BUSINESS_NAMES[businessDetailType],
      hasCustomType: reasons.rows.some(({ business }) => business === businessDetailType),
    })),
});
