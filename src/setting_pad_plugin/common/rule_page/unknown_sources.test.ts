/*
 * Checks that a rule page copes with server replies that hold unknown or incomplete entries. Each
 * test alters the demo server's replies before it starts the page, because the page asks for them
 * on starting, and then waits for the state to fill.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { printRules } from '@/counter/shop/devices/print_rules';
import { startPage } from '@/toolkit/page_store';
import { SubTicketPrintRuleAddPage } from '../../feature/sub_ticket_print_rule_add/sub_ticket_print_rule_add_page';
import { allowedChannels } from './goods_cells';
import { convertToPrintSourceCellModel } from './rule_cells';

const SOURCES = 'korvex.retail.rule.query.sources/1.0.0';
const PRINTERS = 'korvex.retail.peripheral.equipment.querypage/1.0.0';
/**
 * LIVE gets a description among the sources, LATER is listed there without one, and GONE isn't
 * added at all.
 */
const [LIVE, LATER, GONE] = [97, 98, 99];

it('names order sources that this version doesn’t know as the server does, and offers no such channel', async () => {
  const counter = demoHost();
  await counter.alter(SOURCES, ({ receipt_type_with_sources: { SUB_RECEIPT: of } }) => {
    of.sources.push({ value: LIVE, desc: '直播订单' }, { value: LATER });
    of.itemGroupTypes.push({ value: LATER, desc: '直播' });
  });
  printRules.get(7021).config.printSources = [4, LIVE, LATER, GONE];
  const page = startPage(SubTicketPrintRuleAddPage, { ruleId: 7021 });
  await vi.waitFor(() => expect(page.state.ruleModel).not.toBeNull());
  // 4 and LIVE read as described; LATER and GONE both fall back to 其他订单, and neither is dropped.
  expect(convertToPrintSourceCellModel(page.state)).toMatchObject({
    value: '网店订单、直播订单、其他订单、其他订单',
  });
  // LATER is a described item group type in the reply, and still must not become a channel to
  // choose.
  expect(allowedChannels(page.state)).not.toContain(LATER);
});

it('opens a rule and offers its printers also where a source has no code, or a printer no type', async () => {
  const reported = vi.fn();
  process.on('unhandledRejection', reported);
  // The listener sits on the whole process, so it is taken off again lest it count rejections of
  // other tests.
  onTestFinished(() => void process.off('unhandledRejection', reported));
  const counter = demoHost();
  await counter.alter(SOURCES, (reply) => {
    delete reply.receipt_type_with_sources.SHOPPING.sources[0].value;
  });
  await counter.alter(PRINTERS, ({ items }) => {
    delete items[0].peripheral_type;
  });
  const page = startPage(SubTicketPrintRuleAddPage, { ruleId: 7021 });
  await vi.waitFor(() => expect(page.state.printers.value).not.toBeNull());
  await vi.waitFor(() => expect(page.state.ruleModel).not.toBeNull());
  // Exactly one rejection has to surface, while the printers and the rule have arrived all the
  // same.
  await vi.waitFor(() => expect(reported).toHaveBeenCalledOnce());
});
