import { useLayoutEffect, useRef, useState } from 'preact/compat';
import { sayError } from '@/common_plugin/utils/say_reply';
import { serverModel } from '@/korvex_remote';
import { seeThrough } from '@/qel_scan_plugin';
import { KQToast, useOneAtATime } from '@/qelkitplugins_ui';
import { appLifecycle, interceptBack } from '@/toolkit/page_container';
import { page } from '@/toolkit/page_store';
import { RemoteAssistDialog } from './remote_assist_dialog';
import style from './remote_control_page.module.css';

const REFRESH_ID_EVERY = 3000;

/** Over the host's own screen. The host closes it, once it has heard how the question was answered. */
function RemoteControlView() {
  const view = useRef<HTMLDivElement>(null);
  const [hasFailed, setHasFailed] = useState(false);
  const [, reject] = useOneAtATime(() => serverModel.reject());
  const open = () => {
    setHasFailed(false);
    return serverModel.initService().catch((error) => {
      setHasFailed(true);
      sayError(view.current, error);
    });
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: once, as the page opens
  useLayoutEffect(() => {
    void open();
    const anchor = view.current as HTMLElement;
    const refreshId = setInterval(() => serverModel.fetchID(), REFRESH_ID_EVERY);
    const leave = [
      () => clearInterval(refreshId),
      seeThrough(anchor),
      interceptBack(anchor, () => void reject()),
      serverModel.onToast((text) => KQToast.show(anchor, text)),
      appLifecycle.subscribe((state) => state === 'resumed' && serverModel.onAppResumed()),
    ];
    return () => {
      for (const one of leave) one();
    };
  }, []);

  return (
    <div ref={view} className={style.page}>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: Escape does the same for the keyboard */}
      {/* biome-ignore lint/a11y/useKeyWithClickEvents: Escape does the same for the keyboard */}
      <div className={style.beside} data-barrier onClick={() => reject()} />
      <RemoteAssistDialog onReject={reject} onRetry={hasFailed ? open : null} />
    </div>
  );
}

export const RemoteControlPage = page({ initState: () => ({}), view: RemoteControlView });
