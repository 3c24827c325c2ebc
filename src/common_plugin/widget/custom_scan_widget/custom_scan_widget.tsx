import { type ReactNode, useEffect, useRef } from 'preact/compat';
import { type ScanController, ScannerView } from '@/qel_scan_plugin';
import { usePress } from '@/qelkitplugins_ui';
import { appLifecycle, closePage, isOnTop } from '@/toolkit/page_container';
import style from './custom_scan_widget.module.css';

interface Props {
  scanHint: string;
  /**
   * Gets one code, while the camera pauses; false, or a promise of it, lets the user scan another.
   * Default: the page closes with the code.
   */
  onCode?: (code: string, page: Element) => unknown;
  /** A link at the upper right to another page, such as one to type the code. The camera waits until it closes. */
  aside?: { text: string; open: (page: Element) => Promise<unknown> };
  /** What else stands on the picture. */
  children?: ReactNode;
}

/**
 * A whole page that reads one code with the tablet's camera:
 *
 *     '//sale/deposit_scan_page': () => <CustomScanWidget scanHint="扫一扫客户商品条码" />,
 */
export function CustomScanWidget({ scanHint, onCode = closeWith, aside, children }: Props) {
  const page = useRef<HTMLDivElement>(null);
  const scanner = useRef<ScanController | null>(null);
  const isHandling = useRef(false);

  const go = () => {
    if (appLifecycle.state === 'resumed' && !isHandling.current) scanner.current?.resumeScan();
    else scanner.current?.pauseScan();
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: it reads nothing but refs
  useEffect(() => appLifecycle.subscribe(go), []);

  /** Pauses for a task; false from it lets the user scan another code. */
  const pauseFor = async (task: (page: Element) => unknown) => {
    if (isHandling.current || !isOnTop(page.current)) return;
    isHandling.current = true;
    go();
    let isDone = false;
    try {
      isDone = (await task(page.current as HTMLElement)) !== false;
    } finally {
      isHandling.current = isDone;
      if (!isDone) go();
    }
  };

  return (
    <div ref={page} className={style.page}>
      <ScannerView
        scanHint={scanHint}
        callback={(code) => pauseFor((from) => onCode(code, from))}
        onCreated={(controller) => {
          scanner.current = controller;
        }}
        showCancel
        onCancel={() => closePage(page.current)}
      />
      {aside && (
        <Aside text={aside.text} onTap={() => pauseFor((from) => aside.open(from).then(() => false))} />
      )}
      {children}
    </div>
  );
}

const Aside = ({ text, onTap }: { text: string; onTap: () => unknown }) => (
  <button type="button" className={style.aside} {...usePress(onTap)}>
    {text}
  </button>
);

const closeWith = (code: string, page: Element) => closePage(page, code);
