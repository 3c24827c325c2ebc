import type { ReactNode } from 'preact/compat';
import { KQCupertinoPageScaffold, KQIcons, KQNavigationBar } from '@/qelkitplugins_ui';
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
  <KQCupertinoPageScaffold
    resizeToAvoidBottomInset
    navigationBar={
      <KQNavigationBar
        isBig={false}
        title={title}
        heroTag="receipt_popup"
        leadingItems={[]}
        trailingItems={[{ text: '关闭', icon: KQIcons.close, onPressed: onClose }]}
      />
    }
    foot={bottom}
  >
    <div className={style.body}>{children}</div>
  </KQCupertinoPageScaffold>
);
