import { type ReactNode, useEffect, useRef } from 'preact/compat';
import { type ScanController, ScannerView } from '@/qel_scan_plugin';
import { appLifecycle, closePage } from '@/toolkit/page_container';
import style from './custom_scan_widget.module.css';

interface Props {
  scanHint: string;
  /**
   * Gets one code, while the camera pauses; false, or a promise of it, lets the user scan another.
   * Default: the page closes with the code.
   */
  onCode?: (code: string, page: Element) => unknown;
  /** What stands on the picture, such as a way to type the code. */
  children?: ReactNode;
}

/**
 * A whole page that reads one code with the tablet's camera:
 *
 *     '//sale/deposit_scan_page': () => <CustomScanWidget scanHint="扫一扫客户商品条码" />,
 */
export function CustomScanWidget({ scanHint, onCode = closeWith, children }: Props) {
  const page = useRef<HTMLDivElement>(null);
  const scanner = useRef<ScanController | null>(null);
  const isHandling = useRef(false);

  const go = () => {
    if (appLifecycle.state === 'resumed' && !isHandling.current) scanner.current?.resumeScan();
    else scanner.current?.pauseScan();
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: it reads nothing but refs
  useEffect(() => appLifecycle.subscribe(go), []);

  const handle = async (code: string) => {
    if (isHandling.current) return;
    isHandling.current = true;
    go();
    let isDone = false;
    try {
      isDone = (await onCode(code, page.current as HTMLElement)) !== false;
    } finally {
      isHandling.current = isDone;
      if (!isDone) go();
    }
  };

  return (
    <div ref={page} className={style.page}>
      <ScannerView
        scanHint={scanHint}
        callback={handle}
        onCreated={(controller) => {
          scanner.current = controller;
        }}
        showCancel
        onCancel={() => closePage(page.current)}
      />
      {children}
    </div>
  );
}

const closeWith = (code: string, page: Element) => closePage(page, code);
