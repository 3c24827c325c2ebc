/*
 * Runs the app's stock check services against a demo counter and compares what the app reads back
 * with the stock behind it. The longer tests follow one path: a bill number is fetched, lines are
 * saved under it as a draft, read back, and sent again to finish, which is the step that changes
 * stockOf. App lines carry whole pieces as numbers or texts, while stockOf and moveStock use
 * thousandths, so 33 pieces are 33_000. Each test calls shop() first to get its counter ready.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { SupplyBatchService } from '@/stock_common_plugin/common/service/base_batch/supply_batch_service';
import { EditableLotCode } from '@/stock_common_plugin/feature/product/model/editable_lot_code';
import { CheckOrderGoods } from '@/stock_common_plugin/feature/stock_check/model/check_goods';
import { CheckOrderSearchRequest } from '@/stock_common_plugin/feature/stock_check/model/check_order';
import { StockCheckBatchCreateOrderProcessionDataInterface } from '@/stock_common_plugin/feature/stock_check/service/check_batch_interface';
import { CheckService } from '@/stock_common_plugin/feature/stock_check/service/check_service';
import { StockCheckShotCutEffect } from '@/stock_common_plugin/feature/stock_check/widget/shot_cut/stock_check_shot_cut_effect';
import { BUSINESS } from './business';
import { goods, listedGoods } from './goods';
import { moveStock } from './move_stock';
import { moves } from './moves';
import { serialsInStock } from './serials';
import { stockOf } from './stock_of';
import { stockOrders } from './stock_orders';

const HERE = 41001;
const [CRACKERS, MILK, BRACELET, WATER] = [800020, 800012, 800027, 800015];
const UPLOAD = 'korvex.retail.stock.check.add.orderitemsubmit/1.0.0';
const STATUS = 'korvex.retail.stock.check.add.querytempstatus/1.0.0';
const SAVE = 'korvex.retail.stock.biz.check.order.save.base/1.0.0';

async function shop() {
  const counter = demoHost();
  await counter.set('taskQuestions', 0);
  return counter;
}

const latest = async () =>
  (await CheckService.checkOrderSearch(CheckOrderSearchRequest(1))).stockTaskModels?.[0];

const savedLinesOf = async (billNo: string) =>
  (await CheckService.querySavedCheck(billNo)).stockCheckItems ?? [];

/** The lines of a template, as the page of checks makes them. */
async function linesOfTemplate(templateNo: string) {
  const items = await CheckService.queryAllCheckTemplateGoods(templateNo);
  // The two flags arrive as numbers, and 2 is what counts as yes: a missing flag or another number
  // becomes false. A missing skuId becomes 0.
  return items.map(
    ({ skuId, isSerialItem, isLotCodeItem, stockNum, unit }) =>
      new CheckOrderGoods({
        ...{ skuId: skuId ?? 0, stockNum, unit },
        ...{ isSerialItem: isSerialItem === 2, isLotCodeItem: isLotCodeItem === 2 },
      }),
  );
}

