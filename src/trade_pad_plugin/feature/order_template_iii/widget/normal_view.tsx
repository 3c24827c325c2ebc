/*
 * Draws one titled line of an order and turns taps into order detail actions. The row's own event
 * and the events of its labelled buttons pass one gate, which asks the page's privacy state
 * whether buyer data may be opened. Two things go round that gate: marking a relation, which needs
 * the row's element, and showing hidden data with the eye. Nothing is kept here; what shows
 * follows from the line and the page state.
 */
import { useRef } from 'preact/compat';
import { copyText } from '@/common_plugin/utils/copy_text';
import { KQButton, KQIcon, KQIcons, usePress } from '@/qelkitplugins_ui';
import type { Dispatch } from '@/toolkit/page_store';
import { paramsOf } from '@/trade_common_plugin/common/utils/order_event';
import { TapButton } from '@/trade_common_plugin/common/widget/tap_button';
import { TradePicture } from '@/trade_common_plugin/common/widget/trade_picture';
import type {
  NormalInfo,
  NormalInfoButton,
} from '@/trade_common_plugin/feature/order/model/body_row/normal_info';
import { OrderDetailAction } from '@/trade_common_plugin/feature/order/widget/detail_iii/order_detail_action';
import type { OrderDetailState } from '@/trade_common_plugin/feature/order/widget/detail_iii/order_detail_state';
import style from './normal_view.module.css';

const codeOf = (event: string | null) => paramsOf(event ?? '').get('code');

const isEye = ({ event }: NormalInfoButton) => !!event?.includes('show_privacy_info');

/** Only who may see the buyers opens one, and only of a sale order. */
const canOpen = (event: string | null, { orderNo, privacy }: OrderDetailState) =>
  codeOf(event) !== 'buyer_detail' || (orderNo !== '' && !!privacy.value?.mayView);

interface Props {
  info: NormalInfo;
  state: OrderDetailState;
  dispatch: Dispatch;
}

/** A labelled line; with an event, all of it can be tapped. */
export function NormalView({ info, state, dispatch }: Props) {
  const { title, content, event, eventDesc, operation } = info;
  // Sent along with the relation action, whose handler passes it to the relation picker.
  const row = useRef<HTMLDivElement>(null);
  const opens = canOpen(event, state);
  // While the privacy state is still null no eye shows; the other buttons don't depend on it.
  const buttons = (info.buttons ?? []).filter((button) => !isEye(button) || state.privacy.value?.showsEye);
  const isLeft = ({ attributes }: NormalInfoButton) => attributes?.align === 'left';
  // The row's own event decides for the buttons too: where it may not be opened, a button's event
  // isn't sent either.
  const send = (of: string | null) => opens && dispatch(OrderDetailAction.eventHandle(of));
  // A button whose event has no code does nothing. For birthday_relation the element must be there
  // already, otherwise the event goes out like any other.
  const press = (button: NormalInfoButton) => {
    const code = codeOf(button.event);
    return code === 'birthday_relation' && row.current
      ? dispatch(OrderDetailAction.manualMarkOrderRelation({ row: row.current, event: button.event ?? '' }))
      : code && send(button.event);
  };
  // A hook has to run on each render, so the condition stands in its argument and not around the
  // call.
  const copy = usePress(
    operation?.code === 'click_copy' &&
      ((tap) => copyText(tap.currentTarget, content ?? '', operation.text ?? '已复制')),
  );
  // A row whose event may not be opened still takes the press, but send drops it and the arrow is
  // missing.
  return (
    <div ref={row} className={style.row} {...usePress(event !== null && (() => send(event)))}>
      <span className={style.title}>{title}</span>
      <div className={style.content}>
        <span {...copy}>{content}</span>
        {buttons.filter(isLeft).map((button) => (
          <TapButton
            key={button.event}
            label="查看完整信息"
            onTap={() => isEye(button) && dispatch(OrderDetailAction.showPrivacyInfo())}
          >
            {button.attributes?.sub_type === 'show_privacy_info' && <TradePicture name="eye" size={16} />}
          </TapButton>
        ))}
      </div>
      {buttons
        .filter((button) => !isLeft(button))
        .map((button, index) => (
          <KQButton
            // biome-ignore lint/suspicious/noArrayIndexKey: two buttons may have the same title
            key={index}
            title={button.title ?? 'hhh'}
            size="small"
            type="ghost"
            state={button.event === null ? 'disable' : 'normal'}
            onPressed={() => button.event !== null && press(button)}
          />
        ))}
      {eventDesc && <span className={style.desc}>{eventDesc}</span>}
      {event !== null && opens && <KQIcon icon={KQIcons.right} size={18} />}
    </div>
  );
}
