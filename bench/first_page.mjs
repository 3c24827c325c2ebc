import { fileURLToPath } from 'node:url';
import { build, preview } from 'vite';

const at = (path) => fileURLToPath(new URL(path, import.meta.url));

/** The Android host hands out each file by itself, and takes a while for it. */
const slowFiles = {
  name: 'slow-files',
  configurePreviewServer({ middlewares }) {
    middlewares.use((_, __, next) => setTimeout(next, 5));
  },
};

/** Serves the app as it ships, in the counter's tablet, from slow files. */
export async function startTablet() {
  const configFile = at('../vite.config.ts');
  for (const mode of ['counter', 'tablet']) await build({ configFile, mode, logLevel: 'warn' });
  const server = await preview({
    configFile,
    mode: 'counter',
    build: { outDir: at('../dist-counter') },
    preview: { port: 0, host: '127.0.0.1' },
    plugins: [slowFiles],
  });
  return {
    url: `http://127.0.0.1:${server.httpServer.address().port}/`,
    close: () => new Promise((resolve) => server.httpServer.close(resolve)),
  };
}

/** From the host's call to the frame that shows the new order's page, the first since the start, and the files it took. */
export async function openFirstPage(browser, url) {
  const page = await browser.newPage({ viewport: { width: 1720, height: 900 } });
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  await page.goto(url);
  // What the app fetches while it is idle is there by then.
  await page.waitForTimeout(4000);
  const shown = await page.frame({ name: 'app' }).evaluate(async () => {
    const files = () =>
      performance.getEntriesByType('resource').filter(({ name }) => /\.(js|css)$/.test(name));
    const before = files().length;
    const start = performance.now();
    const isShown = () => {
      const [, opened] = document.querySelectorAll('[data-layer=page]');
      return opened?.textContent && !opened.textContent.includes('正在打开页面');
    };
    void parent.counter.open('//stock/other_in_order_edit', {});
    while (!isShown()) {
      await new Promise((resolve) => requestAnimationFrame(resolve));
      if (performance.now() - start > 20_000) throw new Error('The page did not open within 20 seconds.');
    }
    await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
    return { time: performance.now() - start, files: files().length - before };
  });
  await page.close();
  return shown;
}
