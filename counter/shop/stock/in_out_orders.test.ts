/*
 * Runs the app's own services for outgoing stock orders against the demo host and checks the
 * orders and the stock that come of it. Orders are made by `createOut`, then approved, refused or
 * edited through the services, while `stockOf` reads the result directly from the demo data. Every
 * test calls `demoHost` first and reckons from the initial stock, such as 96 cans of beer, so none
 * may depend on what another has booked. Plain numbers are thousandths of a unit, and the `Str`
 * fields are whole units.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { StockOrderBizType } from '@/stock_common_plugin/common/definition/business_order_enum';
import { InOutLotCode } from '@/stock_common_plugin/feature/inout/model/in_out_lot_code';
import { InOutOrderStatus } from '@/stock_common_plugin/feature/inout/model/in_out_order_status';
import { StockOutOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_out_order_goods';
import { CustomTypeService } from '@/stock_common_plugin/feature/inout/service/custom_type_service';
import { StockInOutOrderService } from '@/stock_common_plugin/feature/inout_order/service/inout_order_service';
import { OtherOutBatchDiffManager } from '@/stock_common_plugin/feature/other_out/definition/other_out_batch_diff_manager';
import { StockOtherOutService } from '@/stock_common_plugin/feature/other_out/service/other_out_service';
import { goods } from './goods';
import { saleStockOf, stockOf } from './stock_of';

/**
 * `createOut` names no warehouse, yet its orders are read back under this one, so it has to be the
 * store that the demo host starts in.
 */
const HERE = 41001;
/**
 * An id is 800001 plus the place in `goods`, here 11, 17 and 25. Goods put in before these on the
 * shelves would shift them.
 */
const [MILK, BEER, HEADPHONES] = [800012, 800018, 800026];
const AGREE = 'korvex.retail.stock.order.agree.inout/1.0.0';

const lineOf = (skuId: number | bigint, amount: number) => {
  const line = new StockOutOrderGoods({ skuId });
  line.appStockOutAmount = amount;
  return line;
};

/**
 * Gives the bill number of a new order. With commitStatus 1 it is submitted and waits for
 * approval, with 0 it stays a draft.
 */
async function createOut(items: StockOutOrderGoods[], { commitStatus = 1 as 0 | 1, check = true } = {}) {
  const [reason] = await CustomTypeService.customTypeQuery(StockOrderBizType.goodsOut);
  const customType = Number(reason?.id);
  return (await StockOtherOutService.createOrder({ customType, check, commitStatus, items })) ?? '';
}

const headerOf = (bizBillNo: string) =>
  StockInOutOrderService.queryOutOrderDetail({ bizBillNo, warehouseId: HERE });

it('stock changes when the manager has approved an order, and a refused one says why', async () => {
  const counter = demoHost();
  await counter.set('taskQuestions', 0);
  const approved = await createOut([lineOf(BEER, 3000)]);
  // Submitting alone moves nothing; the three cans leave only with the approval.
  expect(stockOf(HERE, BEER)).toBe(96_000);
  expect(await headerOf(approved)).toMatchObject({
    status: InOutOrderStatus.preReview,
    customTypeName: '门店自用',
    itemsNum: 1,
  });
  // The first approval fails with a network error and the second goes through. The 93,000 below
  // shows that the 3000 were booked once, not twice.
  await counter.lose(AGREE);
  const approve = () => StockInOutOrderService.auditAccept(approved, StockOrderBizType.goodsOut, HERE);
  await expect(approve()).rejects.toThrow('网络');
  expect(await approve()).toBeNull();
  expect(stockOf(HERE, BEER)).toBe(93_000);

  const refused = await createOut([lineOf(BEER, 5000)]);
  // With false the order ends as rejected, and the reason comes back in its header.
  await StockInOutOrderService.closeOrRefuse(refused, false, HERE, { refuseReason: '太多了' });
  expect(await headerOf(refused)).toMatchObject({
    status: InOutOrderStatus.rejected,
    refusedReason: '太多了',
  });
  expect(stockOf(HERE, BEER)).toBe(93_000);
  const { data, refuseNum } = await StockInOutOrderService.queryInOutOrder({
    ...{ page_no: 1, page_size: 20, order_types: '[4]', stock_out_types: '[416]', status: '[8]' },
  });
  expect(data?.[0]?.bizBillNo).toBe(refused);
  // Holds only while the refused orders fit on the one page of 20 that was asked for.
  expect(refuseNum).toBe(data?.length);
});

