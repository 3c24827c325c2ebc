/*
 * Drives the receipt pages against a demo host and checks what the rows show, what a tap changes
 * and what is sent. `open` starts the page of a whole rule and `openSettings` that of one receipt.
 * The tests dispatch the changes that the cells themselves return, so cells, effects and reducers
 * are tried together. Each test calls `demoHost` first, before any page starts.
 */
import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { PrintSceneEnum } from '@/setting_common_plugin/common/definition/print_scene_enum';
import { startPage } from '@/toolkit/page_store';
import { RulePageAction } from '../../common/rule_page/rule_page_state';
import { convertToReceiptCellModels } from './receipt_cells';
import { PrintRuleBaseInfoVO } from './receipt_rule';
import { newVersion, oldVersion } from './receipt_versions';
import { convertToSubCellModel } from './shopping_receipt_type_cells';
import { ReceiptTypeAction, ShoppingReceiptTypePage } from './shopping_receipt_type_page';
import { TicketPrintRuleAddPage, TicketPrintRuleAddV2Page } from './ticket_print_rule_add_page';

const CREATE = 'korvex.retail.print.add.receiptRule/1.0.0';
const UPDATE = 'korvex.retail.print.update.receiptRule/1.0.0';
const QUERY = 'korvex.retail.print.query.receiptRule/1.0.0';
const { shopping, refund } = PrintSceneEnum;

type Receipt = Record<string, unknown>;

async function open(of: typeof TicketPrintRuleAddPage, ruleId?: number) {
  const page = startPage(of, { ruleId });
  // The page loads by itself after it starts, so both the rule and the printers must be there
  // before a test changes or saves anything.
  await vi.waitFor(() => expect(page.state.ruleModel && page.state.printers.value).toBeTruthy());
  const change = (changes: object) => page.dispatch(RulePageAction.updatePrintRule(changes));
  const save = async (counter: ReturnType<typeof demoHost>, api: string) => {
    await page.dispatch(RulePageAction.save());
    // Takes the first request sent to that API and returns its receipts alone; the name and the
    // printers are not looked at.
    const [request] = (await counter.sent(api)) as [{ print_rule_requests: Receipt[] }];
    return request.print_rule_requests;
  };
  return { page, change, save };
}

/** Opens the settings of the shopping receipt. */
function openSettings(settings: Partial<PrintRuleBaseInfoVO>, version = newVersion) {
  const options = {
    version,
    receipt: shopping,
    settings: new PrintRuleBaseInfoVO({ scene: shopping.scene, ...settings }),
    can: { auto: true, manual: true },
  };
  const page = startPage(ShoppingReceiptTypePage, { options });
  const row = (title: string) => {
    // Rows are made from the current state at each call, because a cell from before a change would
    // work from the old rule. A hidden row fails just like a missing one.
    const cell = convertToSubCellModel(page.state).find((one) => one.title === title && !one.isHidden);
    if (!cell || cell.cellType === 'Hint') throw new Error(`There is no row ${title}.`);
    return cell;
  };
  const turn = (title: string, isOn: boolean) => {
    const cell = row(title);
    // `enabled` is not looked at, so a locked switch can be tapped here too. A row that is no
    // switch is passed over silently.
    if (cell.cellType === 'Switch') page.dispatch(ReceiptTypeAction.change(cell.change(isOn)));
  };
  return { page, row, turn };
}

it.each([
  [TicketPrintRuleAddV2Page, 13, { manual_copies: 1, only_current_device: false }],
  [TicketPrintRuleAddPage, 6, {}],
])(
  'a new rule prints all receipts of its page, and says all that the server needs',
  async (of, count, more) => {
    const counter = demoHost();
    const { change, save } = await open(of);
    change({ name: '前台' });
    const receipts = await save(counter, CREATE);
    // The old page lists seven receipts but leaves picking out of a new rule, which makes 6; the
    // new one starts with all 13.
    expect(receipts).toHaveLength(count);
    const handover = receipts.find(({ print_template }) => print_template === 'handover-receipt');
    // The comparison is strict about extra fields, so the null print time that a handover receipt
    // is built with must not reach the request.
    expect(handover).toEqual({
      print_template: 'handover-receipt',
      copies: 1,
      auto_print: true,
      print_sources: count === 13 ? [] : [1, 6],
      ...more,
    });
  },
);

it('the old page sends what it doesn’t show as it came, and as many copies as there were', async () => {
  const counter = demoHost();
  // A receipt without rows on the old page, holding fields that this page cannot edit either.
  const hidden = {
    scene: 'pend-order-receipt',
    copies: 2,
    print_sources: [] as number[],
    auto_print: false,
    manual_copies: 3,
    only_current_device: true,
  };
  // This one has rows there. Its 100 copies are the most that page allows, and it has no row for
  // the manual copies.
  const known = { ...hidden, scene: shopping.scene, copies: 100, print_sources: [5, 4], manual_copies: 9 };
  counter.answer(QUERY, { id: 7011, name: '前台', print_rule_base_infos: [hidden, known] });
  const { change, save } = await open(TicketPrintRuleAddPage, 7011);
  change({ name: '后台' });
  // The scene is sent as `print_template` and all else keeps its name, so the expected request is
  // the answer with one key renamed. The order [5, 4] has to survive as well, as only a tap on a
  // source sorts the list.
  const asSent = ({ scene, ...receipt }: typeof hidden) => ({ ...receipt, print_template: scene });
  expect(await save(counter, UPDATE)).toEqual([asSent(hidden), asSent(known)]);
});

