import { useRef } from 'preact/compat';
import style from './failed_page.module.css';
import { closePage } from './page_navigator';

interface Props {
  text?: string;
  onRetry?: () => void;
}

/** Stands in place of a page that can't be shown, and leads back. */
export function FailedPage({ text = '页面出错了，请返回后重试', onRetry }: Props) {
  const box = useRef<HTMLDivElement>(null);
  return (
    <div ref={box} className={style.failed} role="alert">
      <p>{text}</p>
      {onRetry && (
        <button type="button" onClick={onRetry}>
          重试
        </button>
      )}
      <button type="button" onClick={() => closePage(box.current)}>
        返回
      </button>
    </div>
  );
}
