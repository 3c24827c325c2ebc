/*
 * Runs the verify home against a demo host and checks what reaches the cart, the dialogs, the
 * pages and the voice. `openHome` starts the page and gives `take`, which dispatches a code as if
 * it had been scanned or typed. A test first tells the counter how to answer, fail or delay, since
 * the call that needs it comes during `take`; afterwards it reads back what was sent.
 */
import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { cart } from '@/counter/shop/cart/cart';
import { vouchers } from '@/counter/shop/verify/vouchers';
import { SalePadModule } from '@/sale_pad_plugin/module/sale_pad_module';
import { startPage } from '@/toolkit/page_store/start_page';
import { ThirdActivityModel } from '@/verify_common_plugin/feature/scan_verify/model/third_activity_model';
import { VerifyHomePage } from './verify_home_page';
import { type InputWay, VerifyHomeAction } from './verify_home_state';

/**
 * Names of calls to the host and the server. The counter uses them to answer, alter, delay or list
 * a call.
 */
const MODAL = 'retail_home_channel/openModal';
const DIALOG = 'qelkitplugins_ui/showNormalDialogView';
const STATUS = 'korvex.retailapp.verification.query.status/1.0.0';
const THIRD_COUPON = 'korvex.retail.third.coupon.query.info/1.0.0';
const ADD = 'retail_shopcart_channel/addCouponInfo';
const VOICE = 'retail_scanner_channel/playVerifyFailVoiceIfNeeded';

/**
 * Codes are found by the voucher's title, so the tests need not repeat the demo's data.
 */
const codeOf = (title: string) => vouchers.rows.find((voucher) => voucher.title === title)?.code ?? '';

/** The home as the host's menu opens it. */
function openHome(args = { source: 'home_menu' }) {
  SalePadModule.setup();
  const counter = demoHost();
  const home = startPage(VerifyHomePage, args);
  // `Promise.resolve` makes a promise of whatever `dispatch` returns, so that a test can await it
  // or expect its rejection.
  const take = (code: string, input_way: InputWay = 'gun') =>
    Promise.resolve(home.dispatch(VerifyHomeAction.handleResultWithCode({ code, input_way })));
  return { counter, home, take };
}

it('puts a cash coupon into the cart once, however often the gun reads it', async () => {
  const { take } = openHome();
  const code = codeOf('满50减10元现金券');
  // Both start before either is awaited. They come from the same reader, so `LastReading` does not
  // take the second for an echo, and the single entry must have another cause.
  await Promise.all([take(code), take(code)]);
  expect(cart.value.coupons).toMatchObject([{ code }]);
});

it('counts a coupon once that camera and gun read together, and twice when the gun reads it twice', async () => {
  const { take } = openHome();
  const code = codeOf('双人水果下午茶');
  await take(code, 'scan');
  // Another reader with the same code within 1000 ms is an echo, so the cart stays at one.
  await take(code, 'gun');
  expect(cart.value.coupons).toHaveLength(1);
  // Moves only the date, past the 1000 ms. The gun now counts and makes two; the camera right
  // after it is an echo and isn't stored; the gun again meets its own reading, which is no echo,
  // and makes three.
  vi.setSystemTime(Date.now() + 1500);
  await take(code, 'gun');
  await take(code, 'scan');
  await take(code, 'gun');
  vi.useRealTimers();
  expect(cart.value.coupons).toHaveLength(3);
});

it('sends a shop with tables to the till, and leaves the cart empty', async () => {
  const { counter, take } = openHome();
  counter.set('templateType', 7);
  // Queued beforehand, as the dialog opens while `take` is still running.
  counter.press('确定');
  await take(codeOf('满50减10元现金券'));
  expect(await counter.sent(DIALOG)).toMatchObject([{ content: '当前券核销失败，请在收银页选定桌台后核销' }]);
  expect(cart.value.coupons).toEqual([]);
});

