import { KQButton } from '@/qelkitplugins_ui';
import type { Dispatch } from '@/toolkit/page_store';
import type { DetailButton } from '@/trade_common_plugin/feature/order/model/detail/order_detail';
import { OrderDetailAction } from '@/trade_common_plugin/feature/order/widget/detail_iii/order_detail_action';
import style from './bottom_view.module.css';

interface Props {
  operations: readonly DetailButton[];
  dispatch: Dispatch;
}

/** What can be done with the order. What can't be done now can be tapped, too: it says why. */
export const BottomView = ({ operations, dispatch }: Props) => (
  <div className={style.bottom}>
    {operations.map((button, index) => (
      <KQButton
        // biome-ignore lint/suspicious/noArrayIndexKey: two buttons may have the same title
        key={index}
        title={button.title ?? ''}
        size="large2x"
        type={button.disable ? 'minor' : 'ghost'}
        state={button.disable ? 'disable' : 'normal'}
        onPressed={() => dispatch(OrderDetailAction.operate(button))}
      />
    ))}
  </div>
);
