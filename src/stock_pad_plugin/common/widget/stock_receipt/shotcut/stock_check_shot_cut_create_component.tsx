/*
 * Lays out a quick page: rows and notice in the body, cancel and confirm at the foot. Cancel
 * closes the page itself, while confirm only calls its handler, which has to close the page when
 * the work is done.
 */
import { type ReactNode, useRef } from 'preact/compat';
import { KQButton, KQCupertinoPageScaffold, KQNavigationBar } from '@/qelkitplugins_ui';
import { closePage } from '@/toolkit/page_container';
import style from './shotcut.module.css';

interface Props {
  title: string;
  /** Stands below the rows. */
  notice: string;
  /**
   * Without enable the button can be pressed; only an explicit false disables it.
   */
  confirm: { title: string; enable?: boolean; onPressed: () => unknown };
  /** `StockReceiptStepper` and its like. */
  children: ReactNode;
}

/** The one screen of a quick page, which makes an order for one goods at once. */
export function StockCheckShotCutCreateComponent({ title, notice, confirm, children }: Props) {
  // Gives closePage an element inside this page, by which it finds what to close.
  const form = useRef<HTMLDivElement>(null);
  const close = () => closePage(form.current);
  const { enable = true, ...button } = confirm;
  return (
    <KQCupertinoPageScaffold
      resizeToAvoidBottomInset
      backgroundColor="var(--kq-fill)"
      navigationBar={<KQNavigationBar title={title} hasClose />}
      foot={
        <>
          <KQButton title="取消" size="large" type="ghost" expanded onPressed={close} />
          <KQButton {...button} size="large" type="fill" expanded state={enable ? 'normal' : 'disable'} />
        </>
      }
    >
      <div ref={form}>
        {children}
        <p className={style.notice}>{notice}</p>
      </div>
    </KQCupertinoPageScaffold>
  );
}
