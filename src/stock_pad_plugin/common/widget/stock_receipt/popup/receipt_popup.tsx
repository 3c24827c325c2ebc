import type { ReactNode } from 'preact/compat';
import { KQCupertinoPageScaffold, KQNavigationBar } from '@/qelkitplugins_ui';
import style from './receipt_popup.module.css';

interface Props {
  title: string;
  /** What the cross does, and the system's back. */
  onClose: () => unknown;
  /** Between title and buttons; it scrolls by itself where it must. */
  children: ReactNode;
  /** The buttons. */
  bottom: ReactNode;
}

/** What all popups and panels of an order page look like. */
export const ReceiptPopup = ({ title, onClose, children, bottom }: Props) => (
  <KQCupertinoPageScaffold
    resizeToAvoidBottomInset
    navigationBar={<KQNavigationBar isBig={false} title={title} heroTag="receipt_popup" hasClose={onClose} />}
    foot={bottom}
  >
    <div className={style.body}>{children}</div>
  </KQCupertinoPageScaffold>
);
