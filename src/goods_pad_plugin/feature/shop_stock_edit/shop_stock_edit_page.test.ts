/*
 * Drives the stock edit page against a demo host and checks the toasts, the requests sent and the
 * stock moves booked. Most tests open goods by name, then enter text or dispatch actions as a
 * clerk's taps would. Calls such as `counter.lose` and `counter.refuse` are set up before the
 * submit they are meant for and are used up by it, so the order of these lines matters. The last
 * test checks the request number alone, without a page.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { onlineIdOf } from '@/counter/shop/goods/item_ids';
import { moves } from '@/counter/shop/stock/moves';
import { spus } from '@/counter/shop/stock/spus';
import { lossStockReasons } from '@/goods_common_plugin/feature/shop_sellable_stock/definition/loss_stock_reason';
import { startPage } from '@/toolkit/page_store';
import { buildLossBizRequestId } from './loss_request_id';
import { ShopStockEditPage } from './shop_stock_edit_page';
import { ShopStockEditAction, shopGoods } from './shop_stock_edit_state';

const SAVE = 'korvex.item.quick.update.batch/1.0.0';
const SKUS = 'korvex.item.sku.query.flatByItemIds/1.0.0';
const REPORT = 'korvex.item.stock.report.loss.add/1.0.0';
const RESULT = 'korvex.item.stock.report.loss.query.result/1.0.0';
/**
 * A dialog is recorded like a request, so its title can be read back with `sent`.
 */
const DIALOG = 'qelkitplugins_ui/showNormalDialogView';

async function open(name: string, initialTab?: string) {
  const counter = demoHost();
  const spu = spus.rows.find((one) => one.name === name);
  // A name that the demo shop lacks falls back to an id for which the page finds no goods.
  const channelItemId = spu ? String(onlineIdOf(spu)) : '1';
  const page = startPage(ShopStockEditPage, { channelItemId, channelId: 1, initialTab });
  // The page starts loading by itself; until that ends, a submit would do nothing.
  await expect.poll(() => page.state.shopGoods.isLoading).toBe(false);
  const submit = () => page.dispatch(ShopStockEditAction.submit());
  // `state` is a function because a dispatch can replace the state object; a copy taken here would
  // go stale. The text controllers stay the same, so tests may hold on to those.
  return { counter, page, state: () => page.state, dispatch: page.dispatch, submit };
}

it('enters the stock of the chosen SKU, and saves only another one', async () => {
  const { counter, state, dispatch, submit } = await open('纯棉T恤');
  const [colour, size] = state().shopGoods.value?.skuList[0]?.skuModelList ?? [];
  const { stock } = state();
  const first = stock.text;
  await submit();
  const other = state().shopGoods.value?.skuList[5]?.skuModelList ?? [];
  // One specification at a time, which works only if each choice is merged into the earlier ones.
  for (const { kId, vId } of other) dispatch(ShopStockEditAction.selectSpec(new Map([[kId, vId]])));
  expect(state().sku).toBe(state().shopGoods.value?.skuList[5]);
  expect(stock.text).not.toBe(first);
  // No SKU has this colour value, so none is found and the field is emptied instead of keeping the
  // last figure.
  dispatch(ShopStockEditAction.selectSpec(new Map([[colour?.kId ?? 0, 1]])));
  expect([state().sku, stock.text]).toEqual([undefined, '']);
  await submit();
  dispatch(
    ShopStockEditAction.selectSpec(
      new Map([
        [colour?.kId ?? 0, colour?.vId ?? 0],
        [size?.kId ?? 0, size?.vId ?? 0],
      ]),
    ),
  );
  stock.text = '';
  await submit();
  // The three submits so far each stopped at a check.
  expect(await counter.sent(SAVE)).toEqual([]);
  stock.text = '12.';
  counter.refuse(SAVE, { code: 400, message: '正在盘点' });
  await submit();
  // The refusal before this is a certain failure and gets the prefix "修改失败"; a lost answer is not,
  // so its toast has another text. The submit after it goes through.
  counter.lose(SAVE);
  await submit();
  await submit();
  expect(await counter.toasts()).toEqual([
    '没有任何库存改动',
    '请先选择规格',
    '请输入库存',
    '修改失败：正在盘点',
    expect.stringContaining('是否已修改，以可售库存为准'),
    '修改成功',
  ]);
  expect(await counter.sent(SAVE)).toMatchObject(Array(3).fill({ sku_list: [{ spot_stock_num_str: '12' }] }));
});

