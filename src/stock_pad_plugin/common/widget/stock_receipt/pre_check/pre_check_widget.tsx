/*
 * Draws the popup for the goods that keep an order from being sent. It changes nothing itself:
 * closing, updating and removing are dispatched as `PreCheckAction`s, and the page's effects do
 * the work. The lines come ready from the `goods` slot.
 */
import { KQButton } from '@/qelkitplugins_ui';
import { actionTypes, payload, type ViewProps } from '@/toolkit/page_store';
import type { AnyOrder } from '../edit_main/order_edit_state';
import { ReceiptPopup } from '../popup/receipt_popup';
import style from './pre_check.module.css';

export const PreCheckAction = actionTypes('PreCheckAction', {
  onRemove: payload(),
  onUpdate: payload(),
  close: payload(),
});

interface Props extends ViewProps<AnyOrder, 'goods'> {
  hintMessage?: string;
  /**
   * Where this is false the update button stands alone.
   */
  canRemove: boolean;
}

export function StockReceiptPreCheckWidget({ state, slots, dispatch, hintMessage, canRemove }: Props) {
  // Counted at each drawing, so the default hint follows as lines go; a `hintMessage` that is
  // passed in is shown as it is.
  const count = state.goodsList.length;
  return (
    <ReceiptPopup
      title="异常商品"
      onClose={() => dispatch(PreCheckAction.close())}
      bottom={
        <>
          {canRemove && (
            <KQButton
              title="全部移除"
              size="large"
              type="ghost"
              width={364}
              onPressed={() => dispatch(PreCheckAction.onRemove())}
            />
          )}
          <KQButton
            title="更新"
            size="large"
            type="fill"
            width={364}
            onPressed={() => dispatch(PreCheckAction.onUpdate())}
          />
        </>
      }
    >
      <p className={style.hint}>
        {hintMessage ?? `以下 ${count} 个商品存在异常，无法提交，请修改后再次提交`}
      </p>
      <div className={style.lines}>{slots.goods}</div>
    </ReceiptPopup>
  );
}
