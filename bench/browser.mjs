import { fileURLToPath } from 'node:url';
import { chromium } from '@playwright/test';
import { build, preview } from 'vite';
import { findChromium } from '../scripts/find_chromium.mjs';
import { openFirstPage } from './first_page.mjs';
import { timeUnwatched } from './time_unwatched.mjs';

const at = (path) => fileURLToPath(new URL(path, import.meta.url));

/** Builds the pages as they would ship, serves them, and opens them in a browser with a slow processor. */
export async function startBrowser() {
  const executablePath = findChromium();
  if (!executablePath) {
    console.error('The benchmark needs Chromium: "apt-get install chromium", or set CHROMIUM to its path.');
    process.exit(1);
  }
  const config = { configFile: at('../vite.config.ts'), mode: 'bench', logLevel: 'warn' };
  await build(config);
  const server = await preview({ ...config, preview: { port: 0, host: '127.0.0.1' } });
  const { port } = server.httpServer.address();
  // Without a fixed frame rate the figures are what the work takes, not the wait for the next frame.
  const browser = await chromium.launch({
    executablePath,
    args: ['--disable-frame-rate-limit', '--disable-gpu-vsync'],
  });

  return {
    async open(name) {
      const page = await browser.newPage({ viewport: { width: 1280, height: 800 }, hasTouch: true });
      page.on('pageerror', (error) => console.error(`${name}: ${error.stack}`));
      // A new window first draws its own frame, with more modules than any of our pages has.
      await page.waitForTimeout(1000);
      const session = await page.context().newCDPSession(page);
      await session.send('Emulation.setCPUThrottlingRate', { rate: 4 });
      await page.goto(`http://127.0.0.1:${port}/bench/pages/${name.replace(/\?|$/, '.html$&')}`);
      // Looking into the page takes its time: only once it is at rest.
      await page.waitForTimeout(2000);
      await page.waitForFunction('window.bench');
      return page;
    },
    /** Opens a page and waits for its own title, which says how long it took. */
    timeStart: (name) => timeUnwatched(browser, `http://127.0.0.1:${port}/bench/pages/${name}`),
    openFirstPage: (url) => openFirstPage(browser, url),
    async close() {
      await browser.close();
      await new Promise((resolve) => server.httpServer.close(resolve));
    },
  };
}
