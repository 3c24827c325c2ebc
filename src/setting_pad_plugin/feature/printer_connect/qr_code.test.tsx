/*
 * Draws the QR code of a printer's video as a real picture and decodes it again, so that the test
 * covers the SVG path and not just the encoder.
 */
import decodeQR from 'qr/decode.js';
import { expect, it } from 'vitest';
import { render } from '@/toolkit/render_for_test';
import { coursesOf } from './printer_courses';
import { QrCode } from './qr_code';

it('a phone reads the address of the printer’s video', async () => {
  const { video } = coursesOf('映美云 58mm');
  const { container } = render(<QrCode text={video} size={200} label="视频教程二维码" />);
  const drawing = new XMLSerializer().serializeToString(container.querySelector('svg') as SVGElement);
  const picture = new Image();
  picture.src = `data:image/svg+xml,${encodeURIComponent(drawing)}`;
  await picture.decode();
  const canvas = new OffscreenCanvas(240, 240).getContext('2d') as OffscreenCanvasRenderingContext2D;
  canvas.fillStyle = '#fff';
  // The SVG paints dark modules only, so the ground must be white first; 20 pixels stay free on
  // each side of the 200 pixel picture.
  canvas.fillRect(0, 0, 240, 240);
  canvas.drawImage(picture, 20, 20, 200, 200);
  expect(decodeQR(canvas.getImageData(0, 0, 240, 240))).toBe(video);
});
