/*
 * Opens the photo popup in a page with real layout and compares rectangles: after each quarter
 * turn, and again when the photo comes back into view, it has to cover exactly the element around
 * it.
 */
import { expect, it, onTestFinished } from 'vitest';
import { appLayers, Layers } from '@/toolkit/page_container';
import { render } from '@/toolkit/render_for_test';
import { ImageDetailPage } from './image_detail_page';

it('shows a paper as it was photographed, so that it can be read by zooming in, and whole on its side', async () => {
  const view = render(<Layers stack={appLayers}>{null}</Layers>);
  const papers = ['note.jpg', 'bill.jpg'].map((name) => `https://image.korvex.example/${name}`);
  void ImageDetailPage.showModalPopup(null, papers);
  onTestFinished(() => appLayers.closeAll());
  const photo = () => document.querySelector('img');
  await expect.poll(() => photo()?.src).toBe('https://image-mirror.korvex.example/note.jpg');

  // Plain objects, because a DOMRect keeps its values in getters on the prototype, which toEqual
  // would not compare.
  const placeOf = (element: Element | null | undefined) => element?.getBoundingClientRect().toJSON();
  for (const degrees of [90, 180, 270]) {
    await view.getByRole('button', { name: '旋转' }).click();
    await expect.poll(() => photo()?.style.transform).toBe(`rotate(${degrees}deg)`);
    expect(placeOf(photo())).toEqual(placeOf(photo()?.parentElement));
  }

  // Swiped away, and halfway back.
  const pages = view.getByRole('tabpanel').element().parentElement as HTMLElement;
  // Snapping would pull the pages to a whole one, and the halfway position below could not be
  // held.
  pages.style.scrollSnapType = 'none';
  pages.scrollLeft = pages.clientWidth;
  await expect.element(view.getByText('图片（2/2）')).toBeVisible();
  await expect.poll(() => document.querySelectorAll('img').length).toBe(1);
  pages.scrollLeft *= 0.7;
  await expect.poll(() => document.querySelectorAll('img').length).toBe(2);
  // The first photo was taken out and made anew, still turned by 270 degrees, so its frame had to
  // be measured again.
  expect(placeOf(photo())).toEqual(placeOf(photo()?.parentElement));
});
