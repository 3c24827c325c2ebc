/*
 * Drives the page without its view: actions are dispatched, scans come through the demo host, and
 * the toasts, the list and the field are compared. The cases turn on timing and on what the field
 * holds, since a scan may arrive while another is being checked or while the clerk types.
 */
import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { startPage } from '@/toolkit/page_store';
import { UniqueCodePage } from './unique_code_input_page';
import { type UniqueCodeEntry, UniqueCodeInputAction } from './unique_code_input_state';

const CHECK = 'korvex.retail.stock.biz.stocklot.api/1.0.0/check';
const { submit, remove, confirm } = UniqueCodeInputAction;

/** A line with SN-1 and SN-2; another line of the order has SN-9. */
function open(changes: Partial<UniqueCodeEntry> = {}) {
  // These two are also in `allSerialNos`, as a caller may pass them; the state takes them out of
  // the other lines' numbers.
  const serialNos = ['SN-1', 'SN-2'];
  const counter = demoHost();
  const entry = { skuId: 1, serialNos, allSerialNos: [...serialNos, 'SN-9'], ...changes };
  const page = startPage(UniqueCodePage, { entry });
  return { counter, page };
}

// All three are found at fault without asking the server. The last one ends in a space, which the
// allowed characters leave out.
it.each([
  ['SN-2', '与列表中已添加的唯一码重复，请修改'],
  ['SN-9', '与入库单中其他商品已添加的唯一码重复，请修改'],
  ['SN-5 ', '唯一码格式错误'],
])('refuses "%s": %s', async (serialNo, message) => {
  const { counter, page } = open();
  page.state.field.text = serialNo;
  await page.dispatch(submit(serialNo));
  expect(await counter.toasts()).toEqual([message]);
  expect(page.state).toMatchObject({ serialNos: ['SN-1', 'SN-2'], isEdit: true });
  expect(page.state.field.text).toBe(serialNo);
});

// The numbers of other lines are worked out once, when the page opens, without SN-1. Deleting it
// therefore does not make it look like another line's.
it('takes a number of its own line back after it was deleted', async () => {
  const { counter, page } = open();
  await page.dispatch(remove('SN-1'));
  await page.dispatch(submit('SN-1'));
  expect(page.state.serialNos).toEqual(['SN-2', 'SN-1']);
  expect(await counter.toasts()).toEqual([]);
});

it('checks scans in their order, each once, and leaves what is being typed', async () => {
  const { counter, page } = open();
  // Keeps the first SN-4 in its check while the other scans arrive, so the second SN-4 is dropped
  // and SN-5 waits its turn.
  counter.delay(CHECK, 30);
  for (const code of ['SN-4', 'SN-5', 'SN-4']) counter.scan(code);
  page.state.field.text = 'SN-6';
  await vi.waitFor(() => expect(page.state.serialNos).toEqual(['SN-1', 'SN-2', 'SN-4', 'SN-5']));
  expect(page.state.field.text).toBe('SN-6');
  expect(await counter.sent(CHECK)).toMatchObject([{ serial_nos: '["SN-4"]' }, { serial_nos: '["SN-5"]' }]);
});

it('adds what is typed when the clerk confirms, and stays open with a wrong number', async () => {
  const { counter, page } = open();
  // Typed, not scanned, so confirming submits it even after a refusal.
  page.state.field.text = 'SN-9';
  await page.dispatch(confirm());
  expect(await counter.toasts()).toEqual(['与入库单中其他商品已添加的唯一码重复，请修改']);
  expect(page.state.field.text).toBe('SN-9');
  page.state.field.text = 'SN-3';
  await page.dispatch(confirm());
  expect(page.state.serialNos).toEqual(['SN-1', 'SN-2', 'SN-3']);
});

it('waits for the last check before it confirms, and says which scan was refused', async () => {
  const { counter, page } = open();
  // The refusal names its numbers as the keys of a JSON object; the service makes "SN-4" of it,
  // which is what the toast shows.
  counter.refuse(CHECK, { code: 400, message: '{"SN-4":1}' });
  counter.scan('SN-4');
  // Confirming before the scan has arrived would find nothing to wait for.
  await vi.waitFor(() => expect(page.state.checks.size).toBe(1));
  await page.dispatch(confirm());
  expect(await counter.toasts()).toEqual(['SN-4']);
  // The field was empty, so the refused scan is put there for the clerk to see.
  expect(page.state.field.text).toBe('SN-4');
});

it('confirms without a scan that was refused, and tries one again that got no answer', async () => {
  const { counter, page } = open();
  // Scans a number, waits for the toast that refuses it, and returns a function that gives only
  // the toasts said after that one.
  const scan = async (code: string) => {
    const before = (await counter.toasts()).length;
    counter.scan(code);
    await vi.waitFor(async () => expect(await counter.toasts()).toHaveLength(before + 1));
    return () => counter.toasts().then((toasts) => toasts.slice(before + 1));
  };
  // A gun has read it twice.
  const saidSince = await scan('SN-1');
  // SN-1 stands in the field as a refused scan, so it is not submitted again and no second toast
  // comes.
  await page.dispatch(confirm());
  expect(await saidSince()).toEqual([]);
  // Removing SN-1 from the list also clears it as the refused number, so the next confirm submits
  // what the field still holds, and it lands at the end.
  await page.dispatch(remove('SN-1'));
  await page.dispatch(confirm());
  expect(page.state.serialNos).toEqual(['SN-2', 'SN-1']);

  // A failure is no refusal: SN-4 stays in the field, and confirming asks the server once more.
  counter.fail(CHECK);
  await scan('SN-4');
  await page.dispatch(confirm());
  expect(page.state.serialNos).toEqual(['SN-2', 'SN-1', 'SN-4']);
});