it('an approval that has failed is asked for anew, not for the failed one again', async () => {
  const counter = demoHost();
  await counter.set('taskQuestions', 0);
  const billNo = await createOut([lineOf(BEER, 3000)]);
  const approve = () => StockInOutOrderService.auditAccept(billNo, StockOrderBizType.goodsOut, HERE);
  // Makes the approval end in failure after it was sent, unlike a lost reply. The next attempt
  // must get through, so this answer may serve only once.
  await counter.answer('korvex.retail.stock.order.query.audit.result/1.0.0', {
    status: -1,
    result: '商品盘点中',
  });
  await expect(approve()).rejects.toThrow('商品盘点中');
  expect(await approve()).toBeNull();
  // Each attempt needs a number of its own: under the old one the server could only tell of the
  // approval that has failed.
  const [first, second] = (await counter.sent(AGREE)) as { idempotent_no: string }[];
  expect(second?.idempotent_no).not.toBe(first?.idempotent_no);
});

it('an approval gives the address of the list of lines that cannot be booked', async () => {
  const counter = demoHost();
  await counter.set('taskQuestions', 0);
  // One can more than the 96 in stock. The order can still be submitted, as the shortage shows
  // only at the approval.
  const billNo = await createOut([lineOf(BEER, 97_000)]);
  // The approval resolves with a link here instead of throwing; null would mean that it was
  // booked. The order stays open for review.
  const link = await StockInOutOrderService.auditAccept(billNo, StockOrderBizType.goodsOut, HERE);
  expect(link).toContain('https://');
  expect((await headerOf(billNo)).status).toBe(InOutOrderStatus.preReview);
});

it('an order of 150 lines opens whole, each line with its stock', async () => {
  demoHost();
  // Only plain goods, as the others would need lots or serial numbers on their lines.
  const sold = goods.rows.filter(({ kept, id }) => kept === 'plain' && stockOf(HERE, id) > 0);
  // The first SKU comes again at the end, so 150 lines hold 149 different SKUs. This takes at
  // least 149 plain goods in stock.
  const items = [...sold.slice(0, 149), ...sold.slice(0, 1)].map(({ id }) => lineOf(id, 1000));
  const billNo = await createOut(items, { commitStatus: 0 });
  const lines = await StockInOutOrderService.queryAllOutOrderGoodsList(billNo, HERE);
  expect(lines).toHaveLength(150);
  for (const { skuId, appCanOutAmount, appStockOutAmount, name } of lines)
    expect([appCanOutAmount, appStockOutAmount, name]).toEqual([
      saleStockOf(HERE, goods.get(skuId)),
      1000,
      expect.any(String),
    ]);
});

