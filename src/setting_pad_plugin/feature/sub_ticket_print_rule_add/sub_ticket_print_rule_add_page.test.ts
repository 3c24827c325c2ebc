import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { printRules } from '@/counter/shop/devices/print_rules';
import { startPage } from '@/toolkit/page_store';
import { RulePageAction } from '../../common/rule_page/rule_page_state';
import { SubTicketPrintRuleAddPage } from './sub_ticket_print_rule_add_page';

const UPDATE = 'korvex.retail.peripheral.update.printrule/1.0.0';
const RULE = 'korvex.retail.peripheral.printrule/2.0.0/queryone';

it.each([
  ['transfer-table-receipt', '暂不支持编辑转台小票规则，请去PC操作'],
  [null, '暂不支持编辑小票规则，请去PC操作'],
])('edits no rule with the scene %s, and says why', async (scene, message) => {
  const counter = demoHost();
  counter.answer(RULE, { id: 7031, scene });
  const page = startPage(SubTicketPrintRuleAddPage, { ruleId: 7031 });
  await vi.waitFor(() => expect(page.state.unsupported).toBe(message));
  await page.dispatch(RulePageAction.save());
  expect((await counter.toasts()).join()).toContain(message);
  expect(await counter.sent(UPDATE)).toEqual([]);
});

it('leaves a rule its template and its channels that says nothing of how it splits', async () => {
  const counter = demoHost();
  delete printRules.get(7021).config.splitTypes;
  const page = startPage(SubTicketPrintRuleAddPage, { ruleId: 7021 });
  await vi.waitFor(() => expect(page.state.ruleModel).not.toBeNull());
  const before = page.state.ruleModel;
  const rows = page.state.definition.convertToCellModel(page.state);
  for (const cell of rows.filter(({ title }) => title === '分单打印模版' || title === '分单类型'))
    if (cell.cellType === 'Arrow') await page.dispatch(RulePageAction.choose(cell));
  expect(await counter.toasts()).toHaveLength(2);
  expect(page.state.ruleModel).toBe(before);
});

it('asks again for a rule that could not be read, and saves it only once it was seen', async () => {
  const counter = demoHost();
  counter.fail(RULE);
  const page = startPage(SubTicketPrintRuleAddPage, { ruleId: 7021 });
  await vi.waitFor(() => expect(page.state.form.error).not.toBeNull());
  await vi.waitFor(() => expect(page.state.printers.isLoading).toBe(false));
  await page.dispatch(RulePageAction.save());
  expect(page.state.ruleModel).not.toBeNull();
  expect(await counter.sent(UPDATE)).toEqual([]);
  await vi.waitFor(() => expect(page.state.goodsGroupData.value).not.toBeNull());
  await page.dispatch(RulePageAction.save());
  expect(await counter.sent(UPDATE)).toHaveLength(1);
});
