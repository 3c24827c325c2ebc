/*
 * Checks on real screen pixels that seeThrough opens a hole exactly over one element, and that the
 * function it returns closes it. The test stacks a green layer on a blue one, reads colours from a
 * screenshot at chosen points, and compares them with the hole open and closed.
 */
import { expect, it } from 'vitest';
import { page } from 'vitest/browser';
import { render } from '@/toolkit/render_for_test';
import '@/qelkitplugins_ui/common/base';
import { seeThrough } from './see_through';

/** The colours on the screen at some points. */
async function coloursAt(...points: [x: number, y: number][]) {
  const picture = new Image();
  picture.src = `data:image/png;base64,${await page.screenshot({ base64: true, save: false })}`;
  await picture.decode();
  const canvas = new OffscreenCanvas(picture.width, picture.height);
  const context = canvas.getContext('2d') as OffscreenCanvasRenderingContext2D;
  context.drawImage(picture, 0, 0);
  // A screenshot can have more pixels than the page has CSS pixels: at twice the width, x = 50 is
  // read at column 100.
  const scale = picture.width / innerWidth;
  return points.map(([x, y]) =>
    context
      .getImageData(x * scale, y * scale, 1, 1)
      .data.slice(0, 3)
      .join(),
  );
}

it('opens the page exactly at the element, through the page below it too, and closes it again', async () => {
  const fill = { position: 'absolute', top: 0, left: 0, width: 600, height: 400 } as const;
  render(
    <>
      <p style={{ ...fill, background: 'rgb(0, 0, 255)' }}>Below</p>
      <div style={{ ...fill, left: 100, background: 'rgb(0, 255, 0)' }}>
        <div id="hole" style={{ ...fill, left: 100, top: 100, width: 200, height: 100 }} />
      </div>
    </>,
  );
  const [white, green, blue] = ['255,255,255', '0,255,0', '0,0,255'];
  // The hole spans x 200 to 400 and y 100 to 200. The third and fourth points lie 10 pixels inside
  // its corners, the last three and the second 10 pixels outside its edges.
  const points: [number, number][] = [
    [50, 150],
    [190, 150],
    [210, 110],
    [390, 190],
    [410, 150],
    [300, 90],
    [300, 210],
  ];
  const close = seeThrough(document.querySelector('#hole') as Element);
  // White inside the hole needs both layers cut; with only the green one open, blue would show
  // there.
  expect(await coloursAt(...points)).toEqual([blue, green, white, white, green, green, green]);
  close();
  expect(await coloursAt(...points)).toEqual([blue, green, green, green, green, green, green]);
});
