/*
 * Holds what the group page knows: the loaded groups, the group it was opened with, and the one
 * marked now. Marking goes through the reducer, while saving and creating have no reducer here.
 */
import { loads } from '@/common_plugin/load';
import { SkuOperateService } from '@/goods_common_plugin/common/service/sku_operate_service';
import { ServiceError } from '@/qel_net_plugin';
import type { Id } from '@/toolkit/model';
import { actionTypes, copyWith, payload, reducerTable } from '@/toolkit/page_store';

export const groups = loads('list', () =>
  SkuOperateService.getGoodsGroupingData().catch(() => {
    // Whatever went wrong, the clerk gets this one message, and the cause is dropped.
    throw new ServiceError({ message: '获取分组信息失败' });
  }),
);

export class GroupListState {
  list = groups.initial();
  /** The group that is marked as the list is asked for. */
  readonly categoryId: Id | null;
  /** The one that the clerk has marked since. */
  chosen: Id | null;

  constructor({ categoryId }: { categoryId?: unknown }) {
    // The argument is untyped, so a text such as "6002" counts as no group and both fields start
    // as null.
    const isId = typeof categoryId === 'number' || typeof categoryId === 'bigint';
    this.categoryId = isId ? categoryId : null;
    this.chosen = this.categoryId;
  }
}

export const GroupListAction = actionTypes('GroupListAction', {
  select: payload<Id | null>(),
  commit: payload(),
  createNew: payload(),
});

export const groupListReducers = reducerTable<GroupListState>().on(GroupListAction.select, (state, chosen) =>
  copyWith(state, { chosen }),
);
