import { copyWith } from '@/toolkit/page_store';
import { PrintSceneEnum } from '../../../common/definition/print_scene_enum';
import {
  type PrinterCopiesModel,
  type PrinterLocalRuleModel,
  PrinterRuleModel,
} from '../ticket_setting_service';

/** Where orders come from that a cloud printer prints tickets for, with their sources on the server. */
export const ticketChannels = [
  { title: '打印网店订单', sources: [4], hasRefunds: true },
  { title: '打印扫码点单，自助结账', sources: [2, 3], hasRefunds: false },
  { title: '打印外卖订单（美团、淘宝闪购）', sources: [14], hasRefunds: true },
] as const;
export type TicketChannel = (typeof ticketChannels)[number];

/** Copies of the shopping and the refund ticket. */
export interface Copies {
  shopping: number;
  refund: number;
}
/** What each channel prints, in the order of `ticketChannels`. */
export type ChannelCopies = readonly Copies[];

const tickets = ['shopping', 'refund'] as const;
const templateOf = (ticket: keyof Copies) => PrintSceneEnum[ticket].scene;

const NONE: Copies = { shopping: 0, refund: 0 };
export const isOpen = ({ shopping, refund }: Copies) => shopping > 0 || refund > 0;

const ruleOf = ({ printRuleResponses }: PrinterCopiesModel, ticket: keyof Copies) =>
  printRuleResponses.filter(({ printTemplate }) => printTemplate === templateOf(ticket)).pop();

/** What the printer prints now. */
export const copiesOf = (cloud: PrinterCopiesModel): ChannelCopies =>
  ticketChannels.map(({ sources: [source], hasRefunds }) => {
    const copies = (ticket: keyof Copies) => {
      const rule = ruleOf(cloud, ticket);
      return rule?.printSources?.includes(source) ? Math.max(rule.copies, 0) : 0;
    };
    return { shopping: copies('shopping'), refund: hasRefunds ? copies('refund') : 0 };
  });

/** What a channel prints once it is switched. One that is on prints as other channels do, and else one of each. */
export function switched(cloud: PrinterCopiesModel, { hasRefunds }: TicketChannel, isOn: boolean): Copies {
  if (!isOn) return NONE;
  const shopping = ruleOf(cloud, 'shopping')?.copies ?? 1;
  const refund = hasRefunds ? (ruleOf(cloud, 'refund')?.copies ?? 1) : 0;
  return isOpen({ shopping, refund }) ? { shopping, refund } : { shopping: 1, refund: hasRefunds ? 1 : 0 };
}

export const describeCopies = ({ hasRefunds }: TicketChannel, { shopping, refund }: Copies) =>
  `购物小票${shopping}张${hasRefunds ? `，退货小票${refund}张` : ''}`;

/** The printer's tickets with these channels. One that nobody has switched keeps its sources. */
export function withChannels(cloud: PrinterCopiesModel, channels: ChannelCopies): PrinterCopiesModel {
  const before = copiesOf(cloud);
  const all = ticketChannels.map(({ sources }, index) => {
    const copies = channels[index] ?? NONE;
    return {
      sources,
      copies,
      isSwitched: tickets.some((ticket) => copies[ticket] !== before[index]?.[ticket]),
    };
  });
  // Also when all is as it was: the printer has them once a channel was saved as on.
  const missing = tickets.filter((ticket) => !ruleOf(cloud, ticket));
  const rules = [
    ...cloud.printRuleResponses,
    ...missing.map(
      (ticket) => new PrinterRuleModel({ printTemplate: templateOf(ticket), copies: 0, printSources: [] }),
    ),
  ];
  if (!all.some(({ isSwitched }) => isSwitched)) return copyWith(cloud, { printRuleResponses: rules });
  const printRuleResponses = rules.map((rule) => {
    const ticket = tickets.find((one) => templateOf(one) === rule.printTemplate);
    return ticket ? copyWith(rule, changesOf(ruleOf(cloud, ticket) ?? rule, ticket, all)) : rule;
  });
  return copyWith(cloud, { printRuleResponses });
}

interface Channel {
  sources: readonly number[];
  copies: Copies;
  isSwitched: boolean;
}

function changesOf({ copies, printSources: saved }: PrinterRuleModel, ticket: keyof Copies, all: Channel[]) {
  const isFirst = copies === 0 && all.some((channel) => channel.copies[ticket] > 0);
  const sources = new Set(saved);
  for (const channel of all) {
    const isOn = channel.copies[ticket] > 0;
    // With the first copy of a ticket, channels that are off would begin to print it.
    const isOff = (channel.isSwitched && !isOpen(channel.copies)) || (isFirst && !isOn);
    for (const source of channel.sources) {
      if (isOff) sources.delete(source);
      else if (channel.isSwitched && isOn) sources.add(source);
    }
  }
  return { printSources: [...sources], copies: sources.size === 0 ? 0 : copies || Number(isFirst) };
}

const FIRST = ['购物小票', '退款小票', '换货小票', '储值小票', '拣货小票', '发货小票'];

/** "购物小票1张,退款小票1张": what the till prints by itself. */
export function describeLocalRules(rules: readonly PrinterLocalRuleModel[]): string {
  const named = rules.map(({ name, copies }) => ({ name: name?.replace(/默认打印规则/g, ''), copies }));
  const first = FIRST.flatMap((title) => named.find(({ name }) => name === title) ?? []);
  const parts: string[] = [];
  for (const { name, copies } of [...first, ...named])
    if (name && !parts.some((part) => part.includes(name))) parts.push(`${name}${copies}张`);
  return parts.join(',');
}
