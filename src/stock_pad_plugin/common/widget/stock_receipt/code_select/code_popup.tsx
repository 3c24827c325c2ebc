import type { ReactNode } from 'preact/compat';
import { KQButton } from '@/qelkitplugins_ui';
import { ReceiptPopup } from '../popup/receipt_popup';

interface Props {
  title: string;
  /** How many are ticked. */
  count: number;
  onClose: () => unknown;
  onConfirm: () => unknown;
  children: ReactNode;
}

/** The popup in which lots or serial numbers are ticked. */
export const CodePopup = ({ title, count, onClose, onConfirm, children }: Props) => (
  <ReceiptPopup
    title={title}
    onClose={onClose}
    bottom={
      <>
        <p>已选 {count} 个</p>
        <KQButton title="确定" size="large" type="fill" width={168} onPressed={onConfirm} />
      </>
    }
  >
    {children}
  </ReceiptPopup>
);
