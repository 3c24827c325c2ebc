/*
 * Offers a button for each kind of panel, since a panel needs the pressed element as its anchor
 * and so can only be opened from an event. `panel` and `pushed` take the settings of a state and
 * return the function that draws it.
 */
import type { GalleryEntry } from '../../../gallery/gallery_entry';
import { KQModalRoute } from './modal/modal_route';
import { CupertinoDialog } from './ui_kits/cupertino_dialog';
import { showModalPush } from './ui_kits/modal_push_route';

/**
 * The width is a fraction of the screen, so 0.3 shows how the content fares in a narrow panel.
 */
const panel = (widthFactor: number) => () => (
  <button
    type="button"
    onClick={(event) =>
      KQModalRoute.push(event.currentTarget, widthFactor, (route) => (
        <button type="button" style={{ padding: 24 }} onClick={() => route.close('done')}>
          完成
        </button>
      ))
    }
  >
    Open
  </button>
);

/**
 * The type is taken from the third parameter of `showModalPush`, so these options follow its
 * signature.
 */
const pushed = (options: Parameters<typeof showModalPush>[2]) => () => (
  <button
    type="button"
    onClick={(event) =>
      showModalPush(
        event.currentTarget,
        (route) => (
          <div style={{ height: '100%', background: '#fff' }}>
            <button type="button" style={{ padding: 24 }} onClick={() => route.close()}>
              完成
            </button>
          </div>
        ),
        options,
      )
    }
  >
    Open
  </button>
);

export default {
  title: 'Panels',
  states: {
    'side panel, 0.6 of the screen': panel(0.6),
    'side panel, 0.3 of the screen': panel(0.3),
    'side panel, 0.85 of the screen': panel(0.85),
    'pushed to the right edge': pushed({ alignment: 'centerRight', size: { width: 440, height: '100%' } }),
    'pushed to the middle': pushed({ size: { width: 768, height: 560 } }),
    'closing the business day': () => (
      <button type="button" onClick={(event) => CupertinoDialog.show(event.currentTarget)}>
        Open
      </button>
    ),
  },
} satisfies GalleryEntry;
