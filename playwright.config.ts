/*
 * Sets up the browser tests against a preview server that takes a free port. Playwright stores the
 * `preview_port` found in its output as PREVIEW_PORT, from which `baseURL` is made; until then it
 * stays unset.
 */
import { defineConfig } from '@playwright/test';
import { findHeadless } from './scripts/find_chromium.mjs';

export default defineConfig({
  testDir: 'e2e',
  fullyParallel: true,
  workers: 4,
  reporter: [['list'], ['./scripts/second_tries.mjs']],
  // A busy machine draws late; a real fault still shows.
  timeout: 90_000,
  expect: { timeout: 20_000 },
  retries: 1,
  use: {
    baseURL: process.env.PREVIEW_PORT && `http://127.0.0.1:${process.env.PREVIEW_PORT}`,
    viewport: { width: 1720, height: 900 },
    hasTouch: true,
    launchOptions: { executablePath: findHeadless() },
  },
  webServer: {
    command: 'npx vite preview --mode counter --outDir dist-counter --host 127.0.0.1 --port 0 --bypass-lock',
    wait: { stdout: /127\.0\.0\.1:(?<preview_port>\d+)/ },
  },
});
