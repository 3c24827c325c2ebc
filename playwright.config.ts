import { defineConfig } from '@playwright/test';
import { findChromium } from './scripts/find_chromium.mjs';

export default defineConfig({
  testDir: 'e2e',
  fullyParallel: true,
  workers: 4,
  reporter: 'list',
  use: {
    baseURL: process.env.PREVIEW_PORT && `http://127.0.0.1:${process.env.PREVIEW_PORT}`,
    viewport: { width: 1720, height: 900 },
    launchOptions: { executablePath: findChromium() },
  },
  webServer: {
    command: 'npx vite preview --mode counter --outDir dist-counter --host 127.0.0.1 --port 0',
    wait: { stdout: /127\.0\.0\.1:(?<preview_port>\d+)/ },
  },
});
