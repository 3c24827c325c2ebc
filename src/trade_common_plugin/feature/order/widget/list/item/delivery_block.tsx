/*
 * Shows the state of one delivery with the buttons for what can be done about it. Both the block
 * and its buttons report through the same callback, by the name of an event; the block itself
 * always sends "view_delivery", and only if it can be followed.
 */
import { KQIcon, KQIcons, usePress } from '@/qelkitplugins_ui';
import { TapButton } from '../../../../../common/widget/tap_button';
import { TradePicture } from '../../../../../common/widget/trade_picture';
import type { DeliveryViewModel } from '../order_row_view_model';
import style from './delivery_block.module.css';

interface Props {
  delivery: DeliveryViewModel;
  /** A tap beside its operations shows where it is. */
  canBeFollowed: boolean;
  onEvent: (event: string) => unknown;
}

/** Where a pack is, and what can be done about it. */
export function DeliveryBlock({ delivery, canBeFollowed, onEvent }: Props) {
  // Missing operations count as none. From two on, the block is marked as wide. In the state
  // "package" a button shows an arrow, and its text remains as the label; an operation with an
  // empty event does nothing when tapped.
  const { stateColor, stateDesc, callDurationDesc, operations = [] } = delivery;
  return (
    <div
      className={style.block}
      data-state={stateColor}
      data-wide={operations.length > 1 || undefined}
      {...usePress(canBeFollowed && (() => onEvent('view_delivery')))}
    >
      <TradePicture name="courier" size={24} />
      <div className={style.texts}>
        {stateDesc}
        {callDurationDesc && <small>{callDurationDesc}</small>}
      </div>
      <div className={style.operations} data-once>
        {operations.map(({ text, event }) => (
          <TapButton key={event} label={text} onTap={() => event && onEvent(event)}>
            {stateColor === 'package' ? <KQIcon icon={KQIcons.right} size={24} /> : text}
          </TapButton>
        ))}
      </div>
    </div>
  );
}
