import type { ReactNode } from 'preact/compat';
import { KQIcons, KQNavigationBar } from '@/qelkitplugins_ui';
import style from './receipt_popup.module.css';

interface Props {
  title: string;
  onClose: () => unknown;
  /** Between title and buttons; it scrolls by itself where it must. */
  children: ReactNode;
  /** The buttons. */
  bottom: ReactNode;
}

/** What all popups and panels of an order page look like. */
export const ReceiptPopup = ({ title, onClose, children, bottom }: Props) => (
  <div className={style.popup}>
    <KQNavigationBar
      isBig={false}
      title={title}
      heroTag="receipt_popup"
      leadingItems={[]}
      trailingItems={[{ text: '关闭', icon: KQIcons.close, onPressed: onClose }]}
    />
    <div className={style.body}>{children}</div>
    <footer className={style.bottom}>{bottom}</footer>
  </div>
);
