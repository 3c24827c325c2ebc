import { KQButton } from '@/qelkitplugins_ui';
import type { DetailButton } from '@/trade_common_plugin/feature/order/model/detail/order_detail';
import style from './kq_trade_detail_bottom.module.css';

interface Props {
  buttons: readonly DetailButton[];
  onPressed: (button: DetailButton) => unknown;
}

function typeOf({ disable, highlight }: DetailButton) {
  if (disable) return 'minor';
  return highlight ? 'fill' : 'ghost';
}

/** What can be done with the order. What can't be done now can be tapped, too: it says why. */
export const KQTradeDetailBottom = ({ buttons, onPressed }: Props) => (
  <footer className={style.bottom}>
    {buttons.map((button, index) => (
      <KQButton
        // biome-ignore lint/suspicious/noArrayIndexKey: two buttons may have the same title
        key={index}
        title={button.title ?? ''}
        size="large2x"
        width={120}
        type={typeOf(button)}
        state={button.disable ? 'disable' : 'normal'}
        onPressed={() => onPressed(button)}
      />
    ))}
  </footer>
);
