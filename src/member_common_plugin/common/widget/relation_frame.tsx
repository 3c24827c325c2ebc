import type { ReactNode } from 'preact/compat';
import { KQCupertinoPageScaffold, KQNavigationBar, type KQNavigationBarItem } from '@/qelkitplugins_ui';
import style from './relation_frame.module.css';

interface Props {
  title: string;
  /** What the page closes with when it is left by the back arrow. */
  backResult?: unknown;
  trailingItems?: readonly KQNavigationBarItem[];
  /** In a bar at the lower edge. */
  buttons?: ReactNode;
  children: ReactNode;
}

/** What the pages of relations and related persons have in common: white boxes on grey, and buttons below them. */
export const RelationFrame = ({ title, backResult, trailingItems, buttons, children }: Props) => (
  <KQCupertinoPageScaffold
    navigationBar={<KQNavigationBar hasBack {...{ title, backResult, trailingItems }} />}
    backgroundColor="#f7f7f7"
    foot={buttons}
  >
    <div className={style.content}>{children}</div>
  </KQCupertinoPageScaffold>
);
