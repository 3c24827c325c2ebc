/*
 * Runs the ticket page's store with its real reducers and effects, while `demoHost` answers the
 * server calls and records them. Each page test sets any special answer first, opens the page,
 * flips switches, saves, and then compares the last request with the expected copies and sources.
 * The host has to exist before `open`, because the page loads its rules on opening. One test needs
 * no page and checks only the text for the till's own tickets.
 */
import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { startPage } from '@/toolkit/page_store';
import { PrinterLocalRuleModel } from '../ticket_setting_service';
import { SmallTicketSettingPage } from './small_ticket_setting_page';
import { SmallTicketSettingAction } from './small_ticket_setting_state';
import { describeCopies, describeLocalRules, ticketChannels } from './ticket_channels';

const SAVE = 'korvex.retail.peripheral.device.modify.quicksetting/1.0.0';
const TICKETS = 'korvex.retail.peripheral.printrule.query.printid/1.0.0';
/**
 * Taken by position: source 4, sources 2 and 3 (no refund ticket), and source 14.
 */
const [online, selfService, takeOut] = ticketChannels;

async function open(cloudType = 1) {
  const page = startPage(SmallTicketSettingPage, { cloudInfoId: 3001, cloudType });
  // Channels start empty and are filled once the rules load. Switching needs those rules, since
  // `switched` takes its copies from them.
  await vi.waitFor(() => expect(page.state.channels).toHaveLength(3));
  return {
    page,
    // The -1 stands out in the text if a channel is missing; real copies are never below 0.
    row: (index: 0 | 1 | 2) =>
      describeCopies(ticketChannels[index], page.state.channels[index] ?? { shopping: -1, refund: -1 }),
    turn: (channel: (typeof ticketChannels)[number], isOn: boolean) =>
      page.dispatch(SmallTicketSettingAction.change({ channel, isOn })),
    save: () => page.dispatch(SmallTicketSettingAction.commit()),
  };
}

/** Copies and sources of the shopping and the refund ticket, as the server has them. */
const sent = async (counter: ReturnType<typeof demoHost>) => {
  // Tests may save more than once, so only the latest request counts.
  const { print_rule } = (await counter.sent(SAVE)).at(-1) as {
    print_rule: { copies: number; print_sources: number[] }[];
  };
  // Relies on order: loaded rules keep theirs, and missing ones are appended as shopping, then
  // refund. Further tickets, such as recharge, are cut off.
  return print_rule.slice(0, 2).map(({ copies, print_sources }) => [copies, print_sources]);
};

it('gives a channel its copies back when it is switched on again', async () => {
  const counter = demoHost();
  const { page, row, turn, save } = await open();
  expect(row(0)).toBe('购物小票2张，退货小票1张');
  turn(online, false);
  await save();
  expect(await sent(counter)).toEqual([
    [0, []],
    [0, []],
  ]);
  expect(page.state.isChanged).toBe(false);
  // Saving doesn't reload the rules, so switching on still finds the 2 and 1 copies loaded at the
  // start.
  turn(online, true);
  expect(row(0)).toBe('购物小票2张，退货小票1张');
  await save();
  expect(await sent(counter)).toEqual([
    [2, [4]],
    [1, [4]],
  ]);
});

it('takes back what was saved on a printer without tickets', async () => {
  const counter = demoHost();
  counter.answer(TICKETS, { peripheral_id: 3001 });
  const { turn, save } = await open();
  turn(takeOut, true);
  await save();
  // The channel now equals what was loaded, so nothing counts as switched. The request must still
  // carry both tickets with 0 copies, or the server would keep the 1 and 1 saved before.
  turn(takeOut, false);
  await save();
  expect(await sent(counter)).toEqual([
    [0, []],
    [0, []],
  ]);
});