it('the old page edits no rule of which it would show nothing, and wants one receipt that it shows', async () => {
  const counter = demoHost();
  const hidden = { scene: 'pend-order-receipt' };
  counter.answer(QUERY, { id: 7011, name: '前台', print_rule_base_infos: [hidden] });
  const { page } = await open(TicketPrintRuleAddPage, 7011);
  expect(page.state.unsupported).toContain('请去PC操作');

  // A `PrintScene` can serve as a receipt here: `scene` is the one field that the model insists on
  // having, next to what each source in a list needs.
  counter.answer(QUERY, { id: 7011, name: '前台', print_rule_base_infos: [hidden, shopping] });
  const both = await open(TicketPrintRuleAddPage, 7011);
  const [, toggle] = convertToReceiptCellModels(both.page.state, oldVersion, shopping);
  // With shopping off, only the hidden receipt is left. That isn't enough to save, so a message
  // must appear and no update may go out.
  if (toggle?.cellType === 'Switch') both.change(toggle.change(false));
  await both.page.dispatch(RulePageAction.save());
  expect((await counter.toasts()).join()).toContain('请至少选择一种小票类型');
  expect(await counter.sent(UPDATE)).toEqual([]);
});

it('a receipt that is switched on shows what it will save, and comes back as it was', async () => {
  const counter = demoHost();
  const { page, change, save } = await open(TicketPrintRuleAddV2Page, 7014);
  // The cells are made anew from `page.state` at each call, so each switch starts from the latest
  // rule.
  const rows = (receipt: typeof refund | typeof shopping) => {
    const [, toggle, summary] = convertToReceiptCellModels(page.state, newVersion, receipt);
    if (toggle?.cellType !== 'Switch') throw new Error('A receipt has a switch.');
    return { turn: (isOn: boolean) => change(toggle.change(isOn)), summary: summary?.title };
  };
  // The saved rule has no refund receipt, so `addedReceipt` builds it: each till on its own,
  // without online sources. That leaves the three sources in the summary, sent as [1, 6, 5].
  rows(refund).turn(true);
  expect(rows(refund).summary).toBe(
    '手动打印 * 1张｜自动打印 * 1张, 来源：PC 收银网页端、PC 收银客户端、收银机/APP订单',
  );
  const before = rows(shopping).summary;
  rows(shopping).turn(false);
  rows(shopping).turn(true);
  expect(rows(shopping).summary).toBe(before);
  // Refund comes first because shopping was put back at the end of the list. Its 480 minutes and
  // its own sources show that it came from `switchedOff` and was not built from defaults.
  expect(await save(counter, UPDATE)).toMatchObject([
    { print_template: refund.scene, print_sources: [1, 6, 5], print_time: 4, only_current_device: true },
    { print_template: shopping.scene, print_sources: [4, 14, 11], self_take_before_print_time: 480 },
  ]);
});

it('tills that print their own orders alone print no online ones, and nothing ahead', async () => {
  const counter = demoHost();
  const { page, row, turn } = openSettings({ printSources: [5, 4, 14] });
  const BY_TILL = '门店有多台收银设备各自出票';
  expect(row(BY_TILL)).toMatchObject({ isOn: false });
  turn(BY_TILL, true);
  // 4 and 14 are online sources and go out in the same change that turns the flag on.
  expect(page.state.ruleModel.printSources).toEqual([5]);
  for (const title of ['网店订单', '扫码收款', '到店自提预约打印'])
    expect(row(title)).toMatchObject({ enabled: false });
  turn(BY_TILL, false);
  // The row can be tapped again, but the source removed before stays off.
  expect(row('网店订单')).toMatchObject({ isOn: false, enabled: true });

  turn('到店自提预约打印', true);
  // No time had been put aside, so the switch begins with the first one, 15 minutes.
  expect(page.state.ruleModel.selfTakeBeforePrintTime).toBe(15);
  expect(row(BY_TILL)).toMatchObject({ enabled: false });

  // Both settings are on from the start, so only the delivery time, which is not set, is locked.
  // The 480 minutes come on top of the sixteen times offered, hence 17 options.
  const both = openSettings({ printSources: [5], onlyCurrentDevice: true, selfTakeBeforePrintTime: 480 });
  expect(both.row('打印时间')).toMatchObject({ selectedId: 480, options: { length: 17 } });
  expect(both.row('同城配送预约打印')).toMatchObject({ enabled: false });
  // Switching off is let through and puts 480 aside. Switching on again would start a booked time
  // while each till is on its own, so the effect refuses it with a message. The row stays enabled,
  // as `locked` is worked out anew only when the flag changes.
  both.turn('到店自提预约打印', false);
  both.turn('到店自提预约打印', true);
  expect(both.row('到店自提预约打印')).toMatchObject({ isOn: false, enabled: true });
  expect((await counter.toasts()).join()).toContain('不能同时开启');
});

it('copies beyond the range of the page can be kept, and go down', () => {
  demoHost();
  // The limits are max(5, 100) = 100 and max(5, 2) = 5 on the new page, and max(100, 2) = 100 on
  // the old one, where the row has another title.
  expect(openSettings({ copies: 100 }).row('自动打印张数')).toMatchObject({ count: 100, maxCount: 100 });
  expect(openSettings({ copies: 2 }).row('自动打印张数')).toMatchObject({ maxCount: 5 });
  expect(openSettings({ copies: 2 }, oldVersion).row('打印张数')).toMatchObject({ maxCount: 100 });
});
