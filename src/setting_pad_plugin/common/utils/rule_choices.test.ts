/*
 * Checks the helpers behind a print rule's choices, then the service that reads rules and
 * templates. The helpers run on plain values; the service tests first call demoHost, and the
 * paging test lines up one reply for each page it expects to be asked for.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { PrintSceneEnum } from '@/setting_common_plugin/common/definition/print_scene_enum';
import { getAllPrintSource, getAllPrintSourceNew, PrintSourcesEnum } from '../definition/print_sources_enum';
import { PrintRuleDataRelItem, SplitType } from '../model/print_rule_response';
import { printRuleSelectService } from '../service/print_rule_select_service';
import { beforePrintTimes, beforePrintTimeText } from './before_print_time';
import { goodsHint, goodsRelations, withChannelGoods } from './channel_goods';
import { changeSplitTypes, separatePrintOf } from './separate_print';

const RULES = 'korvex.retail.peripheral.printrule.querypage/1.0.0';

const summary = { separateType: 1, template: 'a' };
const merged = { separateType: 2, splitPrintType: 1, template: 'b' };

it.each([
  [[summary], { splitSelected: true, splitPrintType: 2 }, [summary, { separateType: 2, splitPrintType: 2 }]],
  [[summary, merged], { summarySelected: false }, [merged]],
  [[summary, summary, merged], { summarySelected: false }, [summary, merged]],
  [[merged], { splitPrintType: 2 }, [{ ...merged, splitPrintType: 2 }]],
])('of %j, %j makes %j', (before, change, after) => {
  const splitTypes = before.map((entry) => new SplitType(entry));
  // The change is laid over what the entries already say. For [merged] with splitPrintType 2,
  // splitSelected is still read as true, so the entry stays and keeps template 'b'. Of two summary
  // entries, unticking takes away only the first.
  const changed = changeSplitTypes(splitTypes, { ...separatePrintOf(splitTypes), ...change });
  expect(changed.map((entry) => entry.toJson())).toEqual(after);
});

it('offers the quarters of four hours, and tells for which orders tickets print early', () => {
  const titles = beforePrintTimes.map(({ title }) => title);
  // Sixteen quarters reach from 15 minutes to 4 hours, so index 3 is one hour; three longer times
  // follow, up to 24 hours at index 18.
  expect(titles).toHaveLength(19);
  expect([titles[0], titles[3], titles[4], titles[18]]).toEqual(['15分钟', '1小时', '1小时15分钟', '24小时']);
  const text = beforePrintTimeText({ localDeliveryBeforePrintTime: 20, selfTakeBeforePrintTime: null });
  expect(text).toBe('同城配送订单提前自动打印');
});

it('names single goods of a channel beside its groups and those of others', () => {
  const relations = [
    { type: 1, dataId: 7, dataType: 0 },
    { type: 2, dataId: 8, dataType: 0 },
    { type: 2, dataId: 9, dataType: 1 },
  ].map((relation) => new PrintRuleDataRelItem(relation));
  // Only 8 gives way to the new ids: 7 has type 1 and 9 belongs to dataType 1. The new ones go to
  // the end.
  const changed = withChannelGoods(relations, 0, [5, 6]);
  expect(changed.map(({ dataId }) => dataId)).toEqual([7, 9, 5, 6]);
  expect(goodsRelations(changed, 0).map(({ dataId }) => dataId)).toEqual([5, 6]);
  // The exact number is shown up to 100; from 101 on the hint stays at 100+.
  expect([0, 1, 100, 101].map(goodsHint)).toEqual(['', '已选1个商品', '已选100个商品', '已选100+个商品']);
});

it('offers each ticket its sources, older pages others than new ones', () => {
  const { PC, PC_CLIENT, SASHIER, ONLINE_ORDER } = PrintSourcesEnum;
  expect(getAllPrintSource(PrintSceneEnum.exchange)).toEqual([PC, PC_CLIENT]);
  expect(getAllPrintSourceNew(PrintSceneEnum.exchange)).toEqual([PC, PC_CLIENT, SASHIER, ONLINE_ORDER]);
  expect(getAllPrintSourceNew(PrintSceneEnum.handover)).toEqual([]);
});

it('names label templates with their origin and size', async () => {
  demoHost();
  const [first] = await printRuleSelectService.queryTemplateConfig();
  expect(first?.getShowName).toBe('【默认】商品标签 40×30（30 * 40）');
});

it('takes two rules with one id for two, and a refused page after the last for the end', async () => {
  const counter = demoHost();
  const idsOfAll = async () => (await printRuleSelectService.queryPrintRule()).map(({ id }) => id);
  // Both rules have id 7 and differ only in type, so joining pages by id alone would lose one of
  // them.
  const page = { items: [2, 3].map((type) => ({ id: 7, type })) };
  counter.answer(RULES, page);
  counter.refuse(RULES, { code: 400, message: '没有更多' });
  expect(await idsOfAll()).toEqual([7, 7]);
  counter.answer(RULES, page);
  // A null page ends the list just as the refusal above does.
  counter.answer(RULES, null);
  expect(await idsOfAll()).toEqual([7, 7]);
  // Here the refusal after 200 rules must reach the caller. Taken for the end, it would make a
  // list that may be cut short look complete.
  counter.answer(RULES, { items: Array.from({ length: 200 }, (_, id) => ({ id: id + 1, type: 2 })) });
  counter.refuse(RULES, { code: 400, message: '稍后再试' });
  await expect(idsOfAll()).rejects.toThrow('稍后再试');
});
