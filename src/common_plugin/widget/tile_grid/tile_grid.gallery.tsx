/*
 * Shows a hundred goods as tiles in a box 400 pixels high that scrolls, three in a row, which
 * makes 34 rows with a single tile in the last.
 */
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { GoodsPicture } from '../goods_picture/goods_picture';
import { TileGrid } from './tile_grid';

const album = ['tea', 'apple', 'gone'].map((name) => `/storage/emulated/0/DCIM/Camera/${name}.svg`);
/**
 * The album has three entries but the index runs from 0 to 3, so every fourth item gets null: 商品
 * 4, 商品 8 and so on have no picture.
 */
const goods = Array.from({ length: 100 }, (_, at) => ({
  id: at,
  name: `商品 ${at + 1}`,
  url: album[at % 4] ?? null,
}));

export default {
  title: 'Tiles',
  states: {
    'goods, some without a picture': () => (
      <div style={{ height: 400, overflowY: 'auto' }}>
        <TileGrid items={goods} keyOf={({ id }) => id} gap={12} rowHeight={92}>
          {({ id, name, url }) => (
            <div key={id} style={{ display: 'flex', gap: 8, padding: 8, background: 'var(--kq-white)' }}>
              <GoodsPicture url={url} size={64} />
              {name}
            </div>
          )}
        </TileGrid>
      </div>
    ),
  },
} satisfies GalleryEntry;
