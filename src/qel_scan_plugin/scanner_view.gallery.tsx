import type { GalleryEntry } from '../../gallery/gallery_entry';
import { ScannerView } from './index';

/** There is no camera here; the counter has one, under "摄像头扫码". */
const scanner = (showCancel: boolean) => () => (
  <div style={{ height: 560 }}>
    <ScannerView scanHint="扫一扫客户商品条码" showCancel={showCancel} callback={() => {}} />
  </div>
);

export default {
  title: 'Scanner',
  states: { 'refused by the host': scanner(false), 'with cancelling': scanner(true) },
} satisfies GalleryEntry;
