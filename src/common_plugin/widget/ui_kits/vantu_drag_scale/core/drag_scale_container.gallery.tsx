/*
 * Shows pictures in the zooming container, alone in a 600 by 400 frame or as pages of a row that
 * scrolls sideways. The fixed flex size and the snap point matter only in that row, where they
 * keep a page from shrinking.
 */
import { parsePhotoUrl } from '@/common_plugin/utils/photo_url';
import type { GalleryEntry } from '../../../../../../gallery/gallery_entry';
import { DragScaleContainer } from './drag_scale_container';

const picture = (name: string, rotation = 0) => (
  <div style={{ flex: 'none', width: 600, height: 400, background: '#fff', scrollSnapAlign: 'start' }}>
    <DragScaleContainer>
      <img
        src={parsePhotoUrl(`/storage/emulated/0/DCIM/Camera/${name}.svg`)}
        alt=""
        style={{ width: '100%', height: '100%', objectFit: 'contain', transform: `rotate(${rotation}deg)` }}
      />
    </DragScaleContainer>
  </div>
);

export default {
  title: 'Image viewer',
  states: {
    'a wide picture': () => picture('shelf'),
    'a tall one': () => picture('invoice'),
    // The rotation sits on the image, because zooming overwrites the transform of the element
    // around it.
    turned: () => picture('tea', 180),
    'on pages that are swiped': () => (
      <div style={{ display: 'flex', overflowX: 'auto', width: 600, scrollSnapType: 'x mandatory' }}>
        {picture('shelf')}
        {picture('invoice')}
        {picture('tea')}
      </div>
    ),
  },
} satisfies GalleryEntry;
