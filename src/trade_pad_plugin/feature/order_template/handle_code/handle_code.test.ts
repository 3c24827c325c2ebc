/*
 * Sends a fulfilment's detail page the events that its buttons carry, and checks what the clerk is
 * asked, what goes to the server and which step is offered next. Answers to dialogs are lined up
 * with counter.press before the event is dispatched, in the order in which the dialogs come. Most
 * tests take the order that has goods to be made; the last two look at telephone numbers, address
 * changes and the right to see private data.
 */
import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { sentParts } from '@/counter/shop/order/fulfil_facts';
import { PROCESSING } from '@/counter/shop/order/fulfilments';
import { writeJson } from '@/toolkit/host_link';
import { startPage } from '@/toolkit/page_store';
import { OrderDetailAction } from '@/trade_common_plugin/feature/order/widget/detail_iii/order_detail_action';
import { FulfillOrderDetailPage } from '../../fulfill_order/fulfill_order_detail_page';

const DIALOG = 'qelkitplugins_ui/showNormalDialogView';
const STEP = 'korvex.retail.ofc.dispatcher.update.processstatus/1.0.2';
const SOURCE = 'korvex.retail.trademanager.fulfillorder/1.0.0/get';

/**
 * Waits for the detail, as the tests read their events from it and would find none before it has
 * loaded.
 */
async function openPart(fulfillNo: string) {
  const page = startPage(FulfillOrderDetailPage, { fulfillNo });
  await vi.waitFor(() => expect(page.state.detail.value).not.toBeNull());
  return page;
}

