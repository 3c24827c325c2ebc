/*
 * Runs the printer's settings page and the page for choosing its rules against a demo host,
 * without drawing either. Each case starts a page, waits until its rules are loaded, dispatches
 * actions and then looks at the state, the toasts or the requests that the host received. The two
 * pages meet only through the demo shop's data: what one saves, the other sees after a reload. The
 * ids and names expected here come from that shop.
 */
import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { newRule } from '@/counter/shop/devices/print_rule';
import { printRules } from '@/counter/shop/devices/print_rules';
import { startPage } from '@/toolkit/page_store';
import { PintRulePageSelectType } from '../../common/print_rules/print_rule_kinds';
import { PrintRuleSelectPage } from '../print_rule_select/print_rule_select_page';
import { PrintRuleSelectAction } from '../print_rule_select/print_rule_select_state';
import { PrinterSettingV2Page } from './printer_setting_v2_page';
import { PrinterSettingV2Action } from './printer_setting_v2_state';

const PRINT_SIZE = 'korvex.iot.arena.peripheral.update.printsize/1.0.0';
const printer = {
  printId: '3001',
  deviceId: '3001',
  deviceName: '前台小票机',
  equipmentNumber: 'USB-80-0001',
  peripheralTypeId: '1005',
  paperWidth: 80,
};

/**
 * The wait matters because boundRules is empty until the list has arrived. names is a function, so
 * that each call reads the state of that moment.
 */
async function open(args: object = printer) {
  const page = startPage(PrinterSettingV2Page, { ...args });
  await vi.waitFor(() => expect(page.state.rules.value).not.toBeNull());
  return { page, names: () => page.state.boundRules.map(({ name }) => name) };
}

it('takes out what the host prints by itself when the till’s own orders don’t come here', async () => {
  const counter = demoHost();
  counter.set('newPrintFlow', false);
  const { page, names } = await open();
  expect(names()).toContain('购物小票默认打印规则');
  // The switch starts at 1 by default, so this one dispatch turns it off and the default receipts
  // drop out.
  await page.dispatch(PrinterSettingV2Action.updateLocalPrintSwitchValue());
  expect(names()).toEqual(['交班小票', '前台']);
  counter.set('newPrintFlow', true);
  // This page starts with the switch on again, so it isn't the switch that keeps the default
  // receipt out here.
  expect((await open()).names()).toEqual(['交班小票', '前台']);
});

it('saves the width on the server and in the host, and says when the host refuses', async () => {
  const counter = demoHost();
  const { page } = await open();
  page.dispatch(PrinterSettingV2Action.changed({ paperWidth: 58 }));
  // The refusal holds for one call only; the second save below gets through.
  counter.answer('retail_printer_setting_channel/setting_printer_size', false);
  await page.dispatch(PrinterSettingV2Action.savePaperWidth());
  const toasts = async () => (await counter.toasts()).at(-1);
  expect(await toasts()).toContain('纸张宽度保存失败，请稍后再试');
  await page.dispatch(PrinterSettingV2Action.savePaperWidth());
  expect(await toasts()).toContain('纸张宽度保存成功');
  // Two equal requests, because the server is asked before the host: the save that the host
  // refused had reached the server already.
  expect(await counter.sent(PRINT_SIZE)).toEqual([
    { id: 3001, print_size: 58 },
    { id: 3001, print_size: 58 },
  ]);
});

it('saves a width only once one is chosen, and for a printer that is known', async () => {
  const counter = demoHost();
  const { paperWidth: _, ...lean } = printer;
  const { page } = await open(lean);
  // Without a width there is nothing to save, so this gives neither a toast nor a request. The one
  // toast below comes from the printer without an id.
  await page.dispatch(PrinterSettingV2Action.savePaperWidth());
  const nameless = await open({ ...printer, printId: null });
  await nameless.page.dispatch(PrinterSettingV2Action.savePaperWidth());
  expect(await counter.toasts()).toEqual(['打印机ID不存在']);
  expect(await counter.sent(PRINT_SIZE)).toEqual([]);
  page.dispatch(PrinterSettingV2Action.changed({ paperWidth: 80 }));
  await page.dispatch(PrinterSettingV2Action.savePaperWidth());
  expect(await counter.sent(PRINT_SIZE)).toEqual([{ id: 3001, print_size: 80 }]);
});

