/*
 * Tries out both loading views: the box that blocks the page, with no text, a short one or a long
 * one, and the view that fills a page's body. The box has no task here, so a timer has to remove
 * it.
 */
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { KQLoading } from './kq_loading';
import { KQPageLoading } from './kq_page_loading';

const showFor3Seconds = (anchor: Element, message?: string) => {
  KQLoading.show(anchor, message);
  // `dismiss` can be passed bare, as it doesn't use `this`. It removes whichever box is shown when
  // the timer fires.
  setTimeout(KQLoading.dismiss, 3000);
};

export default {
  title: 'Loading',
  states: {
    'over the page': () => (
      <>
        <button type="button" onClick={(event) => showFor3Seconds(event.currentTarget)}>
          Without a text
        </button>{' '}
        <button type="button" onClick={(event) => showFor3Seconds(event.currentTarget, '保存中')}>
          With a text
        </button>{' '}
        <button type="button" onClick={(event) => showFor3Seconds(event.currentTarget, '商品分组加载中...')}>
          With a long text
        </button>
      </>
    ),
    'in place of a page': () => (
      <div style={{ width: 400, height: 200 }}>
        <KQPageLoading />
      </div>
    ),
  },
} satisfies GalleryEntry;
