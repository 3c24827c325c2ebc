/*
 * Runs the rule pages against the demo host and compares the rows it stores before and after a
 * save. The first test makes replies incomplete, lets the dialogs' queries fail and plants unknown
 * codes, then expects a rename to change the name alone. The second removes settings from a stored
 * rule and expects a save without edits to write the values its page stands for. Both go through
 * `open`, which waits for the page to settle before anything is dispatched.
 */
import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import type { PrintRule } from '@/counter/shop/devices/print_rule';
import { printRules } from '@/counter/shop/devices/print_rules';
import { readJson, writeJson } from '@/toolkit/host_link';
import { type Page, startPage } from '@/toolkit/page_store';
import { SubTicketPrintRuleAddPage } from '../../feature/sub_ticket_print_rule_add/sub_ticket_print_rule_add_page';
import { TagRuleSetPage } from '../../feature/tag_rule_set/tag_rule_set_page';
import {
  TicketPrintRuleAddPage,
  TicketPrintRuleAddV2Page,
} from '../../feature/ticket_print_rule_add/ticket_print_rule_add_page';
import { TransferTableTicketPrintRuleAddPage } from '../../feature/transfer_table_print_rule_add/transfer_table_print_rule_add_page';
import type { AnyRuleState } from './rule_page_definition';
import { RulePageAction } from './rule_page_state';

/** What dialogs offer. */
const OFFERS = [
  'korvex.item.group.manage.upper.search/4.0.2',
  'korvex.retail.product.biz.group/1.0.0/list',
  'korvex.group/3.0.0/query',
  'korvex.retail.shop.global.retail.table.increment.get/1.0.0',
  'korvex.retail.peripheral.equipment.querypage/1.0.0',
];

/** The rule as the server keeps it, with the receipts below it, which get other ids each time. */
const stored = (ruleId: number) =>
  (readJson(writeJson(printRules.rows)) as PrintRule[])
    .filter(({ id, pid }) => id === ruleId || pid === ruleId)
    .map(({ id: _, pid: __, ...rule }) => rule);

const QUERIES = [
  'korvex.retail.peripheral.printrule/2.0.0/queryone',
  'korvex.retail.print.query.receiptRule/1.0.0',
];

/** Gives the rule, and the receipts below it, codes and settings that this version doesn't know. */
function renewCodes(ruleId: number) {
  // Changes the stored rows in place, so it has to run before the page asks for the rule.
  for (const rule of printRules.rows.filter(({ id, pid }) => id === ruleId || pid === ruleId)) {
    Object.assign(rule.config, { printTime: 99 });
    rule.config.printSources?.push(99);
    rule.tableRelInfoList.push({ groupId: 1, tableId: 2, type: 99 });
    // Rows of type 1 get only the unknown codes above, not the ones for goods, paper cut, voice
    // and splitting.
    if (rule.type === 1) continue;
    rule.dataRelList.push({ type: 99, dataId: 1, subDataId: 2, dataType: 99 });
    Object.assign(rule.config, { paperCut: 'half', voice: { isOn: true } });
    rule.config.splitTypes?.push({ separateType: 99, splitPrintType: 99, subTemplateType: 99, fontSize: 2 });
  }
}

/**
 * Retries until the rule is there and the three loads have ended. It checks `isLoading` and not
 * the values, because the offers fail in the first test and would never bring any.
 */
async function open(of: Page<AnyRuleState>, ruleId: number) {
  const page = startPage(of, { ruleId });
  await vi.waitFor(() => {
    expect(page.state.ruleModel).not.toBeNull();
    for (const { isLoading } of [page.state.printers, page.state.tableGroups, page.state.goodsGroupData])
      expect(isLoading).toBe(false);
  });
  return page;
}

/**
 * 7011 is listed twice, as two pages can edit it.
 */
const pages: [ruleId: number, of: Page<AnyRuleState>][] = [
  [7031, TransferTableTicketPrintRuleAddPage],
  [7032, TransferTableTicketPrintRuleAddPage],
  [7033, TransferTableTicketPrintRuleAddPage],
  [7041, TagRuleSetPage],
  [7021, SubTicketPrintRuleAddPage],
  [7011, TicketPrintRuleAddV2Page],
  [7011, TicketPrintRuleAddPage],
  [7014, TicketPrintRuleAddV2Page],
];

it.each(pages)(
  'renaming rule %i changes nothing else, whatever the server leaves out, or this version doesn’t know',
  async (ruleId, of) => {
    const counter = demoHost();
    for (const api of OFFERS) counter.fail(api);
    for (const api of QUERIES)
      counter.alter(api, (reply) => {
        delete reply.id;
        delete reply.type;
      });
    renewCodes(ruleId);
    // Taken after the codes are planted, so they count among what must survive. The rule's own row
    // has to come first, or `before` would be one of the receipts below it.
    const [before, ...below] = stored(ruleId);
    const page = await open(of, ruleId);
    page.dispatch(RulePageAction.updatePrintRule({ name: '新名字' }));
    await page.dispatch(RulePageAction.save());
    expect(stored(ruleId)).toEqual([{ ...before, name: '新名字' }, ...below]);
  },
);

const switches = { printSplitWhenRefunding: true, printSplitWhenHangOrder: true };

// An empty last object means that the save must not add any of the removed settings.
it.each([
  [7041, TagRuleSetPage, { printTime: 2 }],
  [7021, SubTicketPrintRuleAddPage, { printTime: 2, ...switches }],
  [7031, TransferTableTicketPrintRuleAddPage, {}],
])('what rule %i has never said is saved as its page shows it', async (ruleId, of, shown) => {
  demoHost();
  const { config } = printRules.get(ruleId);
  // `config` has lost these keys by the time of the comparison, so `shown` alone accounts for
  // them.
  for (const key of ['printTime', ...Object.keys(switches)]) delete config[key];
  const page = await open(of, ruleId);
  await page.dispatch(RulePageAction.save());
  expect(printRules.get(ruleId).config).toEqual({ ...config, ...shown });
});
