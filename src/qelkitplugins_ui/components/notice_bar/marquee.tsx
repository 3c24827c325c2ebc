import { useLayoutEffect, useRef, useState } from 'preact/compat';
import style from './notice_bar.module.css';

const pixelsPerSecond = 40;
const standsFor = 2000;

/** A line of text that runs from right to left, again and again. */
export function Marquee({ text }: { text: string }) {
  const line = useRef<HTMLDivElement>(null);
  const [copies, setCopies] = useState(1);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another text has another length
  useLayoutEffect(() => {
    const { firstElementChild, parentElement } = line.current as HTMLDivElement;
    const length = firstElementChild?.clientWidth ?? 0;
    setCopies(Math.ceil((parentElement?.clientWidth ?? 0) / length) + 1);
    const run = line.current?.animate([{ transform: 'none' }, { transform: `translateX(${-length}px)` }], {
      delay: standsFor,
      duration: (length / pixelsPerSecond) * 1000,
      iterations: Infinity,
    });
    return () => run?.cancel();
  }, [text]);
  return (
    <div className={style.marquee}>
      <div ref={line} className={style.line}>
        {Array.from({ length: copies }, (_, copy) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the copies are alike
          <span key={copy} className={style.copy} aria-hidden={copy > 0 || undefined}>
            {text}
          </span>
        ))}
      </div>
    </div>
  );
}
