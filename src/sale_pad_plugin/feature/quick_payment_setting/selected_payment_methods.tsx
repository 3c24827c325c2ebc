/*
 * Shows the usable chosen methods as cards that can be dragged into another order or removed,
 * followed by a fixed card for all other payments. A drag or a removal is dispatched as an action,
 * and the cards are drawn again from the new state; nothing is kept here.
 */
import { DraggableContainer } from '@/common_plugin/widget/ui_kits/draggable/draggable_container';
import { DraggableItem } from '@/common_plugin/widget/ui_kits/draggable/draggable_item';
import { usePress } from '@/qelkitplugins_ui';
import type { Dispatch } from '@/toolkit/page_store';
import { Badge } from './badge';
import style from './quick_payment_setting.module.css';
import {
  QuickPaymentSettingAction,
  type QuickPaymentSettingState,
  selectedPaymentMethods,
} from './quick_payment_setting_state';
import { receiptSpan } from './receipt_span';

interface Props {
  state: QuickPaymentSettingState;
  dispatch: Dispatch;
}

/** The buttons as they stand in the checkout, in front of the one that takes all other payments. */
export function SelectedPaymentMethods({ state, dispatch }: Props) {
  // The reducers derive the same list, so the indexes of a drag mean the same place there. The
  // last card fills the row of three: five methods leave it one place (3 - 5 % 3), while three
  // methods give it a row of its own.
  const methods = selectedPaymentMethods(state);
  return (
    <section className={style.selected} aria-label="快捷收款">
      <p>请在右侧点击添加，长按拖动调整排序</p>
      <small>最多支持5个快捷支付方式</small>
      <DraggableContainer
        className={style.cards}
        keys={methods.map(({ id }) => id)}
        onChanged={(_, oldIndex, newIndex) =>
          dispatch(QuickPaymentSettingAction.onReorderPaymentMethod({ oldIndex, newIndex }))
        }
        liftsAtOnce
      >
        {methods.map((method) => (
          <DraggableItem
            key={method.id}
            id={method.id}
            handle={(lift) => (
              <>
                <button type="button" className={style.card} {...lift}>
                  {method.title}
                </button>
                <Remove
                  title={method.title}
                  onTap={() => dispatch(QuickPaymentSettingAction.togglePaymentMethod(method))}
                />
              </>
            )}
          />
        ))}
        <li className={style.receipt} style={{ gridColumn: `span ${receiptSpan(methods.length)}` }}>
          收款
        </li>
      </DraggableContainer>
    </section>
  );
}

/**
 * Stands beside the card's button and not within it, as buttons can't be nested and a tap here
 * must not lift the card. It toggles a method that is chosen, which takes it out.
 */
const Remove = ({ title, onTap }: { title: string; onTap: () => unknown }) => (
  <button type="button" data-once className={style.remove} aria-label={`移除${title}`} {...usePress(onTap)}>
    <Badge isChosen />
  </button>
);
