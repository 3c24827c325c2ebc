import type { ReactNode } from 'preact/compat';
import { KQCupertinoPageScaffold, KQNavigationBar } from '@/qelkitplugins_ui';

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
