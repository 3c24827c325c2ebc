import type { ReactNode } from 'preact/compat';
import { KQCupertinoPageScaffold, KQIcon, KQIcons, KQNavigationBar } from '@/qelkitplugins_ui';
import style from './guided.module.css';

interface Props {
  title?: string;
  /** The steps after the first are left with a cross, which ends the whole set-up. */
  hasClose?: boolean;
  children: ReactNode;
  /** The buttons at the lower edge. */
  foot: ReactNode;
}

/** A step of the guided set-up. */
export const GuidedFrame = ({ title, hasClose = true, children, foot }: Props) => (
  <KQCupertinoPageScaffold
    navigationBar={<KQNavigationBar title={title} leadingItems={[]} hasClose={hasClose} />}
    foot={foot}
  >
    {children}
  </KQCupertinoPageScaffold>
);

/** How a step has ended: a green tick or a red cross, and what has happened. */
export const Outcome = ({ isGood, title }: { isGood: boolean; title: string }) => (
  <div className={style.outcome} role="status">
    <span className={style.badge} data-bad={!isGood || undefined}>
      <KQIcon icon={isGood ? KQIcons.tick : KQIcons.close} size={52} />
    </span>
    <h2>{title}</h2>
  </div>
);
