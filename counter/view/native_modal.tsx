import type { ReactNode } from 'preact/compat';
import style from './native_modal.module.css';

interface NativeModalProps {
  title: string;
  /** Called without a result by its own button. */
  close(): void;
  closeText?: string;
  children: ReactNode;
}

/** A page of the host that stands at the right, above ours. */
export const NativeModal = ({ title, close, closeText = '关闭', children }: NativeModalProps) => (
  <div className={style.shade}>
    <section className={style.modal} role="dialog" aria-modal="true" aria-label={title}>
      <header>
        <h2>{title}</h2>
        <button type="button" onClick={() => close()}>
          {closeText}
        </button>
      </header>
      {children}
    </section>
  </div>
);
