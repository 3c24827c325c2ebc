/*
 * Runs the page for table-transfer rules against the demo host, from loading a rule to the request
 * that is sent. Each test starts its own host first, then the page, changes the rule by
 * dispatching actions, and looks at the state, the toasts or the stored rule. The helper open
 * covers rules that the page can edit; the last test starts the page itself because it waits for a
 * refusal instead.
 */
import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { printRules } from '@/counter/shop/devices/print_rules';
import { startPage } from '@/toolkit/page_store';
import { PrinterInfo } from '../../common/model/print_rule_response';
import { changeChannels } from '../../common/rule_page/goods_cells';
import { RulePageAction } from '../../common/rule_page/rule_page_state';
import { PrintRuleInfoSnakeUtil } from '../../common/utils/print_area';
import { TransferTableTicketPrintRuleAddPage } from './transfer_table_print_rule_add_page';

const CREATE = 'korvex.retail.peripheral.create.printrule/1.0.0';
const RULE = 'korvex.retail.peripheral.printrule/2.0.0/queryone';

/**
 * Without a ruleId the page begins a new rule; with one it loads that rule.
 */
async function open(ruleId?: number) {
  const page = startPage(TransferTableTicketPrintRuleAddPage, { ruleId });
  // waitFor repeats the block as long as an expectation throws. The rule alone is not enough, as
  // printers, tables and goods load separately and the tests read them too.
  await vi.waitFor(() => {
    expect(page.state.ruleModel).not.toBeNull();
    for (const { isLoading } of [page.state.printers, page.state.tableGroups, page.state.goodsGroupData])
      expect(isLoading).toBe(false);
  });
  // Builds the cells anew from the present state at each call, so it shows changes made since the
  // last one. A title that is not found, or a cell without a value, gives undefined.
  const row = (title: string) => {
    const cell = page.state.definition.convertToCellModel(page.state).find((one) => one.title === title);
    return cell && 'value' in cell ? cell.value : undefined;
  };
  return { page, row };
}

it('a new rule begins with all that the server offers, and is sent once it has a name and a printer', async () => {
  const counter = demoHost();
  const { page, row } = await open();
  expect([row('打印来源'), row('门店商品分组'), row('打印张数'), row('打印设备')]).toEqual([
    'PC 收银订单、扫码点单/自助结账、收银机/APP订单',
    '全部',
    '1张',
    '',
  ]);
  // Saving is tried with nothing filled in, then with only a name, which shows that the name is
  // checked before the printer.
  await page.dispatch(RulePageAction.save());
  expect((await counter.toasts()).at(-1)).toContain('规则名不能为空');
  page.dispatch(RulePageAction.updatePrintRule({ name: '转台' }));
  await page.dispatch(RulePageAction.save());
  expect((await counter.toasts()).at(-1)).toContain('打印设备不能为空');

  page.dispatch(RulePageAction.updatePrintRule({ printerInfos: [new PrinterInfo({ id: 3001 })] }));
  // The failed request leaves open whether the server stored the rule. The page therefore rejects
  // with a warning, and the next save goes through only after the user confirms it.
  counter.fail(CREATE);
  await expect(page.dispatch(RulePageAction.save())).rejects.toThrow('是否已保存，以列表为准');
  counter.press('仍要提交');
  await page.dispatch(RulePageAction.save());
  const [request] = await counter.sent(CREATE);
  // Apart from the name and the printer, these values come from the page's default rule. The one
  // data_rel_list entry with zero ids stands for all goods of channel 0.
  expect(request).toEqual({
    name: '转台',
    type: 2,
    copies: 1,
    scene: 'transfer-table-receipt',
    printer_ids: [3001],
    print_templates: ['transfer-table-receipt'],
    config: {
      auto_print: false,
      print_sources: [20, 21, 5],
      split_print_type: 1,
      split_types: [{ template: 'transfer-table-receipt', separate_type: 2 }],
      print_split_when_refunding: true,
      print_split_when_hang_order: true,
    },
    data_rel_list: [{ type: 0, data_id: 0, sub_data_id: 0, data_type: 0 }],
    table_rel_list: [],
  });
});

it('brings a channel’s goods back that was taken out, and begins a new one with all', async () => {
  demoHost();
  const { page } = await open(7033);
  // changeChannels works on the whole page state, not just the rule, and returns the fields to
  // update.
  const choose = (channels: number[]) =>
    page.dispatch(RulePageAction.updatePrintRule(changeChannels(page.state, channels)));
  const goods = () =>
    page.state.ruleModel?.dataRelList.map(({ type, dataId, dataType }) => [type, dataId, dataType]);
  // Channel 0 is taken out here and put back below. Its group 600101 has to return, while channel
  // 1, which is new to the rule, gets the entry for all goods, with both type and id 0.
  choose([1]);
  expect(goods()).toEqual([[0, 0, 1]]);
  choose([0, 1]);
  expect(goods()).toEqual([
    [1, 600101, 0],
    [0, 0, 1],
  ]);
});

it('prints for all tables of the shop', async () => {
  demoHost();
  const { page } = await open(7031);
  const areas = page.state.tableGroups.value ?? [];
  const all = new Set(areas.flatMap(({ tableList }) => tableList));
  // With every table of every area chosen, the result is a single entry of zeros instead of one
  // entry per table.
  const tableRelInfoList = PrintRuleInfoSnakeUtil.getPrintAreaRuleTableRelInfo(areas, all);
  page.dispatch(RulePageAction.updatePrintRule({ tableRelInfoList }));
  await page.dispatch(RulePageAction.save());
  expect(printRules.get(7031).tableRelInfoList).toEqual([{ groupId: 0, tableId: 0, type: 0 }]);
});

it('edits no sub-ticket rule, and says why', async () => {
  const counter = demoHost();
  // The host's answer is replaced before the page starts, as the page asks for the rule on its
  // own.
  counter.answer(RULE, { id: 7021, scene: '' });
  const page = startPage(TransferTableTicketPrintRuleAddPage, { ruleId: 7021 });
  await vi.waitFor(() => expect(page.state.unsupported).toBe('暂不支持编辑小票规则，请去PC操作'));
});
