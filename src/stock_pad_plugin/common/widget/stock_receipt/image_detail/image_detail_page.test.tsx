import { expect, it } from 'vitest';
import { appLayers, Layers } from '@/toolkit/page_container';
import { render } from '@/toolkit/render_for_test';
import { ImageDetailPage } from './image_detail_page';

it('shows a paper as it was photographed, so that it can be read by zooming in, and whole on its side', async () => {
  const view = render(<Layers stack={appLayers}>{null}</Layers>);
  void ImageDetailPage.showModalPopup(null, ['https://image.korvex.example/note.jpg']);
  const photo = () => document.querySelector('img');
  await expect.poll(() => photo()?.src).toBe('https://image-mirror.korvex.example/note.jpg');

  const placeOf = (element: Element | null | undefined) => element?.getBoundingClientRect().toJSON();
  for (const degrees of [90, 180, 270]) {
    await view.getByRole('button', { name: '旋转' }).click();
    await expect.poll(() => photo()?.style.transform).toBe(`rotate(${degrees}deg)`);
    expect(placeOf(photo())).toEqual(placeOf(photo()?.parentElement));
  }
});
