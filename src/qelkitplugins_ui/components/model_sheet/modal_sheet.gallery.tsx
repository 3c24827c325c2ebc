/*
 * Opens the sheet with a short list and with a long one, to show how it sizes itself to its
 * content and what it does when that exceeds the screen.
 */
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { ModalSheet } from './modal_sheet';

/**
 * Tapping a row closes the sheet with that row's name, which the returned promise gives. The row
 * number keeps the names distinct, so they can serve as keys.
 */
const open = (anchor: Element, rows: number) =>
  ModalSheet.show(anchor, '请选择核销服务', (sheet) =>
    Array.from({ length: rows }, (_, row) => `洗剪吹套餐 ${row + 1}`).map((name) => (
      <button
        key={name}
        type="button"
        style={{ display: 'block', padding: 14 }}
        onClick={() => sheet.close(name)}
      >
        {name}
      </button>
    )),
  );

export default {
  title: 'Modal sheet',
  states: {
    'as high as its content': () => (
      <button type="button" onClick={(event) => open(event.currentTarget, 4)}>
        Open
      </button>
    ),
    'longer than the screen': () => (
      <button type="button" onClick={(event) => open(event.currentTarget, 40)}>
        Open
      </button>
    ),
  },
} satisfies GalleryEntry;
