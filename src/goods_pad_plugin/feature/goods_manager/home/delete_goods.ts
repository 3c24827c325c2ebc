/*
 * Starts the server's task for deleting goods and asks for its state until it has ended. The
 * number of deleted goods is passed on, and zero becomes an error, so callers get a positive count
 * or a rejection.
 */
import { stillOpen } from '@/common_plugin/service/send_once';
import { mayBeDone } from '@/common_plugin/service/unanswered';
import { askUntilDone } from '@/common_plugin/utils/ask_until_done';
import { GoodsManageService } from '@/goods_common_plugin/common/service/goods_manage_service';
import type { GoodsModel } from '@/goods_common_plugin/feature/goods_manager/model/goods_model';
import { ServiceError } from '@/qel_net_plugin';
import { idsOf } from './ids_of';

/** Deletes goods, and waits for the server's task; gives the number of those that are gone. */
export async function deleteGoods(goods: readonly GoodsModel[]): Promise<number> {
  const count = await mayBeDone(deleted(goods), '是否已删除，以列表为准');
  // Thrown outside mayBeDone, because here the outcome is known: nothing was deleted.
  if (count === 0) throw new ServiceError({ message: '批量删除失败' });
  return count;
}

async function deleted(goods: readonly GoodsModel[]) {
  // The online id is given only for goods without an spuId, so none is named in both lists.
  const task = await GoodsManageService.goodsBatchDelete(
    idsOf(goods, ({ idSummary: { spuId, onlineItemId } }) => (spuId === null ? onlineItemId : null)),
    idsOf(goods, ({ idSummary }) => idSummary.spuId),
  );
  return askUntilDone(
    async () => {
      const { taskStatus, successNum } = await GoodsManageService.loopQueryBatchDeleteResult(task);
      // Undefined means not finished, so it is asked again. An end other than HANDLED counts as
      // zero and so as a failure.
      if (taskStatus === 'HANDLING') return undefined;
      return taskStatus === 'HANDLED' ? successNum : 0;
    },
    { times: 31, pause: 1000, giveUp: '批量删除超时，请重试' },
  ).catch(stillOpen);
}
