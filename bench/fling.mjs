/**
 * Flings through the order and looks at what the browser really showed: the frames of its own recording, not what the
 * page believes. A frame is blank when the middle of the list has neither text nor lines.
 */
export async function fling(page) {
  const session = await page.context().newCDPSession(page);
  const frames = [];
  session.on('Page.screencastFrame', ({ data, sessionId }) => {
    frames.push(data);
    session.send('Page.screencastFrameAck', { sessionId });
  });
  await session.send('Page.startScreencast', { format: 'jpeg', quality: 60, everyNthFrame: 1 });
  for (const yDistance of [-25_000, 10_000, -25_000]) {
    await session.send('Input.synthesizeScrollGesture', {
      x: 500,
      y: 500,
      yDistance,
      speed: 8000,
      gestureSourceType: 'mouse',
    });
  }
  await session.send('Page.stopScreencast');
  const offset = await page.evaluate(() =>
    Math.max(...[...document.querySelectorAll('*')].map((e) => e.scrollTop)),
  );
  if (offset === 0) throw new Error('The list did not scroll: nothing was measured.');
  return { frames: frames.length, blank: await countBlank(page, frames) };
}

const countBlank = (page, frames) =>
  page.evaluate(async (images) => {
    const canvas = new OffscreenCanvas(300, 200);
    const context = canvas.getContext('2d', { willReadFrequently: true });
    let blank = 0;
    for (const image of images) {
      const bytes = Uint8Array.from(atob(image), (char) => char.charCodeAt(0));
      const bitmap = await createImageBitmap(new Blob([bytes], { type: 'image/jpeg' }));
      context.drawImage(bitmap, 0, 300, 300, 200, 0, 0, 300, 200);
      const { data } = context.getImageData(0, 0, 300, 200);
      let dark = 0;
      for (let at = 0; at < data.length; at += 4) if (data[at] < 200) dark++;
      if (dark < 50) blank++;
    }
    return blank;
  }, frames);