it('what was counted is there when the check is opened again, and in the books when it is finished', async () => {
  const counter = await shop();
  const { items: templates } = await CheckService.searchCheckTemplate(HERE, 1);
  expect(templates.slice(0, 2).map((one) => [one.templateName, one.applicableStoreText])).toEqual([
    ['每周抽盘', '青禾生活·湖滨店'],
    ['全店盘点', '全部门店'],
  ]);
  const templateNo = templates[0]?.templateNo ?? '';
  const lines = await linesOfTemplate(templateNo);
  // The cast hides a miss: for a SKU that the template lacks, find gives undefined and the
  // assignments below would throw.
  const line = (skuId: number) => lines.find((one) => one.skuId === skuId) as CheckOrderGoods;
  line(CRACKERS).appCheckAmount = 30;
  line(MILK).lotCodeInfos = [
    new EditableLotCode({ lotCode: 'NN2401', appLotCodeAmount: 11, remark: '破损一盒' }),
    new EditableLotCode({ lotCode: 'NN2402', appLotCodeAmount: 12.0004 }),
  ];
  line(BRACELET).serialNos = ['SH-0001', 'SH-0002', 'SH-0009'];

  const billNo = await CheckService.preCreateDailyCheckOrder(Date.now(), '月底');
  // forCreate follows from the saved lines: none means the first save under this bill number.
  // Later saves hand over what was last read, so that changes can be told from it.
  const send = (isFinished: boolean, savedLines: CheckOrderGoods[], current: CheckOrderGoods[]) =>
    SupplyBatchService.startBatchTask(
      StockCheckBatchCreateOrderProcessionDataInterface(billNo, isFinished, current, {
        ...{ forCreate: savedLines.length === 0, savedLines, templateNo },
      }),
    );
  expect(await send(false, [], lines)).toMatchObject({ success: true });
  // The total adds unlike goods together: 30 crackers, 11 + 12 of milk and 3 bracelets give 56.
  // totalSize goes by SKU, so milk counts once in spite of its two lots.
  expect(await latest()).toMatchObject({ bizBillNo: billNo, status: 7, totalSize: 3, totalNumStr: '56' });

  const saved = await savedLinesOf(billNo);
  const counted = (own: CheckOrderGoods[]) =>
    Object.fromEntries(
      own.map((one) => [one.skuId, [one.appCheckAmount, one.serialNos, one.editableLotCodes]]),
    );
  // toEqual allows just these three SKUs, so a template line that came back without a count would
  // fail here. Milk's 23 is the sum of its lots, with 12.0004 kept as 12.
  expect(counted(saved)).toEqual({
    [CRACKERS]: [30, null, []],
    [BRACELET]: [3, ['SH-0001', 'SH-0002', 'SH-0009'], []],
    [MILK]: [
      23,
      null,
      [
        expect.objectContaining({ lotCode: 'NN2401', appLotCodeAmount: 11, remark: '破损一盒' }),
        expect.objectContaining({ lotCode: 'NN2402', appLotCodeAmount: 12, stockNumStr: '12' }),
      ],
    ],
  });
  // The draft leaves the books alone: they still say 33 though 30 were counted, because the server
  // books a check when check_finish is set.
  expect(stockOf(HERE, CRACKERS)).toBe(33_000);

  // Copies of the saved lines carry no change, so the upload expected below has no items. It still
  // has to go out, since it is what finishes the check.
  expect(
    await send(
      true,
      saved,
      saved.map((one) => one.copy()),
    ),
  ).toMatchObject({ success: true });
  expect((await counter.sent(UPLOAD)).at(-1)).toMatchObject({ items: [], start: true, finish: true });
  expect([CRACKERS, MILK, BRACELET].map((skuId) => stockOf(HERE, skuId))).toEqual([30_000, 23_000, 3000]);
  const flow = moves.rows.filter((move) => move.billNo === billNo);
  expect(flow.find(({ skuId }) => skuId === CRACKERS)).toMatchObject({ before: 33_000, after: 30_000 });
  const finished = await savedLinesOf(billNo);
  // 30 counted less 33 in the books gives -3. The stock is 30 by now, so the difference survives
  // because the earlier amount was stored in the line's booked.
  expect(finished.find(({ skuId }) => skuId === CRACKERS)).toMatchObject({ checkDiffNumStr: '-3' });
  expect(await CheckService.queryAllCheckTemplateGoods('PDMB0002')).toHaveLength(listedGoods().length);
});

it('a template comes whole, in pages as small as the server likes', async () => {
  const counter = await shop();
  // Each answer is a page of one item out of two, so the query has to go on until it has reached
  // total_count instead of stopping after the first page.
  for (const sku_id of [CRACKERS, MILK])
    await counter.answer('korvex.retail.stockcheck.get.templateItem/1.0.0', {
      data: { items: [{ sku_id }] },
      paginator: { page_size: 1, total_count: 2 },
    });
  expect(await CheckService.queryAllCheckTemplateGoods('PDMB0002')).toMatchObject([
    { skuId: CRACKERS },
    { skuId: MILK },
  ]);
});

it('a quick count that failed goes on with the same check', async () => {
  const counter = await shop();
  // All tries of commit share this one order object. It carries the lines and, once there is one,
  // the bill number, which is how a later try can go on with the same check.
  const order = StockCheckShotCutEffect.newOrder();
  const commit = () => StockCheckShotCutEffect.stockCheckBatchCommit(order);
  await expect(commit()).rejects.toThrow('商品信息不能为空');
  const line = await StockCheckShotCutEffect.queryProductDetail(goods.get(CRACKERS).skuNo);
  expect(line).toMatchObject({ productName: '海盐苏打饼干', oldAmountStr: '33', appCheckAmount: 0 });
  line.appCheckAmount = 31;
  order.stockCheckItems = [line];

  await counter.lose(SAVE);
  await expect(commit()).rejects.toThrow('网络');
  await counter.answer(STATUS, { status: 'FAILED' });
  await expect(commit()).rejects.toThrow('异步任务失败');
  // Read after both failures, so it is the number that the failed tries left in the order. The
  // last commit must return it instead of beginning another check.
  const billNo = order.bizBillNo;
  await counter.answer('com.korvex.retail.stock.check.order.update.base.info/1.0.0', '');
  expect(await commit()).toBe(billNo);
  expect(await latest()).toMatchObject({ bizBillNo: billNo, status: 3 });
  // A quick count is booked with its commit, without a separate finishing save: 31 counted against
  // 33 takes 2 pieces away.
  expect(stockOf(HERE, CRACKERS)).toBe(31_000);

  const problemOf = async (skuNo: string) =>
    StockCheckShotCutEffect.problemOf(await StockCheckShotCutEffect.queryProductDetail(skuNo));
  const pen = goods.rows.find(({ isLocked }) => isLocked)?.skuNo ?? '';
  // Promise.all keeps the order of its input, so the texts belong to the milk with its lots, the
  // bracelet with its serial numbers and the locked good.
  expect(await Promise.all([goods.get(MILK).skuNo, goods.get(BRACELET).skuNo, pen].map(problemOf))).toEqual([
    '批号商品暂不支持快捷操作',
    '唯一码商品暂不支持快捷操作',
    '该商品盘点中，不可选择',
  ]);
});