it('takes back a change whose answer was lost', async () => {
  const { counter, state, submit } = await open('红富士苹果');
  const { stock } = state();
  const before = stock.text;
  stock.text = '7';
  counter.lose(SAVE);
  await submit();
  // This equals the figure that was loaded, so without the mark left by the lost answer it would
  // be turned down as no change.
  stock.text = before;
  await submit();
  expect((await counter.toasts()).at(-1)).toBe('修改成功');
});

it('says that a stock cannot be changed, also where the server gives no reason', async () => {
  const { counter, state, dispatch, submit } = await open('红富士苹果');
  counter.alter(SKUS, ([sku]) => {
    // An empty reason, not a missing one, so the default text has to replace empty strings as
    // well.
    Object.assign(sku, { can_edit_stock: false, can_not_edit_stock_reason: '' });
  });
  await dispatch(shopGoods.reload());
  state().stock.text = '7';
  await submit();
  expect(await counter.toasts()).toEqual(['该规格库存不可编辑']);
});

it('saves no stock that it does not know', async () => {
  const { counter, dispatch, submit } = await open('红富士苹果');
  // Without this figure the field is filled with an empty text, and the submit finds no number in
  // it.
  counter.alter(SKUS, ([sku]) => void delete sku.inner_spot_stock_str);
  await dispatch(shopGoods.reload());
  await submit();
  expect(await counter.toasts()).toEqual(['请输入库存']);
});

it('books a loss once, however often its answer is lost or late', async () => {
  const { counter, state, dispatch, submit } = await open('红富士苹果', 'lossStock');
  await submit();
  // The fourth reason is refused. Toggling the first one again takes it back, which leaves the
  // second and third, the two codes expected in the report below.
  for (const reason of lossStockReasons.slice(0, 4)) dispatch(ShopStockEditAction.toggleReason(reason));
  for (const reason of lossStockReasons.slice(0, 1)) dispatch(ShopStockEditAction.toggleReason(reason));
  state().loss.text = '0';
  await submit();
  expect(await counter.toasts()).toEqual(['请选择报损原因', '最多选择3个报损原因', '报损数量需大于0']);

  // Only the timers are faked, so the ten seconds of asking pass at once while the clock itself
  // runs on.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const before = moves.rows.length;
  state().loss.text = '2.';
  counter.set('lossSecondsOpen', 600);
  counter.lose(REPORT);
  await expect(submit()).rejects.toThrow();
  // The expectation is attached before the time moves on; otherwise the rejection would come with
  // nobody handling it.
  const late = expect(submit()).rejects.toThrow('处理超时，请稍后再试');
  await vi.advanceTimersByTimeAsync(10_000);
  await late;
  // Failing to get the result must not end the report: it stays in `takenUp`, and the next submit
  // asks again.
  counter.refuse(RESULT, { code: 500, message: '系统繁忙' });
  await expect(submit()).rejects.toThrow('系统繁忙');
  counter.set('lossSecondsOpen', 0);
  await submit();
  vi.useRealTimers();

  expect((await counter.toasts()).at(-1)).toBe('报损成功');
  const reports = (await counter.sent(REPORT)) as { biz_request_id: string }[];
  // Four submits make two reports: the first lost its answer, the second went out under the same
  // number, and the other two only asked for the result.
  expect(reports).toHaveLength(2);
  expect(new Set(reports.map(({ biz_request_id }) => biz_request_id)).size).toBe(1);
  expect(reports[0]).toMatchObject({
    operator: { nick_name: '林小满', source: 'demo' },
    items: [{ skus: [{ loss_qty: '2', change_type: 1, reason_code: 'QUALITY_ISSUE,CUSTOMER_RETURN' }] }],
  });
  // The moves count in thousandths: 42.5 less the 2 lost is 40.5, in a single row.
  expect(moves.rows.slice(before)).toMatchObject([{ before: 42_500, after: 40_500 }]);
});