it('asks about a goods coupon until the clerk wants to hear it no more', async () => {
  const { counter, take } = openHome();
  const code = codeOf('鲜牛奶兑换券');
  // The host can't say whether he does.
  counter.fail('qel_persistence_plugin/getBOOL');
  counter.press('取消');
  await take(code);
  expect(await counter.sent(MODAL)).toEqual([]);
  counter.press('继续，不再提醒');
  // The first round shows the notice a second time and stores the flag; the second goes straight
  // to the page. With the cancelled one that makes two dialogs and two pages.
  for (const _ of [1, 2]) {
    counter.answer(MODAL, {});
    await take(code);
  }
  expect(await counter.sent(DIALOG)).toHaveLength(2);
  // The server's `preferential_type` arrives as `preferentialType`, because `openRouter` turns the
  // keys into camel case.
  expect(await counter.sent(MODAL)).toMatchObject([
    { url: '//verify/verify_coupons', params: { code, data: { preferentialType: 3 } } },
    { url: '//verify/verify_coupons', params: { code } },
  ]);
});

it('opens the page of a code with the code, also where the server names none for it', async () => {
  const { counter, take } = openHome();
  // Without a code from the server, `mixParamsOf` has to fall back to the scanned one.
  counter.alter(STATUS, ([entry]) => {
    entry.ext_info.code = null;
  });
  const code = codeOf('剪发护理次卡');
  // Not awaited, since it may last until the wait in `coveredBy` is over; the call to the host is
  // watched for instead.
  void take(code);
  await vi.waitFor(async () => expect(await counter.sent(MODAL)).toMatchObject([{ params: { code } }]));
});

it('lets the clerk say which of two things a code is', async () => {
  const { counter, take } = openHome();
  // Picks the second title of the sheet, as the index starts at 0.
  counter.answer('qelkitplugins_ui/showActionSheetView', 1);
  await take(codeOf('冬至现金券'));
  expect(cart.value.coupons).toMatchObject([{ name: '冬至现金券' }]);
});

it('refuses a code aloud while the page of another one opens, and takes it again after that', async () => {
  vi.useFakeTimers();
  const { counter, take } = openHome();
  const codes = ['鲜牛奶兑换券', '原味酸奶兑换券'].map(codeOf);
  for (const _ of codes) counter.press('继续，不再提醒');
  // Far longer than the 1000 ms that `coveredBy` waits, so that only this wait can release the
  // home.
  counter.delay(MODAL, 60_000);
  const taken = Promise.all(codes.map((code) => take(code)));
  // Passes the 1000 ms: the first code has opened its page by then, and the second has met the
  // `OPENING` mark and been refused.
  await vi.advanceTimersByTimeAsync(1500);
  await taken;
  expect(await counter.sent(MODAL)).toMatchObject([{ params: { code: codes[0] } }]);
  expect(await counter.sent('retail_scanner_channel/playVoiceError')).toHaveLength(1);
  expect(await counter.toasts()).toEqual(['券码…0003未核销，请稍后重新扫码']);
  // The host still hasn't answered for the first page, yet the second code is taken now.
  void take(codes[1] as string);
  await vi.advanceTimersByTimeAsync(100);
  expect(await counter.sent(MODAL)).toMatchObject([{}, { params: { code: codes[1] } }]);
  vi.useRealTimers();
});

