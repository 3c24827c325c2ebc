/*
 * Opens both kinds of popup, with the pressed button as the anchor. The content closes its own
 * layer through the handle that its view receives; without a value, the popup's promise gives
 * null.
 */
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { showGeneralDialog, showModalPopup } from './modal_popup';

/**
 * The dialog's content brings its own white ground, as `showGeneralDialog` passes no box style,
 * while `showModalPopup` supplies a white box.
 */
export default {
  title: 'Modal popup',
  states: {
    'a white box that rises': () => (
      <button
        type="button"
        onClick={(event) =>
          showModalPopup(event.currentTarget, (popup) => (
            <div style={{ padding: 24 }}>
              <input placeholder="备注" />
              <button type="button" onClick={() => popup.close()}>
                完成
              </button>
            </div>
          ))
        }
      >
        Open
      </button>
    ),
    'a dialog that grows': () => (
      <button
        type="button"
        onClick={(event) =>
          showGeneralDialog(event.currentTarget, (dialog) => (
            <div style={{ padding: 24, background: '#fff' }}>
              <button type="button" onClick={() => dialog.close()}>
                完成
              </button>
            </div>
          ))
        }
      >
        Open
      </button>
    ),
  },
} satisfies GalleryEntry;
