/*
 * Runs the app's SupplyBatchService against the demo shop with stock checks of up to 120 goods.
 * The tests cover how a count is cut into parts, how the service asks until the task ends, how
 * refused lines are told, and how a broken attempt is taken up again. A test first calls
 * shopWithTasks, which fakes the timers, and then commit, which builds a request with countOf and
 * moves the clock on. Without the faked timers, inTime would have no clock to advance. Stock is
 * compared in thousandths of a unit, so '7' becomes 7000.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import type { ProcessingDataInterface } from '@/stock_common_plugin/common/service/base_batch/processing_data_interface';
import { SupplyBatchService } from '@/stock_common_plugin/common/service/base_batch/supply_batch_service';
import { SupplyBatchUtil } from '@/stock_common_plugin/common/utils/batch/batch_query_util';
import { Goods } from '@/stock_common_plugin/feature/product/model/goods';
import { type Good, goods } from './goods';
import { moves } from './moves';
import { stockOf } from './stock_of';

const HERE = 41001;
const CREATE = 'korvex.retail.stock.add.checkordersubmit/1.0.0';
const UPLOAD = 'korvex.retail.stock.check.add.orderitemsubmit/1.0.0';
const STATUS = 'korvex.retail.stock.check.add.querytempstatus/1.0.0';
const REFUSED = 'korvex.retail.stock.check.query.queryskuerror/1.0.0';

/**
 * With 50 lines to a part, 120 goods need two full parts and one of 20.
 */
const plainGoods = () => goods.rows.filter(({ kept }) => kept === 'plain').slice(0, 120);

/** A count of these goods, as the page of stock checks sends it. */
function countOf(counted: readonly Good[], units = '7', biz_bill_no = 'PD1'): ProcessingDataInterface {
  // Creation and upload both carry this header, so the two requests name the same bill.
  const header = { biz_bill_no, check_finish: true, type: 2 };
  return {
    requestTaskIdApi: CREATE,
    requestTaskIdParams: { ...header, idempotent_no: String(Math.random()) },
    itemsUploadApi: UPLOAD,
    itemsUploadParams: { ...header, for_create: true },
    items: SupplyBatchUtil.spiltItems(
      counted.map(({ id }) => ({ sku_id: id, operate_type: 1, real_amount_str: units })),
    ),
    batchNoOf: String,
    itemsJsonEncode: false,
    itemsTaskIdKey: 'task_key',
    itemsStartKey: 'start',
    itemsFinishKey: 'finish',
    taskStatusApi: STATUS,
    taskIdQueryKey: 'task_key',
    queryTaskFailReasonApi: REFUSED,
  };
}

/** The demo shop, in which a task is under way for so many questions. */
async function shopWithTasks(questions: number) {
  // Only setTimeout is faked, so Date still gives the real time.
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  onTestFinished(() => void vi.useRealTimers());
  const counter = demoHost();
  await counter.set('taskQuestions', questions);
  return counter;
}

/** What comes of something that waits no longer than half a minute. */
async function inTime<Result>(under: Promise<Result>) {
  // The promise may reject while the clock is being moved, before a test awaits it. This empty
  // handler keeps that from being reported as unhandled; the promise returned below still rejects
  // for the test.
  under.catch(() => {});
  // The async form lets promise callbacks run between timers, which is needed because a later wait
  // is set only after an earlier reply has come.
  await vi.advanceTimersByTimeAsync(30_000);
  return under;
}

/**
 * Each call builds a new request, with a new random idempotent_no.
 */
const commit = (...counted: Parameters<typeof countOf>) =>
  inTime(SupplyBatchService.startBatchTask(countOf(...counted)));