it('asks for the result of a loss by the number that the server answers with', async () => {
  const { counter, state, dispatch, submit } = await open('红富士苹果', 'lossStock');
  dispatch(ShopStockEditAction.toggleReason(lossStockReasons[5] as (typeof lossStockReasons)[0]));
  state().loss.text = '2';
  // Without one, it can only be told of the report again.
  counter.alter(REPORT, (reply) => void delete reply.biz_request_id);
  // The text is that of a timeout, but `pollLossResult` throws it at once here, so no fake timers
  // are needed.
  await expect(submit()).rejects.toThrow('处理超时，请稍后再试');
  expect(await counter.sent(RESULT)).toEqual([]);
  counter.alter(REPORT, (reply) => Object.assign(reply, { biz_request_id: 'R7' }));
  // This answer lists no undecided SKU, so the first question ends the polling.
  counter.answer(RESULT, { biz_request_id: 'R7', success_count: 1 });
  await submit();
  expect(await counter.sent(RESULT)).toMatchObject([{ biz_request_id: 'R7', sku_list: [{}] }]);
  expect(await counter.toasts()).toEqual(['报损成功']);
  const reports = (await counter.sent(REPORT)) as { biz_request_id: string }[];
  // The whole report is the same, its number included.
  expect(reports[1]).toEqual(reports[0]);
});

it('asks before it reports another size while nobody has answered for the first', async () => {
  const { counter, state, dispatch, submit } = await open('纯棉T恤', 'lossStock');
  counter.set('lossSecondsOpen', 0);
  dispatch(ShopStockEditAction.toggleReason(lossStockReasons[5] as (typeof lossStockReasons)[0]));
  counter.lose(REPORT);
  await expect(submit()).rejects.toThrow('网络');
  const first = state().sku;
  const other = state().shopGoods.value?.skuList[1]?.skuModelList ?? [];
  dispatch(ShopStockEditAction.selectSpec(new Map(other.map(({ kId, vId }) => [kId, vId]))));
  expect(state().sku).not.toBe(first);
  // The first question for the result fails, so the dialog can only say "may have"; the second is
  // answered and finds the loss booked.
  const titles = ['上次提交可能已成功', '上次提交已成功'];
  counter.fail(RESULT);
  for (const _ of titles) {
    // Set before the submit, as the dialog opens while that is running.
    counter.press('取消');
    await expect(submit()).rejects.toThrow('未提交');
  }
  expect(await counter.sent(DIALOG)).toMatchObject(titles.map((title) => ({ title })));
  expect(await counter.sent(REPORT)).toHaveLength(1);
});

it('says why a loss is not booked, and then reports another one', async () => {
  // A quick machine does all of it within one millisecond.
  const now = vi.spyOn(Date, 'now').mockReturnValue(Date.now());
  onTestFinished(() => now.mockRestore());
  const { counter, state, dispatch, submit } = await open('红富士苹果', 'lossStock');
  counter.set('lossSecondsOpen', 0);
  dispatch(ShopStockEditAction.toggleReason(lossStockReasons[5] as (typeof lossStockReasons)[0]));
  // More than the shop has in stock, so the report is answered with a reason and not booked.
  state().loss.text = '99';
  await submit();
  expect((await counter.toasts()).at(-1)).toMatch(/库存/);
  await submit();
  expect(await counter.sent(REPORT)).toHaveLength(2);
});

it('stays empty for goods that the shop does not have, but says when it could not look', async () => {
  const { counter, state, dispatch } = await open('没有这个商品');
  expect(state().shopGoods).toMatchObject({ value: null, error: null });
  counter.fail('korvex.item.shopitem.query.bychannelitem/1.0.0');
  await dispatch(shopGoods.reload());
  expect(state().shopGoods.error?.message).toBe('商品信息查询失败，请稍后重试');
});

// The second case has a hash of seven hex digits, which shows the padding to eight.
it.each([
  [123, 456, 'loss_dd67bf43_'],
  [2, 20, 'loss_0a27bdbc_'],
])('numbers the loss of goods %i, SKU %i, with %s and the time', (itemId, skuId, start) =>
  expect(buildLossBizRequestId(itemId, skuId)).toMatch(new RegExp(`^${start}\\d+$`)),
);
