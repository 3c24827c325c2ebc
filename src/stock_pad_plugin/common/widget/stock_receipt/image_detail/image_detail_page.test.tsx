import { expect, it } from 'vitest';
import { appLayers, Layers } from '@/toolkit/page_container';
import { render } from '@/toolkit/render_for_test';
import { ImageDetailPage } from './image_detail_page';

it('shows a paper as it was photographed, so that it can be read by zooming in', async () => {
  render(<Layers stack={appLayers}>{null}</Layers>);
  void ImageDetailPage.showModalPopup(null, ['https://image.korvex.example/note.jpg']);
  await expect
    .poll(() => document.querySelector('img')?.src)
    .toBe('https://image-mirror.korvex.example/note.jpg');
});
