/**
 * Loads a page without the developer tools, and returns the time that it writes into its title. With them attached, the
 * first error object that a library makes has the browser read the whole library again: 20 ms that no tablet spends.
 */
export async function timeUnwatched(browser, url) {
  const session = await browser.newBrowserCDPSession();
  const { browserContextId } = await session.send('Target.createBrowserContext');
  const size = { width: 1280, height: 800 };
  const { targetId } = await session.send('Target.createTarget', {
    url: 'about:blank',
    browserContextId,
    ...size,
  });
  const { sessionId } = await session.send('Target.attachToTarget', { targetId, flatten: false });
  let lastId = 0;
  const send = (method, params) =>
    session.send('Target.sendMessageToTarget', {
      sessionId,
      message: JSON.stringify({ id: ++lastId, method, params }),
    });
  // A new window first draws its own frame, with more modules than any of our pages has.
  await new Promise((resolve) => setTimeout(resolve, 1000));
  await send('Emulation.setCPUThrottlingRate', { rate: 4 });
  await send('Page.navigate', { url });
  for (let tries = 0; tries < 100; tries++) {
    await new Promise((resolve) => setTimeout(resolve, 200));
    const { targetInfo } = await session.send('Target.getTargetInfo', { targetId });
    const time = Number(targetInfo.title);
    if (!time) continue;
    await session.send('Target.disposeBrowserContext', { browserContextId });
    await session.detach();
    return time;
  }
  throw new Error(`${url} did not start within 20 seconds.`);
}
