import { useRef } from 'preact/compat';
import { goBackItem, KQNavigationBar, type KQNavigationBarProps } from '@/qelkitplugins_ui';
import { closePage } from '@/toolkit/page_container';

/** The bar of a page that is opened by ours and by the host: there is always an arrow to leave it. */
export function SettingBar(props: KQNavigationBarProps) {
  const bar = useRef<HTMLDivElement>(null);
  return (
    <div ref={bar}>
      <KQNavigationBar leadingItems={[goBackItem(() => closePage(bar.current))]} {...props} />
    </div>
  );
}
