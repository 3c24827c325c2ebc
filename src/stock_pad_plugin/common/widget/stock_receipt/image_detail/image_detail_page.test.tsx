import { expect, it } from 'vitest';
import { render } from 'vitest-browser-preact';
import { appLayers, Layers } from '@/toolkit/page_container';
import { ImageDetailPage } from './image_detail_page';

it('shows a paper as it was photographed, so that it can be read by zooming in', async () => {
  await render(<Layers stack={appLayers}>{null}</Layers>);
  void ImageDetailPage.showModalPopup(null, ['https://image.korvex.example/note.jpg']);
  await expect
    .poll(() => document.querySelector('img')?.src)
    .toBe('https://image-mirror.korvex.example/note.jpg');
});
