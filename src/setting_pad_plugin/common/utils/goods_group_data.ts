import type { Id } from '@/toolkit/model';
import { PrintRuleDataRelItemTypeEnum } from '../definition/print_rule_enums';
import { SaleChannelEnum } from '../definition/sale_channel_enum';
import type {
  GoodsGroupResponseItemModel,
  GoodsGroupSubResponseItemModel,
} from '../model/goods_group_models';
import { PrintRuleDataRelItem } from '../model/print_rule_response';
import { PrintRuleService } from '../service/print_rule_service';
import { allPages } from './all_pages';

const { ALL, SOME, SOME_GOODS } = PrintRuleDataRelItemTypeEnum;

/** The ids of the ticked groups and sub groups. */
export type GroupChoice = ReadonlySet<Id>;

/** The relations that name groups of a channel, and no single goods. */
export const groupRelations = (relations: readonly PrintRuleDataRelItem[], channel: SaleChannelEnum) =>
  relations.filter(({ type, dataType }) => dataType === channel && type !== SOME_GOODS);

/** The goods groups of a channel, to choose from. What is chosen stands in the rule. */
export class GoodsGroupData {
  /** The sub groups of each group that has been opened. */
  readonly subGroupMap = new Map<Id, GoodsGroupSubResponseItemModel[]>();

  constructor(
    readonly channel: SaleChannelEnum,
    readonly groupList: readonly GoodsGroupResponseItemModel[],
    /** Those that the rule names. */
    readonly ruleSubGroupList: readonly GoodsGroupSubResponseItemModel[] = [],
  ) {}

  /** `relations` are those of the rule: what they name below other groups is shown by its title. */
  static async query(channel: SaleChannelEnum, relations: readonly PrintRuleDataRelItem[]) {
    const ids = groupRelations(relations, channel).flatMap(({ dataId }) => (dataId > 0 ? [dataId] : []));
    const named =
      channel === SaleChannelEnum.OFFLINE
        ? PrintRuleService.querySelectSubGoodsGroup(channel, ids).catch(() => [])
        : [];
    const groups =
      channel === SaleChannelEnum.ONLINE
        ? await PrintRuleService.queryGoodsGroupOnLine()
        : (await allPages((page) => PrintRuleService.queryGoodsGroup(channel, page))).reverse().flat();
    return new GoodsGroupData(channel, groups, await named);
  }

  get visibleGroupList() {
    return this.groupList.filter(({ visible }) => visible === 1);
  }

  /** Platforms that know no sub groups. */
  get hasSubGroups() {
    return this.channel !== SaleChannelEnum.ELEME && this.channel !== SaleChannelEnum.MEI_TUAN;
  }

  choiceOf(relations: readonly PrintRuleDataRelItem[]): GroupChoice {
    if (relations.some(({ type }) => type === ALL)) return this.changeAllSelectStatus(true);
    return new Set(relations.map(({ dataId }) => dataId));
  }

  /** 0 stands for all groups, where there are none to tick one by one. */
  changeAllSelectStatus(isSelected: boolean): GroupChoice {
    return new Set(isSelected ? [0, ...this.groupList.map(({ groupId }) => groupId)] : []);
  }

  judgeAllSelect(choice: GroupChoice): boolean {
    const groups = this.visibleGroupList;
    return groups.length > 0 ? groups.every(({ groupId }) => choice.has(groupId)) : choice.has(0);
  }

  /** A group and one below it are not ticked together: the goods would count twice. */
  isCanSelect(choice: GroupChoice, group: { groupId: Id; upperId?: Id }): boolean {
    if (group.upperId !== undefined) return !choice.has(group.upperId);
    return !this._subGroups.some(({ upperId, groupId }) => upperId === group.groupId && choice.has(groupId));
  }

  /** The first group with something ticked below it. */
  groupAbove(choice: GroupChoice) {
    const ticked = this._subGroups.find(({ groupId }) => choice.has(groupId));
    return this.visibleGroupList.find(({ groupId }) => groupId === ticked?.upperId);
  }

  /** The choice as the rule keeps it. What it has named before stays as it came, also what isn't listed here. */
  relationsOf(choice: GroupChoice, before: readonly PrintRuleDataRelItem[]): PrintRuleDataRelItem[] {
    const dataType = this.channel;
    if (this.judgeAllSelect(choice)) return [new PrintRuleDataRelItem({ type: ALL, dataType })];
    const hidden = this.groupList.filter(({ visible }) => visible !== 1).map(({ groupId }) => groupId);
    const inOrder = [...this.groupList, ...this._subGroups].map(({ groupId }) => groupId);
    return [...new Set([...inOrder, ...choice])]
      .filter((id) => id !== 0 && choice.has(id) && !hidden.includes(id))
      .map(
        (dataId) =>
          before.find((relation) => relation.dataId === dataId) ??
          new PrintRuleDataRelItem({ type: SOME, dataId, dataType }),
      );
  }

  /** "水果 | 蔬菜 | ..." */
  getPageHintStr(relations: readonly PrintRuleDataRelItem[]): string {
    if (relations.some(({ type }) => type === ALL)) return '全部';
    const titles = relations.flatMap(({ dataId }) => this._titleOf(dataId) ?? []).slice(0, 2);
    if (relations.length > 0 && titles.length === 0) return `已选${relations.length}个分组`;
    return [...titles, ...(relations.length > titles.length ? ['...'] : [])].join(' | ');
  }

  private get _subGroups() {
    return [
      ...[...this.subGroupMap.values()].flat(),
      ...this.ruleSubGroupList.filter(({ upperId }) => upperId !== 0),
    ];
  }

  private _titleOf(id: Id) {
    return [...this.groupList, ...this._subGroups, ...this.ruleSubGroupList].find(
      ({ groupId }) => groupId === id,
    )?.title;
  }
}
