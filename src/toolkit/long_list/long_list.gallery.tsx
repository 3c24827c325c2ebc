/*
 * Draws the order page with 2,000 and with 10,000 lines, each in a box 600 pixels high; the count
 * reaches the page as its argument.
 */
import type { GalleryEntry } from '../../../gallery/gallery_entry';
import { OrderPage } from '../../../gallery/order/order_page';
import { PageView } from '../page_store';

const order = (count: number) => () => (
  <div style={{ height: 600 }}>
    <PageView page={OrderPage} args={{ count }} />
  </div>
);

export default {
  title: 'Long list',
  states: { 'an order of 2,000 lines': order(2000), 'an order of 10,000 lines': order(10_000) },
} satisfies GalleryEntry;
