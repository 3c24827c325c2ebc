import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { CustomScanWidget } from './custom_scan_widget';

/** There is no camera here. */
export default {
  title: 'Scan page',
  states: {
    'with something on the picture': () => (
      <div style={{ height: 640 }}>
        <CustomScanWidget scanHint="扫一扫客户核销验证码">
          <button type="button" style={{ position: 'absolute', top: 24, right: 24, color: '#fff' }}>
            手动输入
          </button>
        </CustomScanWidget>
      </div>
    ),
  },
} satisfies GalleryEntry;
