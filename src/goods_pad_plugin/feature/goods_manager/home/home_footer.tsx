/*
 * Draws a bar with a box that ticks everything, the number of ticked goods and one button for each
 * batch operation. It keeps no state: what it shows comes from the page state, and a tap only
 * dispatches an action.
 */
import { KQButton } from '@/qelkitplugins_ui';
import { SelectAll } from '../../../common/widget/select_all/select_all';
import { GoodsManagerHomeAction, type HomeProps } from './goods_manager_home_state';
import style from './home_footer.module.css';

/**
 * Each key is both the button's text and its key in the list, and the buttons stand in the order
 * written here. The values are action creators, called without an argument at the tap.
 */
const operations = {
  上架: GoodsManagerHomeAction.selectedGoodsBatchUp,
  下架: GoodsManagerHomeAction.selectedGoodsBatchDown,
  删除: GoodsManagerHomeAction.selectedGoodsBatchDelete,
  改价格: GoodsManagerHomeAction.goodsJumpToBatchChangePrice,
  改库存: GoodsManagerHomeAction.goodsJumpToBatchChangeStock,
  改分组: GoodsManagerHomeAction.goodsJumpToBatchChangeCategory,
};

/** What can be done with all ticked goods. */
export function HomeFooter({ state, dispatch }: HomeProps) {
  return (
    <footer className={style.footer}>
      <SelectAll
        title="全选"
        isSelectAll={state.isSelectAll}
        onChanged={(all) => dispatch(GoodsManagerHomeAction.selectAllGoods(all))}
      />
      <output className={style.count}>已选 {state.goods.tickedItems.length} 个</output>
      {Object.entries(operations).map(([title, action]) => (
        <KQButton
          key={title}
          title={title}
          size="normal"
          type="minor"
          width={80}
          onPressed={() => dispatch(action())}
        />
      ))}
    </footer>
  );
}
