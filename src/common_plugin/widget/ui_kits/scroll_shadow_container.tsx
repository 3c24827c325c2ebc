import { type ReactNode, useState } from 'preact/compat';
import { LinkedScrollGroup } from '@/toolkit/linked_scroll';
import style from './scroll_shadow_container.module.css';

interface Props {
  /** Scrolls together with everything else in that group. */
  group?: LinkedScrollGroup;
  className?: string;
  children: ReactNode;
}

/** A row that scrolls sideways, with a soft shadow at each end beyond which there is more of it. */
export function ScrollShadowContainer({ group, className = '', children }: Props) {
  const [own] = useState(() => new LinkedScrollGroup());
  return (
    <div className={`${style.container} ${className}`}>
      <div ref={(group ?? own).attach} className={style.scroller}>
        <div className={style.content}>{children}</div>
      </div>
      <div className={style.left} />
      <div className={style.right} />
    </div>
  );
}
