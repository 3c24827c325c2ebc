import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { startPage } from '@/toolkit/page_store';
import { SubTicketPrintRuleAddPage } from './sub_ticket_print_rule_add_page';

const RULE = 'korvex.retail.peripheral.printrule/2.0.0/queryone';

it.each([
  ['transfer-table-receipt', '暂不支持编辑转台小票规则，请去PC操作'],
  [null, '暂不支持编辑小票规则，请去PC操作'],
])('edits no rule with the scene %s, and says why', async (scene, message) => {
  const counter = demoHost();
  counter.answer(RULE, { id: 7031, scene });
  const page = startPage(SubTicketPrintRuleAddPage, { ruleId: 7031 });
  await vi.waitFor(() => expect(page.state.form.error?.message).toBe(message));
  expect(page.state.ruleModel).toBeNull();
});
