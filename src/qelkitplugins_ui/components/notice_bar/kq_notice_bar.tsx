import { KQIcon } from '../icon/kq_icon';
import type { KQIconCode } from '../icon/kq_icons';
import { Marquee } from './marquee';
import style from './notice_bar.module.css';

export interface KQNoticeBarItem {
  icon: KQIconCode;
  color?: string;
}

interface Props {
  text: string;
  leftItems?: readonly KQNoticeBarItem[];
  rightItems?: readonly KQNoticeBarItem[];
  /** Lets the text run from right to left without end. */
  scrolling?: boolean;
}

const Items = ({ items = [] }: { items?: readonly KQNoticeBarItem[] }) =>
  items.map(({ icon, color }) => <KQIcon key={icon} icon={icon} color={color} size={16} />);

/** A line of notice above a list. It takes no taps: whatever stands around it does. */
export const KQNoticeBar = ({ text, leftItems, rightItems, scrolling }: Props) => (
  <div className={style.bar}>
    <Items items={leftItems} />
    {scrolling ? <Marquee text={text} /> : <span className={style.text}>{text}</span>}
    <Items items={rightItems} />
  </div>
);
