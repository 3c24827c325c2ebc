import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { CustomScanWidget } from './custom_scan_widget';

/** There is no camera here. */
export default {
  title: 'Scan page',
  states: {
    'with a way to type the code': () => (
      <div style={{ height: 640 }}>
        <CustomScanWidget
          scanHint="扫一扫客户核销验证码"
          aside={{ text: '手动输入', open: () => new Promise(() => {}) }}
        />
      </div>
    ),
  },
} satisfies GalleryEntry;
