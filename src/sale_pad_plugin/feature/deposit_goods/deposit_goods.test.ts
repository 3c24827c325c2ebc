/*
 * Runs the deposit pages without their views against a demo host: goods, then the customers of a
 * good, then the records of a customer. Each test opens the goods page first and waits for its
 * first load. Answers and permissions are changed on the host in between, and the tests look at
 * page state, toasts and sent requests.
 */
import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { MemberCommonModule } from '@/member_common_plugin/module/member_common_module';
import { startPage } from '@/toolkit/page_store';
import { DepositPage } from './deposit/deposit_page';
import { DepositListAction } from './deposit/deposit_state';
import { DepositDetailPage } from './deposit_detail/deposit_detail_page';
import { DepositRecordPage } from './deposit_record/deposit_record_page';

/**
 * Spelled differently from the next name; each has to match the string that the service sends.
 */
const GOODS = 'korvex.retail.goodsstoreage.search.pagelist/1.0.0';
const CUSTOMERS = 'korvex.retail.goodsstorage.query.detail/1.0.0';
const HISTORY = 'qel_persistence_plugin/setArray';

/**
 * Takes quantities as numbers or as texts, signed ones too: '+5' and '-2' add up to 3, and null
 * counts as 0.
 */
const sum = (numbers: (number | string | null)[]) =>
  numbers.reduce<number>((all, one) => all + Number(one), 0);
/**
 * Takes a function, not a list, so that every retry reads the current state of the page.
 */
const loaded = (list: () => { isLoading: boolean }) => vi.waitFor(() => expect(list().isLoading).toBe(false));

async function openDeposits() {
  MemberCommonModule.setup();
  const counter = demoHost();
  const page = startPage(DepositPage);
  await loaded(() => page.state.goods);
  return { counter, page };
}

it('adds up what can be taken out, over all pages, records and goods', async () => {
  const { page } = await openDeposits();
  const [first] = page.state.goods.items;
  await page.dispatch(page.state.goods.loadMore());
  const { items, reply } = page.state.goods;
  expect(items.length).toBeGreaterThan(20);
  // The total comes with the reply and the sum from the items, so a lost or doubled row on either
  // page would show here.
  expect(sum(items.map(({ surplusQuantity }) => surplusQuantity))).toBe(reply?.total);
  expect(items.map(({ surplusQuantity }) => surplusQuantity)).toContain('2.5');

  const detail = startPage(DepositDetailPage, { goods: first });
  await loaded(() => detail.state.customers);
  await detail.dispatch(detail.state.customers.loadMore());
  const customers = detail.state.customers.items;
  expect(customers.length).toBeGreaterThan(20);
  expect(sum(customers.map(({ balance }) => balance))).toBe(Number(first?.surplusQuantity));

  const [customer] = customers;
  const records = startPage(DepositRecordPage, { goods: first, customer });
  await loaded(() => records.state.records);
  await records.dispatch(records.state.records.loadMore());
  expect(records.state.records.items.length).toBeGreaterThan(20);
  // The texts carry their sign, so what was brought minus what was taken out has to give the
  // balance.
  expect(sum(records.state.records.items.map(({ operateNumString }) => operateNumString))).toBe(
    customer?.balance,
  );
});

it('keeps the total of the first page when a later one tells none', async () => {
  const { counter, page } = await openDeposits();
  const total = page.state.goods.reply?.total;
  // This answer has one item and no total: the list grows from 20 to 21 while the total must stay.
  counter.answer(GOODS, { items: [{ sku_id: 1, goods_id: 1 }] });
  await page.dispatch(page.state.goods.loadMore());
  expect(page.state.goods.items).toHaveLength(21);
  expect(page.state.goods.reply?.total).toBe(total);
});

it('keeps what was typed among the searches, and not what was scanned', async () => {
  const { counter, page } = await openDeposits();
  await page.dispatch(DepositListAction.submitSearch('苹果'));
  expect(page.state.goods.items).toHaveLength(1);
  const barcode = page.state.goods.items[0]?.skuNo ?? '';
  await page.dispatch(DepositListAction.submitCancel());
  expect(page.state.goods.items).toHaveLength(20);
  await counter.scan(barcode);
  await vi.waitFor(() => expect(page.state.chosen.value?.productName).toBe('红富士苹果'));
  expect(page.state.search.text).toBe(barcode);
  await counter.scan('');
  await page.dispatch(DepositListAction.submitSearch(''));
  expect(await counter.toasts()).toEqual(['扫码内容为空，请重扫！', '请输入商品名称/条码']);
  // The first load, the search, the cancel and the scan make four; the empty scan and the empty
  // search end in a toast and send nothing.
  expect(await counter.sent(GOODS)).toHaveLength(4);
  expect(await counter.sent(HISTORY)).toMatchObject([{ value: ['苹果'] }]);
});

it('masks the numbers of customers, and still tells those without an id apart', async () => {
  const { counter, page } = await openDeposits();
  // Has to come before the detail page starts, since numbers are masked while the customers load.
  counter.set('PERM_MEMBER_VIEW_SENSITIVE_INFO', false);
  const detail = startPage(DepositDetailPage, { goods: page.state.goods.items[0] });
  await loaded(() => detail.state.customers);
  expect(detail.state.customers.items[0]?.maskedPhone).toBe('138*****000');
  const { length } = detail.state.customers.items;
  const guest = { customer_phone: '13500001999', storage_goods_info: { snapshot_id: 'A' } };
  const others = [{ customer_phone: '13500002999' }, { storage_goods_info: { snapshot_id: 'B' } }];
  // Three guests without an id: the second differs from the first only by phone, the third only by
  // snapshot. All three must survive as separate rows.
  counter.answer(CUSTOMERS, { items: [guest, ...others.map((other) => ({ ...guest, ...other }))] });
  await detail.dispatch(detail.state.customers.loadMore());
  expect(detail.state.customers.items).toHaveLength(length + 3);
});
