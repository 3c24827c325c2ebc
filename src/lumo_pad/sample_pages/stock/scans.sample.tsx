import { useRef, useState } from 'preact/compat';
import { useScanListener } from '@/common_plugin/service/channel/retail_virtual_input_channel';
import type { StockSample } from './stock_page';

/** Takes codes as an order page does: none of those that are meant for a piece that stands above it. */
function Scans() {
  const element = useRef<HTMLOutputElement>(null);
  const [codes, setCodes] = useState<readonly string[]>([]);
  useScanListener(element, (code) => setCodes((before) => [...before, code ?? '']));
  return <output ref={element}>{codes.join('、') || '还没有扫码'}</output>;
}

export default { title: '扫码', View: Scans } satisfies StockSample;
