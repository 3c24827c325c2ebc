/*
 * Plays 300 random deeds through the app's own services and compares the stock with a second
 * reckoning after each one. `shop` keeps that reckoning in `expected`, which changes only once the
 * app has been told that a deed succeeded. Bills that need approval lie in `waiting` until they
 * are approved, refused or voided; booked ones lie in `finished`, from where they can be taken
 * back. `expected`, like the stock itself, is in thousandths, keyed by store and SKU.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { StockOrderBizType } from '@/stock_common_plugin/common/definition/business_order_enum';
import { SupplyOrderRevertService } from '@/stock_common_plugin/common/service/revert/revert_service';
import { StockInOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_in_order_goods';
import { StockOutOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_out_order_goods';
import { StockInOutOrderService } from '@/stock_common_plugin/feature/inout_order/service/inout_order_service';
import { updateMaterialsGoodsByProducts } from '@/stock_common_plugin/feature/manufacture/model/materials';
import { ManufactureService } from '@/stock_common_plugin/feature/manufacture/service/manufacture_service';
import { StockOtherInService } from '@/stock_common_plugin/feature/other_in/service/other_in_service';
import {
  LOSS_OUT_API,
  StockOtherOutService,
} from '@/stock_common_plugin/feature/other_out/service/other_out_service';
import { AllotApplyGoods } from '@/stock_common_plugin/feature/stock_allot/model/allot_apply_goods';
import { AllotCreateRequest } from '@/stock_common_plugin/feature/stock_allot/model/allot_create_request';
import { StockAllotStatus, StockAllotType } from '@/stock_common_plugin/feature/stock_allot/model/allot_enum';
import { AllotOrder } from '@/stock_common_plugin/feature/stock_allot/model/allot_order';
import { AllotService } from '@/stock_common_plugin/feature/stock_allot/service/allot_service';
import { StockCheckShotCutEffect } from '@/stock_common_plugin/feature/stock_check/widget/shot_cut/stock_check_shot_cut_effect';
import { dice, type Id } from '../shop';
import { goods, nameOf } from './goods';
import { placeOf } from './holdings';
import { stockOf } from './stock_of';

/**
 * Only `transfer` touches THERE; all other deeds change the stock of HERE.
 */
const [HERE, THERE] = [41001, 41002];
/**
 * The path handed to `send` has to be the one its request calls, else the wrong reply is lost and
 * the expected rejection doesn't come.
 */
const OTHER_IN = 'korvex.retail.stock.create.otherin/1.0.0';
const OTHER_OUT = 'korvex.retail.stock.create.otherout/1.0.0';
const APPROVE = 'korvex.retail.stock.order.agree.inout/1.0.0';
const MAKE = 'korvex.retail.stock.create.manufactureorder/1.0.1';
const TRANSFER = 'korvex.retail.stock.biz.stockallot.api.create/1.1.0';

/** What a bill does to one SKU in one store, in thousandths. */
type Change = [skuId: Id, by: number, store?: number];
/**
 * Kept after its creation because approval books `changes` later, and taking back books them with
 * the opposite sign.
 */
interface Bill {
  billNo: string;
  business: number;
  changes: Change[];
}

