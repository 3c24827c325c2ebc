import { useEffect, useRef, useState } from 'preact/compat';
import { KQIndicator } from './kq_indicator';
import style from './loading.module.css';

interface Props {
  /** Milliseconds after which it hides, until the page draws it again. */
  timeout?: number;
}

/** Stands in place of a page's body while its first data loads. */
export function KQPageLoading(props: Props) {
  const { timeout = 60_000 } = props;
  const [visible, setVisible] = useState(true);
  const timer = useRef(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each drawing by the page brings new props
  useEffect(() => {
    if (timer.current) return;
    setVisible(true);
    timer.current = window.setTimeout(() => {
      timer.current = 0;
      setVisible(false);
    }, timeout);
  }, [props]);
  useEffect(
    () => () => {
      clearTimeout(timer.current);
      timer.current = 0;
    },
    [],
  );
  if (!visible) return null;
  return (
    <div className={style.page} role="status" aria-label="加载中">
      <KQIndicator type="light" size="small" />
    </div>
  );
}
