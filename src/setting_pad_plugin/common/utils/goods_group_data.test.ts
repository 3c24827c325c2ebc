/*
 * Pins down how the ticked goods groups of a channel turn into a hint and into the relations of a
 * rule, and which ticks exclude each other. Those cases use a small hand-made GoodsGroupData; the
 * last one asks the demo server through PrintRuleService.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { SaleChannelEnum } from '../definition/sale_channel_enum';
import { GoodsGroupResponseItemModel, GoodsGroupSubResponseItemModel } from '../model/goods_group_models';
import { PrintRuleDataRelItem } from '../model/print_rule_response';
import { PrintRuleService } from '../service/print_rule_service';
import { GoodsGroupData, groupRelations } from './goods_group_data';

const group = (groupId: number, title: string, visible = 1) =>
  new GoodsGroupResponseItemModel({ groupId, title, visible });
const sub = (groupId: number, upperId: number, title: string) =>
  new GoodsGroupSubResponseItemModel({ groupId, upperId, title, channel: 1 });
/**
 * Type 0 names all groups, 1 one group and 2 single goods.
 */
const some = (dataId: number, type = 1) => new PrintRuleDataRelItem({ type, dataId, dataType: 0 });

/**
 * Made anew for each test, because subGroupMap can be changed. Group 4 is hidden, and 11 is known
 * from the rule, not from opening group 1.
 */
const dataOf = () =>
  new GoodsGroupData(
    SaleChannelEnum.OFFLINE,
    [group(1, '生鲜'), group(2, '食品'), group(3, '百货'), group(4, '停用', 0)],
    [sub(11, 1, '水果')],
  );

it.each([
  [[some(0, 0)], '全部'],
  [[], ''],
  [[some(2)], '食品'],
  [[some(2), some(11)], '食品 | 水果'],
  [[some(1), some(2), some(3)], '生鲜 | 食品 | ...'],
  [[some(1), some(99)], '生鲜 | ...'],
  [[some(98), some(99)], '已选2个分组'],
])('%j reads "%s"', (relations, hint) => {
  // At most two titles are shown. With 1 and 99, one title is found for two relations, so dots
  // follow; with 98 and 99 none is found, and the count is given.
  expect(dataOf().getPageHintStr(relations)).toBe(hint);
});

it('names all groups when each is ticked, keeps what isn’t listed, and drops what is hidden', () => {
  const data = dataOf();
  const idsOf = (...ids: number[]) =>
    data.relationsOf(new Set(ids), [some(99)]).map(({ type, dataId }) => [type, dataId]);
  // Hidden group 4 isn't needed for "all": the three visible ones are enough.
  expect(idsOf(1, 2, 3)).toEqual([[0, 0]]);
  // The result follows the lists, not the ticks: groups first, then sub groups, then unlisted ids
  // such as 99. Hidden 4 is dropped.
  expect(idsOf(99, 3, 11, 4)).toEqual([
    [1, 3],
    [1, 11],
    [1, 99],
  ]);
  expect(idsOf()).toEqual([]);
});

it('ticks no group together with one below it, and lets each be unticked', () => {
  const data = dataOf();
  data.subGroupMap.set(2, [sub(21, 2, '饮料')]);
  // Group 1 is refused for the ticked 11 below it. Group 2 is free, as its own 21 isn't ticked.
  expect(data.isCanSelect(new Set([11]), { groupId: 1 })).toBe(false);
  expect(data.isCanSelect(new Set([11]), { groupId: 2 })).toBe(true);
  expect(data.isCanSelect(new Set([2]), { groupId: 21, upperId: 2 })).toBe(false);
});

it('tells single goods from groups', () => {
  // The first relation is dropped for its type, the last for its channel.
  const relations = [some(7, 2), some(2), new PrintRuleDataRelItem({ type: 1, dataId: 5, dataType: 1 })];
  expect(groupRelations(relations, SaleChannelEnum.OFFLINE)).toEqual([some(2)]);
});

it('knows that a sub group belongs to the group that was opened', async () => {
  demoHost().alter('korvex.item.group.manage.sub.query/4.0.0', (reply) => {
    for (const one of reply) delete one.upper_id;
  });
  const above = group(6001, '生鲜');
  const groups = await PrintRuleService.querySubGoodsGroup(above, SaleChannelEnum.OFFLINE);
  // An empty reply would fail here too, as its set would be empty.
  expect(new Set(groups.map(({ upperId }) => upperId))).toEqual(new Set([6001]));
});
