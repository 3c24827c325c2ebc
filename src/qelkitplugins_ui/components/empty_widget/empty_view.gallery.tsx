/*
 * Shows the empty view with pictures, with a button as its footer, and as text alone. The asset
 * types used are those with a picture of their own; the rest share `other`.
 */
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { KQButton } from '../button/kq_button';
import { KQEmptyView } from './kq_empty_view';

export default {
  title: 'Empty view',
  states: {
    data: () => <KQEmptyView assetType="data" title="暂无数据" />,
    goods: () => <KQEmptyView assetType="goods" title="暂无商品" />,
    'search, with a way out': () => (
      <KQEmptyView
        assetType="search"
        title="未找到数据"
        footer={<KQButton size="normal" type="ghost" title="清空条件" />}
      />
    ),
    'text alone': () => <KQEmptyView title="暂无数据" />,
  },
} satisfies GalleryEntry;