/** The order of juice that is still to be pressed. */
async function openJuice() {
  const juice = sentParts().find(({ part }) => part.steps);
  const page = await openPart(juice?.part.fulfillNo ?? '');
  // Reads the state anew at each call, so it gives what is offered now, also after a reload. An
  // event ends at the quote that closes its JSON string; without a match the list is empty.
  const events = () => writeJson(page.state.detail.value).match(/operation\?code=process[^"]*/g) ?? [];
  return { page, events };
}

it('has goods made although there is too little to make them of, once the clerk insists', async () => {
  const counter = demoHost();
  const { page, events } = await openJuice();
  const [begin = ''] = events();
  await counter.press('开始加工');
  await counter.press('忽略，继续操作');
  await page.dispatch(OrderDetailAction.eventHandle(begin));
  expect(await counter.sent(DIALOG)).toMatchObject([
    { title: '提示', content: '确认开始加工操作吗？' },
    { content: '原料库存不足：赣南脐橙需要 30千克，现有 26.8千克' },
  ]);
  // The same step goes out twice: unforced, which brings the warning of 26.8 kg where 30 are
  // needed, and forced once the clerk insists.
  expect(await counter.sent(STEP)).toMatchObject([{ force_update: false }, { force_update: true }]);
  expect(await counter.toasts()).toEqual(['操作成功']);
  // The detail has been loaded again by then: finishing is offered in place of beginning.
  await vi.waitFor(() => expect(events()).toEqual([expect.stringContaining('process_manufacture_done')]));
});

it('asks before it takes another step than the one that was confirmed, as a colleague may have begun', async () => {
  const counter = demoHost();
  const { page, events } = await openJuice();
  await counter.press('开始加工');
  await counter.press('忽略，继续操作');
  const [begin = ''] = events();
  // The event reads as a query string. Its first key comes out as "operation?code", which does no
  // harm to the parameters after it.
  const itemId = new URLSearchParams(begin).get('order_item_id');
  // The goods are looked up again before a step is forced. Here the next step is already
  // MANUFACTURE_DONE and not the MANUFACTURE_BEGIN that was confirmed, so a third dialog comes,
  // and the cancel below answers it.
  await counter.answer(SOURCE, {
    item_info: [
      {
        item_id: BigInt(itemId ?? ''),
        process_operation_code: 'MANUFACTURE_DONE',
        process_operation_desc: '加工完成',
      },
    ],
  });
  await counter.press('取消');
  await page.dispatch(OrderDetailAction.eventHandle(begin));
  expect((await counter.sent(DIALOG)).at(-1)).toMatchObject({
    content: '商品状态已变更，确认加工完成操作吗？',
  });
  // Only the first, unforced request went out; the cancel held back the second.
  expect(await counter.sent(STEP)).toMatchObject([{ operation_code: 'MANUFACTURE_BEGIN' }]);
});

it('shows that a colleague has made the goods while the clerk was warned', async () => {
  const counter = demoHost();
  const { page, events } = await openJuice();
  const [begin = ''] = events();
  const steps = sentParts().find(({ part }) => part.steps)?.part.steps;
  const lineId = BigInt(new URLSearchParams(begin).get('order_item_id') ?? '');
  // The colleague's step is added only as the step request is handled, so the page still offers
  // the beginning until then.
  await counter.alter(STEP, () => void steps?.push({ lineId, status: PROCESSING.done, clerkId: 0, at: 0 }));
  await counter.press('开始加工');
  await counter.press('忽略，继续操作');
  await page.dispatch(OrderDetailAction.eventHandle(begin));
  expect(await counter.toasts()).toEqual(['商品操作码为空，请刷新页面重试']);
  // Goods that are done have no step left, so the reloaded detail carries no such event.
  await vi.waitFor(() => expect(events()).toEqual([]));
});

it('offers the next step when only the reply to the last one was lost', async () => {
  const counter = demoHost();
  const { page, events } = await openJuice();
  await counter.press('开始加工');
  await counter.press('忽略，继续操作');
  const [begin = ''] = events();
  // The first reply only warns.
  await counter.answer(STEP, { success: false, operate_code: 'bom', msg: '原料库存不足' });
  // The first request gets the warning above, and the forced one after it loses its reply though
  // the step is taken.
  await counter.lose(STEP);
  await expect(page.dispatch(OrderDetailAction.eventHandle(begin))).rejects.toThrow('网络连接失败');
  // The error reaches the caller, yet the detail has to be loaded again too, or the page would
  // offer to begin what has already begun.
  await vi.waitFor(() => expect(events()).toEqual([expect.stringContaining('process_manufacture_done')]));
});

// Each row pairs an answer about the goods with the toasts that follow; null stands for a request
// that fails.
it.each([
  [{}, []],
  [{ item_info: [] }, ['未查询到操作商品，请刷新页面重试']],
  [null, ['获取发货单详情失败，请刷新页面后重试']],
])('says why a step can not be forced when the server answers %j', async (source, said) => {
  const counter = demoHost();
  const { page, events } = await openJuice();
  await counter.press('开始加工');
  await counter.press('忽略，继续操作');
  if (source) await counter.answer(SOURCE, source);
  else await counter.fail(SOURCE);
  await page.dispatch(OrderDetailAction.eventHandle(events()[0] ?? ''));
  expect(await counter.toasts()).toEqual(said);
  // In all three cases the unforced request stays the only one: without a known step nothing is
  // forced.
  expect(await counter.sent(STEP)).toHaveLength(1);
});

it('shows the telephone numbers, and says when an address has not changed', async () => {
  const counter = demoHost();
  const page = await openPart(sentParts()[0]?.part.fulfillNo ?? '');
  // The text is put behind "code=" as it stands, so a caller can append parameters, but has to
  // encode a JSON list itself.
  const send = (event: string) => page.dispatch(OrderDetailAction.eventHandle(`operation?code=${event}`));
  await counter.press('知道了');
  // Entries without a number are dropped before the others are joined by line breaks.
  await send(`see_tel&arr=${encodeURIComponent('["","138****8000","139****0001"]')}`);
  expect(await counter.sent(DIALOG)).toMatchObject([{ content: '138****8000\n139****0001' }]);
  // Without any change there is a toast and no empty dialog.
  for (const none of ['', '[]']) await send(`history_address&list=${none}`);
  expect(await counter.toasts()).toEqual(['没有变更记录！', '没有变更记录！']);
});

it('shows the eye only to whom the host grants it', async () => {
  const counter = demoHost();
  // Opens the page anew each time, so that the answer rests on what the host says now.
  const showsEye = async () => {
    const page = await openPart(sentParts()[0]?.part.fulfillNo ?? '');
    await vi.waitFor(() => expect(page.state.privacy.value).not.toBeNull());
    return page.state.privacy.value?.showsEye;
  };
  expect(await showsEye()).toBe(true);
  await counter.set('trade_user_privacy_info_display', '1');
  expect(await showsEye()).toBe(false);
  // The setting is put back first, so that the next refusal comes from the missing permission.
  await counter.set('trade_user_privacy_info_display', '0');
  await counter.set('PERM_VIEW_DELIVERY_PRIVACY_INFO', false);
  expect(await showsEye()).toBe(false);
  // A question that fails counts as a refusal: the privacy value still arrives, and the eye stays
  // hidden.
  await counter.fail('qel_biz_menu_plugin/hasPermission');
  expect(await showsEye()).toBe(false);
});
