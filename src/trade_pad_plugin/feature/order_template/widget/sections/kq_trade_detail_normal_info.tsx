/*
 * Draws a title, a content and small buttons in one line. The line's own event decides both
 * whether it gets a press handler and whether it ends in an arrow, so the two can't disagree.
 */
import { KQButton, KQIcon, KQIcons, usePress } from '@/qelkitplugins_ui';
import type { NormalInfo } from '@/trade_common_plugin/feature/order/model/body_row/normal_info';
import style from './kq_trade_detail_normal_info.module.css';

interface Props {
  info: NormalInfo;
  /**
   * A button passes its event on as it is, so the receiver has to cope with null; the line itself
   * calls this only when its event isn't null.
   */
  onEvent: (event: string | null) => unknown;
}

/** A labelled line; with an event, all of it can be tapped. */
export function KQTradeDetailNormalInfo({ info, onEvent }: Props) {
  const { title, content, event, eventDesc, buttons } = info;
  return (
    <div className={style.info} {...usePress(event !== null && (() => onEvent(event)))}>
      {title !== null && <span className={style.title}>{title}</span>}
      <span className={style.content}>{content}</span>
      {buttons?.map((button, index) => (
        <KQButton
          // biome-ignore lint/suspicious/noArrayIndexKey: two buttons may have the same title
          key={index}
          title={button.title ?? ''}
          size="small"
          type="ghost"
          onPressed={() => onEvent(button.event)}
        />
      ))}
      {eventDesc && <span className={style.title}>{eventDesc}</span>}
      {event !== null && <KQIcon icon={KQIcons.right} size={16} />}
    </div>
  );
}