it('says why a code is refused, and is heard only by who has scanned', async () => {
  const { counter, home, take } = openHome();
  const { typed } = home.state;
  typed.text = '1';
  // The query throws before the typed text is selected, so the cursor stays behind the '1'. A
  // typed code also plays no voice.
  await expect(take('1', 'input')).rejects.toThrow('核销码不存在');
  expect(await counter.sent(VOICE)).toEqual([]);
  // It can be corrected. Of a known one the next customer's first digit takes the place.
  expect(typed.selection).toEqual({ start: 1, end: 1 });
  await expect(take('1')).rejects.toThrow('核销码不存在');
  expect(await counter.sent(VOICE)).toHaveLength(1);
  await expect(take('2699912345')).rejects.toThrow();
  void take(codeOf('到店自提订单'));
  // Three voices by now: for the scanned '1', for the unknown long code and for the order that is
  // refused with a reason.
  await vi.waitFor(async () => expect(await counter.sent(VOICE)).toHaveLength(3));
  await take(codeOf('满50减10元现金券'), 'input');
  // `take` passes the code directly, so the field still holds '1' and its whole text runs from 0
  // to 1.
  expect(typed.selection).toEqual({ start: 0, end: 1 });
  const logged = JSON.stringify(await counter.calls('retail_log_channel'));
  // The log keeps the last four digits of 2699912345 and masks the six before them.
  expect(logged).toContain('******2345');
  expect(logged).not.toContain('12345');
});

it('opens a closed blind box first, and says why another cannot be used', async () => {
  const { counter, take } = openHome();
  void take(codeOf('周年庆盲盒'));
  // This box is frozen, so it goes to the error page before any question about opening. The status
  // appears by its enum name.
  await vi.waitFor(async () =>
    expect(await counter.sent('page_container/open')).toMatchObject([
      {
        name: '//verify/verify_erro',
        args: { verifyType: 'blind_box', errorSub: '核销码状态为: BlindBoxStatus.frozen，无法进行核销' },
      },
    ]),
  );
});

it('offers a simple shop the buttons of the server for a code that is used up', async () => {
  const { counter, take } = openHome();
  // Only with this and with buttons from the server does `openVerifyError` use the dialog in place
  // of the page.
  counter.set('isWangShop', true);
  counter.press('知道了');
  await take(codeOf('到店自提订单'));
  // The main button is the one that the server marks with `isCancel`.
  expect(await counter.sent(DIALOG)).toMatchObject([
    { title: '该码已核销', allButtons: ['查看核销记录', '知道了'], mainButton: '知道了' },
  ]);
});

it('puts as many coupons of an activity into the cart as it allows, and none of another platform', async () => {
  const { counter, home, take } = openHome();
  await home.dispatch(home.state.activities.reload());
  const [activity] = home.state.activities.items;
  if (!activity) throw new Error('The demo shop has activities.');
  // The activity allows two, so the third choice gives the first of the toasts below; the coupon
  // of another platform gives the second.
  for (const _ of [1, 2, 3]) await home.dispatch(VerifyHomeAction.handleSelectThirdPlatformCoupon(activity));
  expect(cart.value.coupons).toHaveLength(2);
  await take(codeOf('双人水果下午茶'));
  expect(cart.value.coupons).toHaveLength(2);
  expect(await counter.toasts()).toEqual(['当前券码已添加至最大数量!', '不支持同时核销不同平台券！']);
});

it('names the codes of a coupon with all their keys to the cart', async () => {
  const { counter, home } = openHome();
  counter.alter(THIRD_COUPON, (reply) => {
    // Only one key is given, so the nulls expected below come from `toJson` with `nulls`.
    reply.third_sub_coupon_info = [{ coupon_code: '1' }];
  });
  await home.dispatch(
    VerifyHomeAction.handleSelectThirdPlatformCoupon(new ThirdActivityModel({ id: '8001' })),
  );
  const [use] = (await counter.sent('retail_shopcart_channel/usedActivityIds')) as [
    { thirdSubCouponInfo: string },
  ];
  // The list is sent as text within the call, hence the parsing.
  expect(JSON.parse(use.thirdSubCouponInfo)).toEqual([
    {
      third_coupon_id: null,
      encrypted_code: null,
      coupon_code: '1',
      coupon_buy_price: null,
      coupon_price: null,
    },
  ]);
});

