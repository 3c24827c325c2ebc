/*
 * Answers three calls that lead from one to the next: a search lists goods with something left, a
 * good's id lists its customers, and a customer's snapshot_id lists what was brought and taken. No
 * balance is stored; each answer sums the signed moves again, so the figures can't drift from the
 * records. Quantities are in thousandths, and these calls only read.
 */
import { members } from '../member/members';
import { currentStore } from '../organisation/stores';
import { type Id, type Params, pageOf, records, serverApis, timeText } from '../shop';
import { staff } from '../staff/staff';
import { type Good, goods, nameOf, specText } from '../stock/goods';
import { spus } from '../stock/spus';
import { stockOf } from '../stock/stock_of';
import { amountText } from '../stock/texts';
import { type Deposit, firstDeposits } from './first_deposits';

/** What customers have left in the store; whatever can be taken out is the sum of what was brought and taken. */
const deposits = records<Deposit>('deposits', firstDeposits);

/**
 * Bringing 3000 and taking 1000 twice leaves 1000, which is one whole unit.
 */
const balanceOf = ({ moves }: Deposit) => moves.reduce((sum, { quantity }) => sum + quantity, 0);
const sumOf = (of: readonly Deposit[]) => of.reduce((sum, deposit) => sum + balanceOf(deposit), 0);
/**
 * Ids are compared as text because sku_id comes from a request. A deposit that is used up drops
 * out here, though its records can still be asked for by its id.
 */
const depositsOf = (skuId: Id) =>
  deposits.rows.filter((deposit) => String(deposit.skuId) === String(skuId) && balanceOf(deposit) > 0);

const goodJson = (good: Good) => ({
  lpn_id: currentStore().id,
  unit: good.unit,
  goods_image_url: spus.get(good.spuId).pictures[0] ?? null,
  sku_no: good.barcode,
  surplus_quantity: amountText(sumOf(depositsOf(good.id))),
  goods_id: good.spuId,
  sku_id: good.id,
  shop_name: currentStore().name,
  specifications: specText(good),
  product_name: nameOf(good),
  available_stock_quantity: amountText(stockOf(currentStore().id, good.id)),
});

/**
 * Part of a name is enough, but a number or barcode must match whole. An empty text is in every
 * name, so it finds all goods.
 */
const isSought = (good: Good, sought: string) =>
  nameOf(good).includes(sought) || [good.skuNo, good.barcode].includes(sought);

/** People who aren't members have no id. */
const customerJson = (deposit: Deposit) => {
  const member = members.find(deposit.memberId ?? 0);
  const good = goods.get(deposit.skuId);
  return {
    customer_phone: member?.phone ?? deposit.phone,
    customer_name: member?.name ?? deposit.name,
    customer_id: member?.id ?? null,
    balance: balanceOf(deposit) / 1000,
    storage_goods_info: {
      goods_name: nameOf(good),
      goods_no: good.barcode,
      snapshot_id: String(deposit.id),
    },
  };
};

/**
 * Numbers are given before the order is turned round, so the oldest move of deposit 610001 stays
 * JC6100010001 while the newest comes first. The sign only chooses the type; the amount itself is
 * never negative.
 */
const recordsOf = ({ id, skuId, moves }: Deposit) =>
  moves
    .map(({ at, quantity, clerkId }, index) => ({
      serial_no: `JC${id}${String(index + 1).padStart(4, '0')}`,
      operate_type: quantity < 0 ? 1 : 2,
      operate_num: amountText(Math.abs(quantity)),
      operated_at_desc: timeText(at),
      storage_goods_info: { unit: goods.get(skuId).unit },
      admin_info: { admin_id: String(clerkId), admin_name: staff.get(clerkId).name },
    }))
    .reverse();

export default serverApis({
  'korvex.retail.goodsstoreage.search.pagelist/1.0.0': (params: Params) => {
    const { name_or_sku_no: sought = '' } = params;
    // Several customers can hold the same good, and the set lists it once.
    const skuIds = new Set(deposits.rows.map(({ skuId }) => String(skuId)));
    const found = [...skuIds]
      .map((id) => goods.get(id))
      .filter((good) => depositsOf(good.id).length > 0 && isSought(good, sought));
    // The total covers all goods found, not just those on the page that is returned.
    const all = found.flatMap((good) => depositsOf(good.id));
    return { extra_data: { totalBalance: sumOf(all) / 1000 }, ...pageOf(found, params, goodJson) };
  },

  'korvex.retail.goodsstorage.query.detail/1.0.0': (params: Params) =>
    pageOf(depositsOf(params.sku_id), params, customerJson),

  'korvex.retail.trade.misc.goodsstorage.customer.record.detail.list/1.0.0/find': (params: Params) => {
    const { items, paginator } = pageOf(
      recordsOf(deposits.get(params.goods_snapshot_id)),
      params,
      (row) => row,
    );
    return { storage_records: { items, paginato: paginator } };
  },
});
