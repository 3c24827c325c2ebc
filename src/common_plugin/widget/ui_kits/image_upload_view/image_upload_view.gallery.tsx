/*
 * Shows the picture grid for the gallery when empty, partly filled, full, limited to one and with
 * a missing file. Those states run the whole view with its own list of addresses, so deleting and
 * sorting work. The uploading and failed states draw the add cell alone, with taps that do
 * nothing.
 */
import { useState } from 'preact/compat';
import type { GalleryEntry } from '../../../../../gallery/gallery_entry';
import { AddCell } from './add_cell';
import { ImageUploadView } from './image_upload_view';

const album = ['tea', 'invoice', 'carton', 'shelf', 'apple', 'member'];
const photo = (name: string) => `/storage/emulated/0/DCIM/Camera/${name}.svg`;
/**
 * The names repeat after six, so `photos(15)` holds the same address more than once: index 6 is
 * `tea` again, and index 14 is `carton`.
 */
const photos = (count: number) =>
  Array.from({ length: count }, (_, index) => photo(album[index % album.length] as string));

/**
 * Returns a component rather than an element, so the state below belongs to the gallery entry that
 * is drawn, and `first` only fills it at the start.
 */
const pictures =
  (first: string[], maxNum: number, tips = '') =>
  () => {
    const [urls, setUrls] = useState(first);
    return (
      <div style={{ background: '#fff' }}>
        <ImageUploadView urls={urls} onChanged={setUrls} maxNum={maxNum} tips={tips} />
      </div>
    );
  };

export default {
  title: 'Image upload',
  states: {
    'no picture yet': pictures([], 5, '支持 png、jpg、jpeg 文件，单个文件不可大于 10M'),
    'a few, with room for more': pictures(photos(4), 15, '长按可拖拽排序'),
    full: pictures(photos(15), 15, '长按可拖拽排序'),
    'one at most, as for an avatar': pictures([photo('member')], 1),
    'a picture that is gone': pictures([photo('gone'), photo('tea')], 5),
    'while pictures are uploaded': () => (
      <ul style={{ background: '#fff' }}>
        <AddCell state="uploading" onTap={() => {}} />
      </ul>
    ),
    'after a failed upload': () => (
      <ul style={{ background: '#fff' }}>
        <AddCell state="failed" onTap={() => {}} />
      </ul>
    ),
  },
} satisfies GalleryEntry;