it('puts no coupon without a code into the cart: the activity stands for it', async () => {
  const { counter, home } = openHome();
  const choose = (id: string | null) =>
    home.dispatch(VerifyHomeAction.handleSelectThirdPlatformCoupon(new ThirdActivityModel({ id })));
  // Without an id the clerk gets a toast, and the server isn't asked at all.
  await choose(null);
  expect(await counter.toasts()).toEqual(['请输入核销码']);
  expect(await counter.sent(THIRD_COUPON)).toEqual([]);
  counter.alter(THIRD_COUPON, (reply) => {
    reply.coupon_code = '';
  });
  await home.dispatch(home.state.activities.reload());
  const id = home.state.activities.items[0]?.id ?? '';
  await choose(id);
  // The reply names no coupon code, so `handleThirdActivity` falls back to the code it was given,
  // which is the activity's id.
  expect(await counter.sent('retail_shopcart_channel/addGroupCouponInfo')).toMatchObject([{ code: id }]);
});

it('shows why a code is refused in a simple shop that can do nothing about it', async () => {
  const { counter, take } = openHome();
  counter.set('isWangShop', true);
  // In such a shop the page opens only if `openVerifyError` gets no buttons, so a first button
  // without a router must leave it none.
  counter.alter(STATUS, ([entry]) => void delete entry.repetition_response.buttons[0].router);
  void take(codeOf('到店自提订单'));
  await vi.waitFor(async () =>
    expect(await counter.sent('page_container/open')).toMatchObject([
      { name: '//verify/verify_erro', args: { errorContent: '该码已核销' } },
    ]),
  );
});

it('opens no benefit card for a clerk whom the host does not name', async () => {
  const { counter, take } = openHome();
  counter.answer('retail_account_channel/isWangShop', null);
  // An account without fields leaves `verifyBenefitCard` without an id that it needs, so it stops
  // at the toast and opens no page.
  counter.answer('retail_account_channel/getAccountModel', '{}');
  counter.answer('retail_account_channel/getAccountModel', '{}');
  await take(codeOf('金卡会员权益卡'));
  // The null answer to `isWangShop` reaches the server as false.
  expect(await counter.sent(STATUS)).toMatchObject([{ simpleness_shop: false }]);
  expect(await counter.toasts()).toEqual(['未获取到账号或店铺信息，请重新登录后再试']);
  expect(await counter.sent(MODAL)).toEqual([]);
});

it('verifies a blind box whose goods cannot be read', async () => {
  const { counter, take } = openHome();
  counter.alter(STATUS, ([entry]) => {
    // `is_open` skips the question to the clerk; the goods have a shape that can't be read, which
    // must not keep the page from opening.
    Object.assign(entry.ext_info.data, { is_open: true, select_goods: { price: '9.90' } });
  });
  void take(codeOf('夏日惊喜盲盒'));
  await vi.waitFor(async () => expect(await counter.sent(MODAL)).toHaveLength(1));
});

it('takes a code again a minute after the host was asked in vain', async () => {
  vi.useFakeTimers();
  const { counter, take } = openHome();
  // Ten minutes outlast the whole test, so the host never answers within it.
  counter.delay(ADD, 10 * 60_000);
  const code = codeOf('满50减10元现金券');
  // Each round takes 31 seconds. The second take, at 31 s, is ignored because the first is still
  // pending; the third, at 62 s, reaches the host again.
  for (const times of [1, 1, 2]) {
    void take(code);
    await vi.advanceTimersByTimeAsync(31_000);
    expect(await counter.sent(ADD)).toHaveLength(times);
  }
  vi.useRealTimers();
});

it('asks for the first activities again when they have not come', async () => {
  const { counter, home } = openHome();
  counter.fail('korvex.retail.third.list.activity/1.0.0');
  await home.dispatch(home.state.activities.reload());
  expect(home.state.activities.error?.message).toContain('网络');
  // After the failure `reload` brings the first page, and `loadMore` adds the next to it, 35 in
  // all.
  await home.dispatch(home.state.activities.reload());
  await home.dispatch(home.state.activities.loadMore());
  expect(home.state.activities.items).toHaveLength(35);
});
