/*
 * Answers the app's requests to create, change, review, close, find and read transfers of goods
 * between warehouses. `create` and `update` both end in `save`, which writes the request into the
 * stored transfer, checks it and picks its next status. A transfer that needs no review goes on to
 * `pass` at once, the others get there through `check`. The status of the stored transfer decides
 * which request is accepted, so each handler looks at it before it changes anything. Quantities
 * are thousandths of the stock unit and prices are fen.
 */
import { MapExt } from '@/common_plugin/utils/map_ext';
import { readJson } from '@/toolkit/host_link';
import { readDeclared, setting } from '../../host/settings';
import { currentStore } from '../organisation/stores';
import { allWarehouses } from '../organisation/warehouses';
import { type Params, pageOf, refuse, serverApis } from '../shop';
import {
  PRICE_TYPE,
  TRANSFER_STATUS,
  TRANSFER_TYPE,
  type Transfer,
  type TransferLine,
  type TransferReview,
  transferNoOf,
} from './first_transfers';
import { goods } from './goods';
import { sendTransfer } from './move_transfer';
import { checkUnits } from './order_lines';
import { beginQuick, goOn } from './quick_transfers';
import { refuseLines } from './refused_lines';
import { isBetween, isNamed } from './search_words';
import { stockSwitches } from './settings';
import { stockOf } from './stock_of';
import { amountOf, costOf } from './texts';
import { transferHeader, transferItem, transferRow } from './transfer_json';
import { transferOf, transfers } from './transfers';

const { waiting, toSend, refused, closed, draft } = TRANSFER_STATUS;

/**
 * Copied into each transfer when it is saved, so a later change of the setting leaves waiting
 * transfers as they are. Both kinds of review lead to the same waiting status.
 */
const review = setting<TransferReview>({
  name: 'transferReview',
  title: '调拨审核',
  initial: 'none',
  choices: [
    ['none', '无需审核'],
    ['byStore', '调出门店审核'],
    ['byCenter', '总部审核'],
  ],
});

/** What the app says when quick transfers have been switched off meanwhile. */
const QUICK_IS_OFF = 223014048;
/**
 * Compared with `shopType`, whereas `FRANCHISE` below is compared with the `joinType` of a
 * warehouse: two separate sets of numbers.
 */
const HEAD_OFFICE = 1;
const FRANCHISE = 2;

/** A line as the app sends it. One without a price keeps the one that it had. */
function lineOf(item: Params, before: readonly TransferLine[], isReview: boolean): TransferLine {
  const good = goods.get(item.sku_id);
  const { order_unit: orderUnit = null, order_unit_apply_num_str: ordered } = item;
  // "2.5" becomes 2500 here, the scale that `stockOf` and the stored lines use.
  const quantity = amountOf(item.apply_num_str);
  checkUnits(good, quantity, ordered ?? null, orderUnit);
  // Ids are compared as text, so 800015 and "800015" are the same SKU.
  const old = before.find(({ skuId }) => String(skuId) === String(good.id));
  // `costOf` gives null for a missing, empty or masked price such as "***", and then the old price
  // stays. "0" is a real price and replaces the old one.
  const price = costOf(item.delivery_price_str) ?? old?.price ?? null;
  // A reviewer's change leaves `askedPrice` at what was first asked: 500 fen changed to 450 and
  // then to 400 still has 500 there. Outside a review both prices move together.
  return {
    skuId: good.id,
    quantity,
    orderUnit: orderUnit === good.unit ? null : orderUnit,
    price,
    askedPrice: isReview && old ? (old.askedPrice ?? old.price) : price,
  };
}

function checkSides({ fromId, toId, priceType }: Transfer) {
  // The ids are compared strictly, which is why `save` turns them into numbers first. An unknown
  // id finds nothing and is refused below like a closed warehouse.
  const [from, to] = [fromId, toId].map((id) => allWarehouses().find((warehouse) => warehouse.id === id));
  if (!from?.isOpen || !to?.isOpen || fromId === toId) refuse(400, '请选择调出和调入的仓库/门店');
  // Only the receiver matters here; a franchise store may be the sender at cost price.
  if (priceType === PRICE_TYPE.cost && to.joinType === FRANCHISE) refuse(400, '加盟门店暂不支持成本价调拨');
}

function checkLines({ fromId, lines }: Transfer, needsStock: boolean) {
  if (lines.length === 0) refuse(400, '单据没有商品');
  // Errors of all lines are gathered first, so that the clerk sees them together and not one per
  // attempt.
  refuseLines(
    lines.flatMap(({ skuId, quantity }) => {
      // Written as a negation to catch NaN too, which `amountOf` gives for text that is no number;
      // `quantity <= 0` would let it through.
      if (!(quantity > 0)) return [{ skuId, errorMsg: '数量必须大于0' }];
      return needsStock && stockOf(fromId, skuId) < quantity ? [{ skuId, errorMsg: '库存不足' }] : [];
    }),
  );
}

/** Nothing stands between it and the sender any more. */
function pass(transfer: Transfer) {
  // Quick transfers leave here and never get the `toSend` status from this function.
  if (transfer.type === TRANSFER_TYPE.quick) return beginQuick(transfer);
  // Set before the sending, which moves the status on; set afterwards, it would overwrite that.
  transfer.status = toSend;
  if (!stockSwitches.transferOutNeedConfirm.value) sendTransfer(transfer);
}

