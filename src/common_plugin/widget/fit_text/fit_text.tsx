import style from './fit_text.module.css';

/** One line of text, drawn smaller where there is less room than it needs. */
export const FitText = ({ text }: { text: string }) => (
  <span className={style.room}>
    <span ref={fit} className={style.text}>
      {text}
    </span>
  </span>
);

function fit(text: HTMLElement | null) {
  const room = text?.parentElement;
  if (!room) return;
  const observer = new ResizeObserver(() => {
    text.style.transform = `scale(${Math.min(1, room.clientWidth / text.offsetWidth)})`;
  });
  observer.observe(room);
  observer.observe(text);
  return () => observer.disconnect();
}