it('chooses rules on the tab that was open, and leaves those of the others as they are', async () => {
  const counter = demoHost();
  const { page, names } = await open();
  const { transformRule } = PintRulePageSelectType;
  const choice = startPage(PrintRuleSelectPage, { printId: '3001', pageType: transformRule });
  await vi.waitFor(() => expect(choice.state.rules.value).not.toBeNull());
  expect(choice.state.pageType).toBe(transformRule);
  // 7031 is the printer's already, so this press takes it off.
  choice.dispatch(PrintRuleSelectAction.selectChange(7031));
  await choice.dispatch(PrintRuleSelectAction.saveSelectRule());
  const [request] = await counter.sent('korvex.retail.print.set.receiptRule/1.0.0');
  // The request names the printer's full set of rules and not just the change: 7031 is gone, while
  // rules from the other tabs are still listed.
  expect(request).toMatchObject({ print_id: 3001, rule_ids: [7005, 7011, 7021, 7032, 7033] });
  page.dispatch(PrinterSettingV2Action.changed({ selectedTab: transformRule }));
  await page.dispatch(page.state.rules.reload());
  expect(names()).toEqual(['大厅转台', '水果转台']);
});

it('takes no new rule from its printer while the list is loading, and keeps what was ticked meanwhile', async () => {
  const counter = demoHost();
  const choice = startPage(PrintRuleSelectPage, { printId: 3001 });
  await vi.waitFor(() => expect(choice.state.rules.value).not.toBeNull());
  // Nobody ticks this rule, yet its id is expected in the request below, so it must count as the
  // printer's from the start.
  const { id } = printRules.add(newRule(2, '新分单', {}));
  const reloaded = choice.dispatch(choice.state.rules.reload());
  choice.dispatch(PrintRuleSelectAction.selectChange(7014));
  // This save falls into the reload and must send nothing, since the old list doesn't know the new
  // rule and would take it from the printer. Only the save after the reload shows up below, with
  // the new rule and the tick on 7014 made meanwhile.
  await choice.dispatch(PrintRuleSelectAction.saveSelectRule());
  await reloaded;
  await choice.dispatch(PrintRuleSelectAction.saveSelectRule());
  expect(await counter.sent('korvex.retail.print.set.receiptRule/1.0.0')).toMatchObject([
    { rule_ids: expect.arrayContaining([7014, id]) },
  ]);
});

// A save replaces the whole set, so a list that was cut short would take the rest from the
// printer. The last of the 250 added rules has to be in the request for that reason.
it('takes no rule from a printer of a shop that has hundreds of them', async () => {
  const counter = demoHost();
  for (let count = 0; count < 250; count += 1) printRules.add(newRule(2, `分单${count}`, {}));
  const lastId = printRules.rows.at(-1)?.id;
  const choice = startPage(PrintRuleSelectPage, { printId: 3001 });
  await vi.waitFor(() => expect(choice.state.rules.value).not.toBeNull());
  await choice.dispatch(PrintRuleSelectAction.saveSelectRule());
  const [request] = await counter.sent('korvex.retail.print.set.receiptRule/1.0.0');
  expect(request).toMatchObject({ rule_ids: expect.arrayContaining([7005, lastId]) });
});

it('opens a receipt without a rule above it on the host’s page', async () => {
  const counter = demoHost();
  const choice = startPage(PrintRuleSelectPage, { printId: 3001 });
  await vi.waitFor(() => expect(choice.state.rules.value).not.toBeNull());
  const rule = choice.state.rules.value?.find(({ id }) => id === 7005);
  // The dispatch isn't awaited; the test polls the host's calls for the opened page instead.
  void choice.dispatch(PrintRuleSelectAction.openRule(rule ?? null));
  await vi.waitFor(async () =>
    expect(await counter.sent('page_container/open')).toMatchObject([
      { name: '//device/default_ticket_print_rule_add', args: { ruleId: 7005, exts: { is_present: false } } },
    ]),
  );
});

it('opens a new label rule before the shop’s rights are known, and then shows those of the printer', async () => {
  const counter = demoHost();
  // The delay keeps the abilities unknown while the dispatch below runs, so opening a new rule
  // must work without them and without a toast.
  counter.delay('qel_biz_menu_plugin/getShopAbilityStatus', 200);
  counter.answer('page_container/open', null);
  const choice = startPage(PrintRuleSelectPage, { printId: 3003, isTagPrint: true });
  await choice.dispatch(PrintRuleSelectAction.openRule(null));
  await vi.waitFor(() => expect(choice.state.rules.value).not.toBeNull());
  expect([...choice.state.selected]).toEqual([7041]);
  expect(await counter.toasts()).toEqual([]);
});