it('what is sold and bought after the count stays so', async () => {
  await shop();
  const billNo = await CheckService.preCreateDailyCheckOrder(Date.now(), null);
  const save = (isFinished: boolean, lines: CheckOrderGoods[], savedLines: CheckOrderGoods[] = []) =>
    CheckService.commitCheckOrder({ bizBillNo: billNo, businessTime: null, remark: null }, lines, {
      ...{ isFinished, savedLines },
    });
  const counted = (skuId: number, realAmountStr: string) => new CheckOrderGoods({ skuId, realAmountStr });
  const serialNos = ['SH-0001', 'SH-0002'];
  const bracelets = new CheckOrderGoods({ skuId: BRACELET, isSerialItem: true, serialNos });
  // This save fixes what the books say at the time of the count: 33, 288 and 3. Two bracelets are
  // named, so the server adds the third with quantity 0 and booked 1000.
  await save(false, [counted(CRACKERS, '33'), counted(WATER, '10'), bracelets]);

  const move = (business: number, skuId: number, quantity: number, serialNo?: string) =>
    moveStock({ billNo: 'X1', business }, [{ warehouseId: HERE, skuId, quantity, serialNo }]);
  move(BUSINESS.sale, CRACKERS, -10_000);
  move(BUSINESS.otherIn, CRACKERS, 20_000);
  move(BUSINESS.sale, WATER, -280_000);
  move(BUSINESS.sale, BRACELET, -1000, 'SH-0002');
  move(BUSINESS.otherIn, BRACELET, 1000, 'SH-0009');

  const saved = await savedLinesOf(billNo);
  // The stock is 43 crackers and 8 water by now, yet the lines must show the amounts from the time
  // of the count.
  const books = saved.map((line) => [line.skuId, line.oldAmountStr, line.snapshotNumStr]);
  expect(books).toEqual([
    [CRACKERS, '33', '33'],
    [WATER, '288', '288'],
    [BRACELET, '3', '3'],
  ]);
  // Another remark is no other count.
  const edited = saved.map((line) => Object.assign(line.copy(), { remark: '已复核' }));
  // The server compares quantities, so a new remark keeps the earlier booked. Measured against
  // today's 8 instead of 288, the water would end at 10.
  await save(true, edited, saved);
  // The difference found is applied to today's stock: crackers give 43 + 33 - 33 = 43. Water would
  // give 8 + 10 - 288 = -270 and stops at 0.
  expect([CRACKERS, WATER].map((skuId) => stockOf(HERE, skuId))).toEqual([43_000, 0]);
  // SH-0002 was sold after the count and isn't brought back, the bracelet that wasn't found is
  // written off, and SH-0009 stays because it came later and isn't in the check.
  expect(serialsInStock(HERE, BRACELET).map(({ serialNo }) => serialNo)).toEqual(['SH-0001', 'SH-0009']);
  await expect(save(false, saved)).rejects.toThrow('该盘点单已完成，请刷新后重试');
});

it('a check that was begun on the first day keeps its differences when it is finished', async () => {
  await shop();
  const check =
    stockOrders.rows.find(({ remark }) => remark?.startsWith('周末前')) ?? expect.fail('no check');
  const { billNo: bizBillNo } = check;
  const differences = async () =>
    (await savedLinesOf(bizBillNo)).map(({ checkDiffNumStr }) => checkDiffNumStr);
  const before = await differences();
  expect(before).toEqual(['-1.3', '0', '-2']);
  const savedLines = await savedLinesOf(bizBillNo);
  const header = { bizBillNo, businessTime: null, remark: null };
  await CheckService.commitCheckOrder(header, savedLines, { isFinished: true, savedLines });
  // Finishing moves the stock to what was counted. Had the earlier amounts not been stored first,
  // the differences would now read as 0.
  expect(await differences()).toEqual(before);
});

it('a serial number that is not in stock is named, and a voided check is gone', async () => {
  await shop();
  expect(await CheckService.serialNoCheck(BRACELET, 'SH-0001')).toBe(true);
  // The anchors demand the bare number as the message, not the JSON object with which the server
  // refuses it.
  await expect(CheckService.serialNoCheck(BRACELET, 'EJ2401')).rejects.toThrow(/^EJ2401$/);
  const billNo = await CheckService.preCreateDailyCheckOrder(Date.now(), null);
  await CheckService.closeCheckOrder(billNo, HERE);
  expect(await latest()).toMatchObject({ bizBillNo: billNo, status: 4 });
  // The second close finds the check canceled, which is neither draft nor checking.
  await expect(CheckService.closeCheckOrder(billNo, HERE)).rejects.toThrow('请刷新后重试');
});