it('a draft keeps its lots and serial numbers, and sends only what has changed in them', async () => {
  demoHost();
  const milk = new StockOutOrderGoods({ skuId: MILK, isLotCodeItem: true });
  // Two of each lot, which makes 4 for the line. The 24 in stock are split evenly, hence the
  // surplus of 12 in both lots below.
  milk.appLotCodes = ['NN2401', 'NN2402'].map((lotCode) => new InOutLotCode({ lotCode, stockNumStr: '2' }));
  const appSerialNos = ['EJ2401', 'EJ2402'];
  const headphones = new StockOutOrderGoods({ skuId: HEADPHONES, isSerialItem: true, appSerialNos });
  const billNo = await createOut([milk, headphones], { commitStatus: 0 });

  const saved = await StockInOutOrderService.queryAllOutOrderGoodsList(billNo, HERE);
  // Serial numbers and lots come by queries of their own and are put on the saved lines before
  // these are copied, so that the comparison starts from the full draft.
  const serialNos = await StockInOutOrderService.queryGoodsSerialNoMapInOrderAll(billNo);
  const lots = await StockInOutOrderService.queryInOutOrderLotCodeInfosMap(billNo, false, [MILK], HERE);
  for (const line of saved) {
    line.appSerialNos = serialNos.get(line.skuId) ?? [];
    line.appLotCodes = lots.get(line.skuId) ?? [];
  }
  expect(saved.map(({ appStockOutAmountStr }) => appStockOutAmountStr)).toEqual(['4', '2']);
  expect(saved[0]?.appLotCodes).toMatchObject([
    { lotCode: 'NN2401', stockNumStr: '2', surplusNumStr: '12' },
    { lotCode: 'NN2402', stockNumStr: '2', surplusNumStr: '12' },
  ]);

  // The copies need lists of their own: if `pop` and `shift` reached the saved lines too, there
  // would be no difference left to send.
  const edited = saved.map((line) => line.copy());
  edited[0]?.appLotCodes.pop();
  edited[1]?.appSerialNos.shift();
  await StockInOutOrderService.updateInoutOrder(
    {
      bizBillNo: billNo,
      businessDetailType: StockOrderBizType.goodsOut,
      commitStatus: 1,
      warehouseId: HERE,
    },
    OtherOutBatchDiffManager.diffOrderItemsForSubmit(edited, saved),
  );
  // Submitting the changed draft books it without a separate approval. NN2401 falls from 12 to 10,
  // and NN2402, taken off the order, keeps its 12.
  expect([stockOf(HERE, MILK, 'NN2401'), stockOf(HERE, MILK, 'NN2402')]).toEqual([10_000, 12_000]);
  expect(await StockInOutOrderService.queryGoodsSerialNosInOrder(billNo, HEADPHONES, HERE)).toEqual([
    'EJ2402',
  ]);
  // Of four headphones only EJ2402 has gone, as EJ2401 was taken off the draft.
  expect(stockOf(HERE, HEADPHONES)).toBe(3000);
});

it('ten pieces and two of the same are two lines, in a new order and in a changed one', async () => {
  demoHost();
  const billNo = await createOut([lineOf(BEER, 10_000), lineOf(MILK, 1000), lineOf(BEER, 2000)], {
    commitStatus: 0,
  });
  const saved = await StockInOutOrderService.queryAllOutOrderGoodsList(billNo, HERE);
  const edited = saved.map((line) => line.copy());
  // A function, as it is called both before and after the edit: untouched copies must give no
  // changes at all.
  const changes = () => OtherOutBatchDiffManager.diffOrderItemsForSubmit(edited, saved);
  expect(edited.map(({ skuId }) => skuId)).toEqual([BEER, MILK, BEER]);
  expect(changes()).toEqual([]);
  (edited[2] as StockOutOrderGoods).appAmount = 3000;
  // Only the last line went from 2 to 3, yet both beer lines are sent, as they share one SKU id:
  // the old amounts with type 3, then the new ones with type 1. The milk is left out.
  expect(changes()).toMatchObject([
    { sku_id: BEER, operate_type: 3, stock_num_str: '10' },
    { sku_id: BEER, operate_type: 3, stock_num_str: '2' },
    { sku_id: BEER, operate_type: 1, stock_num_str: '10' },
    { sku_id: BEER, operate_type: 1, stock_num_str: '3' },
  ]);
  await StockInOutOrderService.updateInoutOrder(
    {
      ...{ bizBillNo: billNo, businessDetailType: StockOrderBizType.goodsOut },
      ...{ commitStatus: 1, warehouseId: HERE },
    },
    changes(),
  );
  // 96 less 10 and 3: the old lines were replaced, not booked on top of the new ones.
  expect(stockOf(HERE, BEER)).toBe(83_000);
});
