/*
 * Checks how a device number is matched to a model, and what the add page sends and says when it
 * binds a printer. The page tests start the page against a demo host, dispatch commit, and then
 * look at the calls and toasts that the host has recorded.
 */
import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { startPage } from '@/toolkit/page_store';
import { PrinterAddPage } from './printer_add_page';
import { PrinterAddAction } from './printer_add_state';
import { modelOfCode } from './printer_name';

const both = { ym: true, feie: true };

// Null means that no other model is suggested. 123yt shows that case is ignored, YT and 2228 are
// one character too short to be judged, and 222x2 shows that a fourth character other than 8 or 2
// counts as 58mm.
it.each([
  ['映美云 58mm', '123yt', '映美云 80mm'],
  ['映美云 58mm', '123AY', null],
  ['映美云 80mm', '123AY', null],
  ['映美云 80mm', '123XX', '映美云 58mm'],
  ['映美云 58mm', 'YT', null],
  ['飞鹅云 80mm', '22242', '飞鹅云 58mm'],
  ['飞鹅云 80mm', '22222', null],
  ['飞鹅云 80mm', '222x2', '飞鹅云 58mm'],
  ['飞鹅云 58mm', '22282', '飞鹅云 80mm'],
  ['飞鹅云 58mm', '2228', null],
  ['汉印标签机', '22282', null],
])('%s with the number %s belongs to %s', (name, code, model) => {
  expect(modelOfCode(name, code, both)).toBe(model);
  // With both brands switched off, the same rows must all give null.
  expect(modelOfCode(name, code, { ym: false, feie: false })).toBeNull();
});

const CONNECT = 'retail_printer_setting_channel/connect_wifi_device_v2';
const CONFIG = 'retail_device_channel/get_qel_config';

// The blanks matter: untrimmed, "123YT " would end in "T ", be taken for the 58mm model, and hold
// the binding up with a warning.
it.each([
  ['芯烨云打印机', 'XP-1', '', { code: 'XP-1', key: 'XP-1' }],
  ['映美云 80mm', '123YT ', 'k1 ', { code: '123YT', key: 'k1' }],
])(
  'binds what was typed, also when the host’s configuration cannot be read: %s',
  async (name, code, key, sent) => {
    const counter = demoHost();
    counter.fail(CONFIG);
    const page = startPage(PrinterAddPage, { printerName: name });
    page.state.code.text = code;
    page.state.key.text = key;
    // Not awaited, because commit may go on to the next page and wait there; the test polls for
    // the call instead.
    void page.dispatch(PrinterAddAction.commit());
    await vi.waitFor(async () => expect(await counter.sent(CONNECT)).toMatchObject([{ ...sent, name }]));
  },
);

// A key of one blank counts as none, even though the number is there.
it('binds nothing without a key', async () => {
  const counter = demoHost();
  const page = startPage(PrinterAddPage, { printerName: '飞鹅云 58mm', key: ' ', code: '2225' });
  await page.dispatch(PrinterAddAction.commit());
  expect(await counter.sent(CONNECT)).toEqual([]);
  expect((await counter.toasts()).join()).toContain('请输入内容');
});

it('says that a printer was not bound, also where the host gives no reason', async () => {
  const counter = demoHost();
  const page = startPage(PrinterAddPage, { printerName: '芯烨云打印机', code: 'XP-1' });
  // An empty message and null both lead to the general text; a real message is shown as it is.
  for (const message of ['', null, '机身号不存在']) {
    counter.answer(CONNECT, { succeed: false, message });
    await page.dispatch(PrinterAddAction.commit());
  }
  const unknown = '绑定失败，请检查输入信息后重试';
  expect(await counter.toasts()).toEqual([unknown, unknown, '机身号不存在']);
});
