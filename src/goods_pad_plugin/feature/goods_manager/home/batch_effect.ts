/*
 * Carries out a batch operation on the ticked goods or on a single row. The choice is checked
 * first, then the clerk is asked where the operation has a question, and only then does it run.
 * Its count decides what follows: null ends quietly, and a number brings a toast and a new reading
 * of the list. If all chosen goods have changed, the rows are adapted before that list arrives.
 */
import { orShowAnew } from '@/common_plugin/service/unanswered';
import { showAlert } from '@/common_plugin/widget/alert/show_alert';
import type { GoodsModel } from '@/goods_common_plugin/feature/goods_manager/model/goods_model';
import { KQToast } from '@/qelkitplugins_ui';
import { type EffectContext, effectTable } from '@/toolkit/page_store';
import { sayUnlessLoaded } from '../../../common/utils/say_unless_loaded';
import { type BatchOperation, batchOperations } from './batch_operations';
import { GoodsManagerHomeAction, type GoodsManagerHomeState, goods } from './goods_manager_home_state';

type Context = EffectContext<GoodsManagerHomeState>;

/**
 * Changes the rows, and takes out those that the list no longer has, as soon as the clerk hears that it is done: when the
 * list comes, they would move under his finger.
 */
function showAtOnce(
  { dispatch, state }: Context,
  chosen: readonly GoodsModel[],
  becomes: (of: GoodsModel) => GoodsModel | null,
) {
  // The status that the list is filtered by; null lets both through.
  const { status } = state.goods.asked;
  const changed = (row: GoodsModel) => {
    if (!chosen.some((one) => goods.isSame(one, row))) return row;
    const now = becomes(row);
    // An empty array makes flatMap drop the row. In a list of status 1, goods taken down get
    // isDisplay 0 and go, while with a null status they stay and show 0. Deleted goods become null
    // and go in either case.
    return now && (status === null || now.isDisplay === status) ? now : [];
  };
  dispatch(goods.update((rows) => rows.flatMap(changed)));
}

async function carryOut(
  context: Context,
  { question, run, becomes, done }: BatchOperation,
  chosen: readonly GoodsModel[],
  isOne: boolean,
) {
  const { anchor, dispatch } = context;
  const readAgain = () => {
    // Read when the list is asked for, not when the operation starts, so rows taken out by
    // showAtOnce no longer count.
    const { asked, items } = context.state.goods;
    // With all of them gone, a list that fails would seem to be empty.
    return dispatch(items.length > 0 ? goods.reloadInPlace() : goods.load(asked));
  };
  if (question) {
    const text = isOne ? question.one : question.many(chosen.length);
    // Any answer but the confirming one ends it here, before anything is sent.
    if ((await showAlert(anchor, text, ['取消', '确定'])) !== '确定') return;
  }
  const count = await orShowAnew(run(anchor, chosen), readAgain);
  // Null stands for nothing new to show, such as a page that was closed without needReload.
  if (count === null) return;
  // Zero also comes from a page that asks for a reload without giving a number, so no count is
  // named.
  const said = count === 0 ? undefined : isOne ? done?.one : done?.many(count);
  KQToast.showSuccess(anchor, said);
  // Where fewer have changed, nobody says which.
  if (becomes && count >= chosen.length) showAtOnce(context, chosen, becomes);
  // Has to follow showAtOnce: readAgain chooses between reloading in place and a full load by the
  // rows that are left.
  sayUnlessLoaded(anchor, readAgain(), said);
}

const onSelected = (operation: BatchOperation) => (context: Context) => {
  const { anchor, state } = context;
  const { limit, takesAbnormal } = operation;
  const selectedGoods = state.goods.tickedItems;
  if (selectedGoods.length === 0) return KQToast.showError(anchor, '请先选择商品');
  // The limit counts what is ticked, abnormal goods included: with a limit of 50, 51 ticked goods
  // are refused even if some would be filtered out below.
  if (selectedGoods.length > limit) return KQToast.showError(anchor, `最多支持${limit}个SPU商品批量操作`);
  const chosen = selectedGoods.filter(({ isAbnormal }) => takesAbnormal || !isAbnormal);
  if (chosen.length === 0) return KQToast.showError(anchor, '当前已选商品中包含异常商品，不支持编辑');
  // The rest goes ahead without the abnormal goods, and the question then names the smaller
  // number.
  if (chosen.length < selectedGoods.length) KQToast.show(anchor, '当前已选商品中包含异常商品，已过滤', 'top');
  return carryOut(context, operation, chosen, false);
};

/**
 * A single row needs no limit. `true` selects the texts for one goods, and abnormal goods are
 * refused, not filtered.
 */
const onOne = (operation: BatchOperation) => (context: Context, of: GoodsModel) =>
  of.isAbnormal && !operation.takesAbnormal
    ? KQToast.showError(context.anchor, '该商品异常，不支持编辑')
    : carryOut(context, operation, [of], true);

/** What is done to all ticked goods, and to one from its row. */
export const batchEffects = effectTable<GoodsManagerHomeState>()
  .on(GoodsManagerHomeAction.selectedGoodsBatchUp, onSelected(batchOperations.up))
  .on(GoodsManagerHomeAction.selectedGoodsBatchDown, onSelected(batchOperations.down))
  .on(GoodsManagerHomeAction.selectedGoodsBatchDelete, onSelected(batchOperations.delete))
  .on(GoodsManagerHomeAction.goodsJumpToBatchChangePrice, onSelected(batchOperations.changePrice))
  .on(GoodsManagerHomeAction.goodsJumpToBatchChangeStock, onSelected(batchOperations.changeStock))
  .on(GoodsManagerHomeAction.goodsJumpToBatchChangeCategory, onSelected(batchOperations.changeCategory))
  .on(GoodsManagerHomeAction.goodsBatchUp, onOne(batchOperations.up))
  .on(GoodsManagerHomeAction.goodsBatchDown, onOne(batchOperations.down))
  .on(GoodsManagerHomeAction.goodsBatchDelete, onOne(batchOperations.delete));
