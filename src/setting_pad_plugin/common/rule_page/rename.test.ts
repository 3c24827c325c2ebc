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
  'renaming rule %i changes nothing else, also when nothing that it names could be loaded',
  async (ruleId, of) => {
    const counter = demoHost();
    for (const api of OFFERS) counter.fail(api);
    const [before, ...below] = stored(ruleId);
    const page = startPage(of, { ruleId });
    await vi.waitFor(() => {
      expect(page.state.ruleModel).not.toBeNull();
      for (const { isLoading } of [page.state.printers, page.state.tableGroups, page.state.goodsGroupData])
        expect(isLoading).toBe(false);
    });
    page.dispatch(RulePageAction.updatePrintRule({ name: '新名字' }));
    await page.dispatch(RulePageAction.save());
    expect(stored(ruleId)).toEqual([{ ...before, name: '新名字' }, ...below]);
  },
);