it('can switch a channel on after all were saved off', async () => {
  const counter = demoHost();
  const before = await open();
  before.turn(online, false);
  await before.save();
  const { row, turn, save } = await open();
  // Both saved rules now have 0 copies, so `switched` falls back to one of each ticket that the
  // channel has.
  turn(selfService, true);
  turn(takeOut, true);
  expect([row(1), row(2)]).toEqual(['购物小票1张', '购物小票1张，退货小票1张']);
  await save();
  expect(await sent(counter)).toEqual([
    [1, [2, 3, 14]],
    [1, [14]],
  ]);
  // A third opening reads the saved rules back: source 4 is in neither ticket, so the first
  // channel shows 0 although the shopping ticket has 1 copy.
  const after = await open();
  expect([after.row(0), after.row(1), after.row(2)]).toEqual([
    '购物小票0张，退货小票0张',
    '购物小票1张',
    '购物小票1张，退货小票1张',
  ]);
});

it.each([
  [
    'a channel that nobody has switched keeps its sources',
    [1, [2, 3]],
    [2, [2, 3, 4]],
    [
      [1, [2, 3, 14]],
      [2, [2, 3, 4, 14]],
    ],
  ],
  [
    'a ticket that had none gets one, for what is on alone',
    [0, [4]],
    [0, [2, 3, 4]],
    [
      [1, [14]],
      [1, [14]],
    ],
  ],
  [
    'a ticket without a number has one',
    [undefined, [4]],
    [undefined, [4]],
    [
      [1, [4, 14]],
      [1, [4, 14]],
    ],
  ],
])('%s', async (_, shopping, refund, expected) => {
  const counter = demoHost();
  const rules = { shopping, refund };
  // The template must match the ticket's scene, or the rule would not be found and a second one
  // would be added. In the second case 0 copies become 1, so sources of channels that are off are
  // dropped: [2, 3, 4] ends as [14]. Undefined copies are read as 1.
  const print_rule_responses = Object.entries(rules).map(([ticket, [copies, print_sources]]) => ({
    print_template: `${ticket}-receipt-v1`,
    copies,
    print_sources,
  }));
  counter.answer(TICKETS, { print_rule_responses });
  const { turn, save } = await open();
  turn(takeOut, true);
  await save();
  expect(await sent(counter)).toEqual(expected);
  // The answer names no printer, so the id that the page was opened with is sent.
  expect(await counter.sent(SAVE)).toMatchObject([{ peripheral_id: 3001 }]);
});

it('makes no copies of a ticket that has none, unless it gets another channel', async () => {
  const counter = demoHost();
  const rule = (ticket: string, copies: number, print_sources: number[]) => ({
    print_template: `${ticket}-receipt-v1`,
    copies,
    print_sources,
  });
  const print_rule_responses = [rule('shopping', 2, [4]), rule('refund', 0, [4]), rule('recharge', 0, [1])];
  counter.answer(TICKETS, { peripheral_id: 3001, print_rule_responses });
  const { page, turn, save } = await open();
  await save();
  expect(await counter.sent(SAVE)).toMatchObject([{ print_rule: print_rule_responses }]);
  // Loaded copies are 2 and 0. As one is above 0, the channel takes both as they are, so source 14
  // joins the shopping ticket only.
  turn(takeOut, true);
  await save();
  expect(await sent(counter)).toEqual([
    [2, [4, 14]],
    [0, [4]],
  ]);
  expect(page.state.isChanged).toBe(false);
});

it('names what the till prints by itself, and nothing else', () => {
  // The suffix is cut from names, so the third becomes empty and is skipped like the null one.
  // Known titles come first in a fixed order, the rest follow, and 0 copies are still listed.
  const rules = [
    ['换货小票', 0],
    ['购物小票默认打印规则', 2],
    ['默认打印规则', 1],
    ['挂单小票', 3],
    [null, 4],
  ] as const;
  const models = rules.map(([name, copies]) => new PrinterLocalRuleModel({ name, copies }));
  expect(describeLocalRules(models)).toBe('购物小票2张,换货小票0张,挂单小票3张');
});

it('sends nothing for a printer that the server doesn’t know', async () => {
  const counter = demoHost();
  counter.answer(TICKETS, { peripheral_id: 0 });
  // A cloud type of -2 alone doesn't block saving; the id of 0 in the answer is needed as well.
  const { save } = await open(-2);
  await save();
  expect(await counter.sent(SAVE)).toEqual([]);
  const toasts = (await counter.toasts()).join();
  expect(toasts).toContain('设备不支持上云，无法打印其他渠道小票');
});
