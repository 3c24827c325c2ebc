/*
 * Draws the edit, display and delete buttons of one row, which only dispatch actions and leave
 * questions, refusals and reloads to the effects.
 */
import type { GoodsModel } from '@/goods_common_plugin/feature/goods_manager/model/goods_model';
import { KQButton } from '@/qelkitplugins_ui';
import type { Action, Dispatch } from '@/toolkit/page_store';
import { GoodsManagerHomeAction } from './goods_manager_home_state';
import style from './goods_operations.module.css';

interface Props {
  goods: GoodsModel;
  dispatch: Dispatch;
}

/** What can be done with one goods. */
export function GoodsOperations({ goods, dispatch }: Props) {
  const { jumpToCreatGoods, goodsBatchDown, goodsBatchUp, goodsBatchDelete } = GoodsManagerHomeAction;
  // Takes a finished action that already holds the row, so a press has nothing left to look up.
  const button = (title: string, action: Action) => (
    <KQButton title={title} size="small" type="text" onPressed={() => dispatch(action)} />
  );
  // Any isDisplay other than 1, a missing one included, offers 上架.
  return (
    <div className={style.operations}>
      {button('编辑', jumpToCreatGoods(goods))}
      {goods.isDisplay === 1 ? button('下架', goodsBatchDown(goods)) : button('上架', goodsBatchUp(goods))}
      {button('删除', goodsBatchDelete(goods))}
    </div>
  );
}