/** Clerks and managers who do things at random, and the stock that must be there by what the app has told them. */
function shop(counter: ReturnType<typeof demoHost>, seed: string) {
  // All chance in here comes from this one dice, so one more roll anywhere changes the deeds that
  // follow for the same seed.
  const roll = dice(seed);
  const pick = <One>(list: readonly One[]) => list[roll(list.length)] as One;
  // Plain goods can be booked without naming a lot or a serial number, and locked ones are left
  // out because a check holds them.
  const counted = goods.rows.filter(({ kept, isLocked }) => kept === 'plain' && !isLocked).slice(0, 12);
  const platter = goods.rows.find((good) => nameOf(good) === '水果拼盘') ?? expect.fail('no platter');
  // Covers all goods in both stores, so that a change to an SKU which no deed has named shows up
  // too.
  const stocks = () =>
    Object.fromEntries(
      [HERE, THERE].flatMap((store) => goods.rows.map(({ id }) => [placeOf(store, id), stockOf(store, id)])),
    );
  // A snapshot of its own: from here on only `book` and `count` write to it.
  const expected = stocks();
  const waiting: Bill[] = [];
  const finished: Bill[] = [];

  // With `sign` -1 a change is undone: one of -2500 adds 2500 again.
  const book = (changes: readonly Change[], sign = 1) => {
    for (const [skuId, by, store = HERE] of changes) {
      const place = placeOf(store, skuId);
      expected[place] = (expected[place] ?? 0) + by * sign;
    }
  };
  // Removes the bill it picks, so none is decided or taken back twice. An empty list gives
  // undefined, which the callers check.
  const takeOne = (bills: Bill[]) => bills.splice(roll(bills.length), 1)[0];
  // One to three lines of 1 to 30 000 thousandths. The same SKU may come twice, and `book` then
  // adds up both.
  const someGoods = (sign: number): Change[] =>
    Array.from({ length: 1 + roll(3) }, () => [pick(counted).id, sign * (1 + roll(30_000))]);

  /** Of every fourth request the reply gets lost, and it is sent again. */
  async function send<Answer>(path: string, request: () => Promise<Answer>) {
    // Both attempts carry the same content, while the caller books just once after the second.
    // Were the server to book the repeated request again, the stock would differ from `expected`.
    if (roll(4) === 0) {
      await counter.lose(path);
      await expect(request()).rejects.toThrow('网络');
    }
    return request();
  }

  async function create(business: number, path: string) {
    // The kind of bill decides both the sign of its changes and the service that creates it.
    const isIn = business === StockOrderBizType.overFlowIn;
    const changes = someGoods(isIn ? 1 : -1);
    // The app's lines hold amounts without a sign, here in thousandths; the direction follows from
    // the service that gets them.
    const linesOf = <Line extends StockInOrderGoods | StockOutOrderGoods>(Line: new (own: object) => Line) =>
      changes.map(([skuId, by]) => Object.assign(new Line({ skuId }), { appAmount: Math.abs(by) }));
    // About half of the orders ask for approval, and those must not move stock before `approve`.
    const order = { check: roll(2) === 0, commitStatus: 1 as const };
    const billNo = await send(path, () =>
      isIn
        ? StockOtherInService.createOrder({ ...order, items: linesOf(StockInOrderGoods) })
        : StockOtherOutService.createOrder({ ...order, items: linesOf(StockOutOrderGoods) }, { api: path }),
    );
    (order.check ? waiting : finished).push({ billNo: billNo ?? '', business, changes });
    if (!order.check) book(changes);
  }

  async function approve() {
    const bill = takeOne(waiting);
    if (!bill) return;
    const { billNo, business, changes } = bill;
    // An answer with bad lines means that nothing was booked. The bill has left `waiting` by then
    // and isn't tried again.
    const badLines = await send(APPROVE, () => StockInOutOrderService.auditAccept(billNo, business, HERE));
    if (badLines) return;
    book(changes);
    finished.push(bill);
  }

  // A waiting bill has moved nothing yet, so there is nothing to book, and it never gets into
  // `finished`.
  async function end(isVoid: boolean) {
    const bill = takeOne(waiting);
    if (bill) await StockInOutOrderService.closeOrRefuse(bill.billNo, isVoid, HERE);
  }

  async function takeBack() {
    const bill = takeOne(finished);
    if (!bill) return;
    const order = { outBizBillNo: bill.billNo, copySelf: false, fromLpnId: HERE };
    // Taking back runs as a task, so its end is asked for separately, and only a status above 0
    // counts as done.
    const task = await SupplyOrderRevertService.revertOrder(order);
    const { status } = await SupplyOrderRevertService.queryTaskStatus(task);
    if (status > 0) book(bill.changes, -1);
  }

  async function count() {
    const { id, skuNo } = pick(counted);
    const order = StockCheckShotCutEffect.newOrder();
    const line = await StockCheckShotCutEffect.queryProductDetail(skuNo);
    // A count is entered in whole units, from 0 to 59, and replaces the stock instead of adding to
    // it: 42 makes it 42 000, whatever was there.
    line.appCheckAmount = roll(60);
    order.stockCheckItems = [line];
    await StockCheckShotCutEffect.stockCheckBatchCommit(order);
    expected[placeOf(HERE, id)] = line.appCheckAmount * 1000;
  }

  async function make() {
    const product = await ManufactureService.queryProductAndBom(platter.skuNo);
    const amount = 1 + roll(40);
    // Has to be set before the materials are reckoned from the product. It is in whole units,
    // whereas `standOutStock` is booked below as it stands, in thousandths.
    product.appManufactureAmountActual = amount;
    const materials = updateMaterialsGoodsByProducts([product]);
    const now = Date.now();
    const order = { warehouseId: HERE, start: now, end: now, products: [product], materials };
    await send(MAKE, () => ManufactureService.createOrUpdateManufactureOrder(order));
    book([
      [platter.id, amount * 1000],
      ...materials.map(({ skuId, standOutStock }): Change => [skuId, -(standOutStock ?? 0)]),
    ]);
  }

  /** There and back again, without anybody who confirms it. */
  async function transfer() {
    // Either direction, so that goods can also return to the store they came from.
    const [fromLpnId, toLpnId] = pick([
      [HERE, THERE],
      [THERE, HERE],
    ]) as [number, number];
    const changes = someGoods(1);
    const lines = changes.map(([skuId, by]) =>
      Object.assign(new AllotApplyGoods({ skuId }), { appAmount: by }),
    );
    const request = AllotCreateRequest(
      new AllotOrder({ fromLpnId, toLpnId, businessType: StockAllotType.inner }),
      lines,
      { isUpdate: false, isCommit: true, hasPermission: false, canAllotNoStock: true },
    );
    const billNo = await send(TRANSFER, () => AllotService.createOrUpdateAllotOrder(request));
    // Creation answers only with the number, so the status is read back before anything is booked.
    const { status } = await AllotService.allotOrderDetail(billNo);
    if (status !== StockAllotStatus.finished) return;
    // Each line counts twice: 3000 leaves one store as -3000 and enters the other as 3000, which
    // keeps the sum of both stores.
    book(
      changes.flatMap(([skuId, by]): Change[] => [
        [skuId, -by, fromLpnId],
        [skuId, by, toLpnId],
      ]),
    );
  }

  const { overFlowIn, goodsOut, lossOut } = StockOrderBizType;
  // The keys serve as names in the messages, and `transfer` is looked for by name at the end.
  const deeds = {
    bring: () => create(overFlowIn, OTHER_IN),
    use: () => create(goodsOut, OTHER_OUT),
    lose: () => create(lossOut, LOSS_OUT_API),
    approve,
    refuse: () => end(false),
    void: () => end(true),
    takeBack,
    count,
    make,
    transfer,
  };
  /** Does something, and says what, and how the app said it ended. */
  const doSomething = async () => {
    const name = pick(Object.keys(deeds) as (keyof typeof deeds)[]);
    // A refusal is a valid outcome: the deeds change `expected` only after their requests have
    // succeeded, so it must still match the stock.
    return deeds[name]().then(
      () => name,
      (error: Error) => `${name} (${error.message})`,
    );
  };
  return { doSomething, expected, stocks };
}

it('nothing appears or vanishes, whatever clerks and managers do', { timeout: 60_000 }, async () => {
  const counter = demoHost();
  await counter.set('taskQuestions', 0);
  // Differs from run to run; the messages name it, so that a failed run can be repeated by putting
  // its seed here.
  const seed = String(Date.now());
  const { doSomething, expected, stocks } = shop(counter, seed);
  const done: string[] = [];
  for (let turn = 0; turn < 300; turn++) {
    done.push(await doSomething());
    const told = `seed ${seed}, at last ${done.slice(-4).join(', ')}`;
    const now = stocks();
    // Compared after every turn, so that the last deed told is the one that broke the balance.
    expect(now, told).toEqual(expected);
    // Equality alone would let a shortage pass, since `expected` can fall below zero along with
    // the stock.
    expect(Math.min(...Object.values(now)), told).toBeGreaterThanOrEqual(0);
  }
  // A failed transfer is recorded with its message behind the name, so this asks for at least one
  // that ended without an error. With ten deeds, some thirty of the 300 turns are transfers.
  expect(new Set(done), `seed ${seed}`).toContain('transfer');
});