function save(transfer: Transfer, params: Params) {
  const isReview = params.pending_check_edit === true;
  // The new values are built in full before they are assigned, so `lineOf` still sees the old
  // lines and their prices. The object itself stays the same one and keeps its id, number and
  // creation time.
  Object.assign(transfer, {
    type: params.business_type,
    fromId: Number(params.from_lpn_id),
    toId: Number(params.to_lpn_id),
    priceType: params.price_type,
    arrival: params.estimated_arrival_time ?? null,
    remark: params.remark ?? null,
    lines: params.business_order_items.map((item: Params) => lineOf(item, transfer.lines, isReview)),
  });
  // The checks read the transfer and not the request, so they have to come after the assignment.
  checkSides(transfer);
  checkLines(transfer, params.need_check_out_num === true);
  const isQuick = transfer.type === TRANSFER_TYPE.quick;
  if (isQuick && !readDeclared('SUPPLY/stock_inner_allot_config')) refuse(QUICK_IS_OFF, '调拨类型已停用');
  // A reviewer's edit ends here: the transfer keeps waiting, with the kind of review it was saved
  // with, until `check` decides on it.
  if (isReview) return transfer.billNo;
  transfer.review = review.value;
  // Anything but 1 only stores the transfer, and a refused one becomes a draft again.
  if (params.commit_status !== 1) transfer.status = draft;
  else if (transfer.review !== 'none') transfer.status = waiting;
  else pass(transfer);
  return transfer.billNo;
}

function create(params: Params) {
  const id = transfers.nextId();
  // With no lines yet, `lineOf` finds no earlier price. The cast is needed because sides, type and
  // price type come only with `save`.
  const begun = { id, billNo: transferNoOf(id), createdAt: Date.now(), status: draft, lines: [] };
  return save(transfers.add(begun as unknown as Transfer), params);
}

function update(params: Params) {
  const transfer = transferOf(params.biz_bill_no);
  // During a review only a waiting transfer can be edited, otherwise only one that is a draft or
  // was refused.
  const open: number[] = params.pending_check_edit ? [waiting] : [draft, refused];
  if (!open.includes(transfer.status)) refuse(400, '该单据当前状态不能修改，请刷新后重试');
  return save(transfer, params);
}

function check({ biz_bill_nos, is_ok, refused_reason = null }: Params) {
  for (const billNo of readJson(biz_bill_nos) as string[]) {
    const transfer = transferOf(billNo);
    // Keeps a transfer from being approved twice, which would send its goods twice.
    if (transfer.status !== waiting) refuse(400, '该单据当前状态不能审核，请刷新后重试');
    if (is_ok) pass(transfer);
    else Object.assign(transfer, { status: refused, refusedReason: refused_reason });
  }
  return true;
}

function close({ biz_bill_no }: Params) {
  const transfer = transferOf(biz_bill_no);
  // `toReceive` is left out because the goods are already on their way by then. `closed` is left
  // out too, so closing a second time is refused.
  const open: number[] = [draft, waiting, toSend, refused];
  if (!open.includes(transfer.status)) refuse(400, '该单据当前状态不能作废，请刷新后重试');
  transfer.status = closed;
  return true;
}

/** A store sees what it sends or receives, the head office all. */
const isOurs = ({ fromId, toId }: Transfer) =>
  readDeclared('shopType') === HEAD_OFFICE || [fromId, toId].includes(currentStore().id);

function search(params: Params) {
  const { order_status, name_or_no = '', from_lpn_id, to_lpn_id } = params;
  // The status is not filtered here, so the counts below stay the same whichever status the app is
  // showing. A side that isn't given is compared with itself and so matches.
  const found = transfers.rows
    .filter((one) => isOurs(one) && isBetween(one.createdAt, params) && isNamed(one, name_or_no))
    .filter(({ fromId, toId }) => (from_lpn_id ?? fromId) === fromId && (to_lpn_id ?? toId) === toId)
    .sort((one, other) => other.createdAt - one.createdAt || other.id - one.id);
  // A missing status or 0 shows everything found.
  const shown = found.filter(({ status }) => !order_status || order_status === status);
  const countOf = (wanted: number) => found.filter(({ status }) => status === wanted).length;
  const page = pageOf(shown, params, transferRow);
  return MapExt.camelToSnakeCase({
    waitCommitNum: countOf(draft),
    toCheckNum: countOf(waiting),
    toOutNum: countOf(toSend),
    toInNum: countOf(TRANSFER_STATUS.toReceive),
    refusedNum: countOf(refused),
    data: page,
    paginator: page.paginator,
  });
}

const linesOf = (params: Params) => {
  const transfer = transferOf(params.biz_bill_no);
  // `transferItem` is called once for the page, so the orders behind it are looked up once and not
  // for each line.
  return pageOf(transfer.lines, params, transferItem(transfer));
};

export default serverApis({
  'korvex.retail.stock.biz.stockallot.api.create/1.1.0': create,
  'korvex.retail.stock.biz.stockallot.api.update/1.1.0': update,
  'korvex.retail.stock.biz.stockallot.api/1.0.0/check': check,
  'korvex.retail.stock.biz.stockallot.api/1.0.0/close': close,

  'korvex.retail.stock.biz.stockallot.api/1.0.0/queryone': ({ biz_bill_no }) => {
    const transfer = transferOf(biz_bill_no);
    // Comes before the header is built, so that the answer shows what it changes in the transfer.
    goOn(transfer);
    return transferHeader(transfer);
  },
  'korvex.retail.purchase.allot.item.page.query/1.0.0': linesOf,
  'korvex.retail.stock.search.interorder.items/1.0.0/search': linesOf,
  'korvex.retail.search.biz.stockallot.api/1.0.0/search': search,
  'korvex.retail.transfer.search.in/1.0.0': search,
  'korvex.retail.transfer.search.out/1.0.0': search,

  'korvex.retail.stock.scm.warehouse.config.api/1.0.0/queryifneedcheck': () => ({
    allot_check_switch: review.value !== 'none',
    allot_group_check_switch: review.value === 'byCenter',
  }),
});
