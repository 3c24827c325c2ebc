import { type ReactNode, useEffect, useRef } from 'preact/compat';
import style from './drag_scale_container.module.css';
import { followGestures } from './follow_gestures';

/**
 * A picture that fills its frame: two fingers zoom it, a double tap does so step by step, and once it is zoomed one
 * finger moves it. With a mouse the wheel zooms. Another `key` starts again with the whole picture.
 *
 *     <DragScaleContainer>
 *       <img src={url} alt="" style={{ width: '100%', height: '100%', objectFit: 'contain' }} />
 *     </DragScaleContainer>
 */
export function DragScaleContainer({ children }: { children: ReactNode }) {
  const frame = useRef<HTMLDivElement>(null);
  const content = useRef<HTMLDivElement>(null);
  useEffect(() => followGestures(frame.current as HTMLElement, content.current as HTMLElement), []);
  return (
    <div ref={frame} className={style.frame}>
      <div ref={content} className={style.content}>
        {children}
      </div>
    </div>
  );
}