it('counts 120 goods in three parts, each once, and sends no lines when nothing has changed', async () => {
  const counter = await shopWithTasks(3);
  const counted = plainGoods();
  expect(await commit(counted)).toMatchObject({ success: true });
  const parts = async () =>
    // biome-ignore lint/suspicious/noExplicitAny: what was sent
    (await counter.sent(UPLOAD)).map(({ batch_no, items, start, finish }: any) => [
      batch_no,
      items.length,
      start,
      finish,
    ]);
  // Only the first part says start and only the last says finish.
  expect(await parts()).toEqual([
    ['1', 50, true, false],
    ['2', 50, false, false],
    ['3', 20, false, true],
  ]);
  // Three answers say that the task is under way and the fourth brings its end.
  expect(await counter.sent(STATUS)).toHaveLength(4);
  // The set has one member only if all 120 goods stand at the counted amount.
  expect(new Set(counted.map(({ id }) => stockOf(HERE, id)))).toEqual(new Set([7000]));
  const booked = moves.rows.length;
  // An empty count still sends one part, which is first and last at once, so that the task can
  // end. It must add no moves.
  expect(await commit([], '7', 'PD2')).toMatchObject({ success: true });
  expect((await parts()).slice(3)).toEqual([['1', 0, true, true]]);
  expect(moves.rows).toHaveLength(booked);
});

it('names all lines that the server refuses, as the clerk knows them', async () => {
  const counter = await shopWithTasks(0);
  const counted = plainGoods();
  // Four decimals are one too many, so the server refuses each of the 120 lines.
  const task = await commit(counted, '0.0005');
  const { success, msg, errorItems } = task;
  expect({ success, msg }).toEqual({ success: false, msg: '异步任务失败' });
  const failure = expect.objectContaining({ message: msg, errorDataInfo: { errorItems } });
  expect(() => SupplyBatchService.requireSuccess(task)).toThrow(failure);
  // The refusals fill more than one page, and the service has to fetch both to name them all.
  expect(await counter.sent(REFUSED)).toMatchObject([{ page_no: 1 }, { page_no: 2 }]);
  expect(errorItems?.map(({ skuId }) => skuId)).toEqual(counted.map(({ id }) => id));
  const line = new Goods({ name: '苹果', unit: '千克' });
  expect(errorItems?.[0]?.toJson()).toEqual({ skuId: 800001, errorMsg: '数量最多三位小数' });
  // The server's answer has only the id and the message; name and unit come from the goods that
  // the page holds.
  expect(errorItems?.[0]?.fillErrorItemsData(line, () => null)).toMatchObject({
    productName: '苹果',
    unit: '千克',
  });
  // The refused count has left the stock as it was, at 42.5 units.
  expect(stockOf(HERE, 800001)).toBe(42_500);
});

it('gives up after 100 questions, and goes on with the same task the next time', async () => {
  // 150 answers of "under way" are more than the 100 questions the service asks in one go.
  const counter = await shopWithTasks(150);
  const apples = plainGoods().slice(0, 1);
  await expect(commit(apples)).rejects.toThrow('异步任务查询超时，请重试');
  expect(await counter.sent(STATUS)).toHaveLength(100);
  expect(stockOf(HERE, 800001)).toBe(42_500);
  // The second attempt goes on with the old task: 50 answers under way are left and the next one
  // ends it, which makes 100 + 51 = 151 questions. A new task would have run out of questions
  // again.
  expect(await commit(apples)).toMatchObject({ success: true });
  expect(await counter.sent(STATUS)).toHaveLength(151);
  const checks = moves.rows.filter(({ billNo }) => billNo === 'PD1');
  // A single move for the bill shows that two attempts booked the count once.
  expect(checks).toMatchObject([{ before: 42_500, after: 7000 }]);
});

it.each([UPLOAD, STATUS])('goes on with the same task after a refusal of %s', async (path) => {
  const counter = await shopWithTasks(0);
  const apples = plainGoods().slice(0, 1);
  await counter.refuse(path, { code: 500, message: '系统繁忙' });
  await expect(commit(apples)).rejects.toThrow('系统繁忙');
  expect(await commit(apples)).toMatchObject({ success: true });
  // The second request was built with another random number, yet the first number is sent again.
  // That is how the server can tell that both mean one task.
  const numbers = (await counter.sent(CREATE)).map(
    (sent) => (sent as { idempotent_no: string }).idempotent_no,
  );
  expect(numbers).toEqual([numbers[0], numbers[0]]);
});
