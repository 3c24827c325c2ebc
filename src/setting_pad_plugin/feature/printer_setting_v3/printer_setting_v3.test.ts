/*
 * Runs the printer page against a demo host, without drawing it, and looks at what is sent to
 * server and host. A test opens the page through `open`, dispatches the actions that a user would
 * cause and then reads the requests or the last toast. Answers and failures are set on the host
 * before the page is opened, because loading starts with the page. The cases cover full saves,
 * sparse answers, label settings, rules that fail to load and a missing printer id.
 */
import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { startPage } from '@/toolkit/page_store';
import { PrinterSettingV3Page } from './printer_setting_page';
import { PrinterSettingAction } from './printer_setting_state';

const SAVE = 'korvex.retail.peripheral.operate.saveandlink/1.0.0';
const PRINTER = 'korvex.retail.peripheral.query.baseinfo/1.0.0';
const RULES = 'korvex.retail.print.list.receiptRule/1.0.0';

/**
 * Waits for both loads, as a save needs settings and rules. The rules only have to be done
 * loading, so a page whose rules failed gets through as well.
 */
async function open(counter: ReturnType<typeof demoHost>, printId: number | string) {
  const page = startPage(PrinterSettingV3Page, { printId });
  await vi.waitFor(() => {
    expect(page.state.settings).not.toBeNull();
    expect(page.state.rules.isLoading).toBe(false);
  });
  return {
    page,
    save: () => page.dispatch(PrinterSettingAction.saveAndLinkPeripheral()),
    // Only the latest toast is of interest, since earlier steps may have shown others.
    toast: async () => (await counter.toasts()).at(-1),
  };
}

it('saves a receipt printer with its rules, to server and host, and shows all as saved', async () => {
  const counter = demoHost();
  const { page, save } = await open(counter, '3002');
  // These come from the demo host's bindings alone; nothing has been ticked yet.
  expect([...page.state.selected]).toEqual([7011, 7014, 7021, 7032]);
  page.dispatch(PrinterSettingAction.change({ name: '冷菜间', equipmentTypeId: 1005018, paperWidth: 80 }));
  // One rule is added and a bound one taken away, so the request must show both directions.
  page.dispatch(PrinterSettingAction.toggleRuleSelected(7033));
  page.dispatch(PrinterSettingAction.toggleRuleSelected(7014));
  await save();
  // The whole request is compared, so an extra or missing field fails too. `device_key` repeats
  // the brand as text, and the label fields are null for a receipt printer.
  expect(await counter.sent(SAVE)).toEqual([
    {
      communication_mode: 'MESSAGE_CENTER',
      equipment_type_id: 1005018,
      device_key: '1005018',
      name: '冷菜间',
      peripheral_type_id: 1005,
      platform: 'ANDROID',
      equipment_number: 'NET-58-0002',
      print_size: 80,
      link_rule_ids: [7011, 7021, 7032, 7033],
      extra_info: '{paper_type: null, print_direction: null, gap: null}',
      peripheral_id: 3002,
    },
  ]);
  // Opened again on the same host, now by number instead of text, to see that the save has been
  // kept.
  const { page: after } = await open(counter, 3002);
  expect(after.state.settings).toMatchObject({ name: '冷菜间', paperWidth: 80 });
  expect([...after.state.selected]).toEqual([7011, 7021, 7032, 7033]);
});

// Each pair is the type that the server gives and the one that must be saved. The brand is built
// to match: 1005 * 1000 + 18 is 1005018.
it.each([
  [2010, 1005],
  [2002, 1001],
])('saves a printer that comes as %i as %i', async (peripheral_type, saved) => {
  const counter = demoHost();
  counter.answer(PRINTER, [
    { id: 3003, peripheral_type, equipment_type_id: saved * 1000 + 18, name: '后厨' },
  ]);
  const { page, save } = await open(counter, 3003);
  // A receipt printer without a chosen rule would be stopped before saving, and 7011 is a receipt
  // rule. For a label printer this tick isn't counted.
  page.dispatch(PrinterSettingAction.toggleRuleSelected(7011));
  await save();
  expect(await counter.sent(SAVE)).toMatchObject([{ peripheral_type_id: saved }]);
});

const labels = { paper_type: 7, print_direction: 9, gap: 12 };

// Both answers lack type, name and equipment number, so the purpose must come from the brand. The
// last column is the print size expected in the request, undefined for labels.
it.each([
  [3003, { equipment_type_id: 1001004, extra_info: labels }, 1001, undefined],
  [3002, { equipment_type_id: 1005018, extra_info: { print_size: 76 } }, 1005, 76],
])(
  'saves printer %i as it came, and nothing over what the server left out',
  async (id, info, peripheral_type_id, print_size) => {
    const counter = demoHost();
    counter.answer(PRINTER, [{ id, ...info }]);
    const { save } = await open(counter, id);
    await save();
    const [request] = (await counter.sent(SAVE)) as Record<string, unknown>[];
    expect(request).toMatchObject({ peripheral_type_id, equipment_type_id: info.equipment_type_id });
    // 76 must go back unchanged, though it is no width that the host is given.
    expect(request?.print_size).toBe(print_size);
    if (!print_size) expect(request?.extra_info).toBe('{paper_type: 7, print_direction: 9, gap: 12}');
    const [told] = await counter.sent('retail_printer_setting_channel/save_print_type_and_rule_change');
    // For the label printer 58 is the default; for the other one it is what the host gets in place
    // of 76.
    expect(told).toMatchObject({ paperWidth: 58 });
    // The keys must be absent altogether, not null, or they could overwrite what is stored.
    for (const sent of [request, told])
      for (const key of ['name', 'equipment_number']) expect(sent).not.toHaveProperty(key);
  },
);

it('sends the label settings, and asks for a brand of the new purpose', async () => {
  const counter = demoHost();
  const { page, save, toast } = await open(counter, 3003);
  page.dispatch(PrinterSettingAction.change({ labelPaperType: 4, labelGap: 3, labelDirection: 2 }));
  await save();
  const [request] = await counter.sent(SAVE);
  expect(request).toMatchObject({
    extra_info: '{paper_type: 4, print_direction: 2, gap: 3}',
    link_rule_ids: [7041],
  });
  expect(request).not.toHaveProperty('print_size');
  // The switch to receipt clears the brand, so the second save ends at the brand check.
  page.dispatch(PrinterSettingAction.changePrintPurpose(1005));
  await save();
  expect(await toast()).toContain('请选择打印品牌');
});

it('unlinks no rules that it could not load', async () => {
  const counter = demoHost();
  counter.fail(RULES);
  const { save, toast } = await open(counter, 3003);
  await save();
  // An empty list of requests shows that the save stopped before the server was asked.
  expect(await counter.sent(SAVE)).toEqual([]);
  expect(await toast()).toContain('查询打印机规则失败，请重试');
});

it('asks the server about no printer that it was not given', async () => {
  const counter = demoHost();
  const page = startPage(PrinterSettingV3Page, {});
  await vi.waitFor(() => expect(page.state.printer.error?.message).toBe('查询打印机信息失败，请重试'));
  // The error alone could also come from an empty answer, so this proves that no query went out.
  expect(await counter.sent(PRINTER)).toEqual([]);
});
