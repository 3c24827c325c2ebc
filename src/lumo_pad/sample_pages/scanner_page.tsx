/*
 * Shows the camera with the codes it has read on top, and buttons to pause it, resume it or open
 * another page. ScannerView hands over its controller through onCreated, and until then the pause
 * and resume buttons do nothing. Cancelling closes the page and gives back the full list of codes.
 */
import { useRef, useState } from 'preact/compat';
import { QelNavigator } from '@/qel_route_plugin';
import { type ScanController, ScannerView } from '@/qel_scan_plugin';
import { KQCupertinoPageScaffold, KQNavigationBar } from '@/qelkitplugins_ui';
import { closePage, type PageBuilder } from '@/toolkit/page_container';
import style from './sample_pages.module.css';

/** Lists the codes of the camera, and leaves with the last one. */
function Scanner() {
  // Tells closePage which page to close. The list is rendered even while it is empty, so the ref
  // is set before the user can cancel.
  const list = useRef<HTMLOListElement>(null);
  // Codes are added through a function of the previous list, so two that arrive before the next
  // render are both kept. The same code read twice is listed twice.
  const [codes, setCodes] = useState<string[]>([]);
  const [scanner, setScanner] = useState<ScanController | null>(null);
  return (
    <KQCupertinoPageScaffold navigationBar={<KQNavigationBar title="扫码" />} backgroundColor="#f7f7f7">
      <ScannerView
        scanHint="扫一扫客户商品条码"
        showCancel
        onCreated={setScanner}
        callback={(code) => setCodes((all) => [...all, code])}
        onCancel={() => closePage(list.current, { codes })}
      />
      <div className={style.overCamera}>
        <button type="button" onClick={() => scanner?.pauseScan()}>
          暂停
        </button>
        <button type="button" onClick={() => scanner?.resumeScan()}>
          继续
        </button>
        <button type="button" onClick={() => void QelNavigator.push('//sample/shelf')}>
          打开货架
        </button>
        <ol ref={list} aria-label="扫到">
          {codes.map((code, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: only ever added to
            <li key={index}>{code}</li>
          ))}
        </ol>
      </div>
    </KQCupertinoPageScaffold>
  );
}

export const scannerPage: PageBuilder = () => <Scanner />;
