import { type ReactNode, useRef } from 'preact/compat';
import {
  goBackItem,
  KQCupertinoPageScaffold,
  KQNavigationBar,
  type KQNavigationBarItem,
} from '@/qelkitplugins_ui';
import { closePage } from '@/toolkit/page_container';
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
export function RelationFrame({ title, backResult, trailingItems, buttons, children }: Props) {
  const page = useRef<HTMLDivElement>(null);
  return (
    <div ref={page} className={style.page}>
      <KQCupertinoPageScaffold
        navigationBar={
          <KQNavigationBar
            title={title}
            leadingItems={[goBackItem(() => closePage(page.current, backResult))]}
            trailingItems={trailingItems}
          />
        }
        backgroundColor="#f7f7f7"
        foot={buttons}
      >
        <div className={style.content}>{children}</div>
      </KQCupertinoPageScaffold>
    </div>
  );
}
