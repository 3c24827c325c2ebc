import { PrintSceneEnum } from '../../../common/definition/print_scene_enum';
import { PrinterCopiesModel, type PrinterLocalRuleModel, PrinterRuleModel } from '../ticket_setting_service';

const SHOPPING = PrintSceneEnum.shopping.scene;
const REFUND = PrintSceneEnum.refund.scene;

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

const NONE: Copies = { shopping: 0, refund: 0 };
export const isOpen = ({ shopping, refund }: Copies) => shopping > 0 || refund > 0;

const ruleOf = ({ printRuleResponses }: PrinterCopiesModel, template: string) =>
  printRuleResponses.filter(({ printTemplate }) => printTemplate === template).pop();

/** What the printer prints now. */
export const copiesOf = (cloud: PrinterCopiesModel): ChannelCopies =>
  ticketChannels.map(({ sources: [source], hasRefunds }) => {
    const copies = (template: string) => {
      const rule = ruleOf(cloud, template);
      return rule?.printSources?.includes(source) ? Math.max(rule.copies ?? 0, 0) : 0;
    };
    return { shopping: copies(SHOPPING), refund: hasRefunds ? copies(REFUND) : 0 };
  });

/** What a channel prints once it is switched on: as other channels do, and else one of each. */
export function copiesWhenOn(cloud: PrinterCopiesModel, { hasRefunds }: TicketChannel): Copies {
  const shopping = ruleOf(cloud, SHOPPING)?.copies ?? 1;
  const refund = hasRefunds ? (ruleOf(cloud, REFUND)?.copies ?? 1) : 0;
  return isOpen({ shopping, refund }) ? { shopping, refund } : { shopping: 1, refund: hasRefunds ? 1 : 0 };
}

export const switched = (cloud: PrinterCopiesModel, channel: TicketChannel, isOn: boolean) =>
  isOn ? copiesWhenOn(cloud, channel) : NONE;

export const describeCopies = ({ hasRefunds }: TicketChannel, { shopping, refund }: Copies) =>
  `购物小票${shopping}张${hasRefunds ? `，退货小票${refund}张` : ''}`;

/** The printer's tickets with these channels; sources and tickets of which the page knows nothing stay. */
export function withChannels(cloud: PrinterCopiesModel, channels: ChannelCopies): PrinterCopiesModel {
  const missing = [SHOPPING, REFUND].filter((template) => !ruleOf(cloud, template));
  const rules = [
    ...cloud.printRuleResponses,
    ...missing.map((printTemplate) => new PrinterRuleModel({ printTemplate, copies: 1 })),
  ];
  const changed = (rule: PrinterRuleModel) => {
    const { printTemplate } = rule;
    if (printTemplate === SHOPPING) return changedRule(cloud, channels, SHOPPING, 'shopping');
    return printTemplate === REFUND ? changedRule(cloud, channels, REFUND, 'refund') : rule;
  };
  return new PrinterCopiesModel({
    peripheralId: cloud.peripheralId,
    type: cloud.type,
    printRuleResponses: rules.map((rule) => {
      const { printTemplate } = rule;
      const { copies, printSources } = changed(rule);
      // The server prints nothing for sources without copies.
      return new PrinterRuleModel({
        printTemplate,
        copies: printSources?.length ? copies || 1 : copies,
        printSources,
      });
    }),
  });
}

function changedRule(cloud: PrinterCopiesModel, channels: ChannelCopies, template: string, of: keyof Copies) {
  const rule = ruleOf(cloud, template);
  let printSources = rule?.printSources ?? [];
  ticketChannels.forEach(({ sources }, index) => {
    const copies = channels[index] ?? NONE;
    if (!isOpen(copies)) printSources = printSources.filter((source) => !isOneOf(sources, source));
    else if (copies[of] > 0) printSources = [...new Set([...printSources, ...sources])];
  });
  const copies = Math.max(rule?.copies ?? 0, ...channels.map((one) => one[of]));
  return { copies: printSources.length > 0 ? copies : 0, printSources };
}

const isOneOf = (sources: readonly number[], source: number) => sources.includes(source);

const FIRST = ['购物小票', '退款小票', '换货小票', '储值小票', '拣货小票', '发货小票'];

/** "购物小票1张,退款小票1张": what the till prints by itself. One that is missing of the first six reads "0张". */
export function describeLocalRules(rules: readonly PrinterLocalRuleModel[]): string {
  const named = rules.map(({ name, copies }) => ({
    name: name?.replace(/默认打印规则/g, '') ?? null,
    copies,
  }));
  const parts = FIRST.map((title) => {
    const rule = named.find(({ name }) => name === title);
    return `${rule?.name ?? ''}${rule?.copies ?? 0}张`;
  });
  for (const { name, copies } of named)
    if (name !== null && !parts.some((part) => part.includes(name))) parts.push(`${name}${copies}张`);
  return parts.join(',');
}
