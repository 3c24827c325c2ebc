import { fileURLToPath } from 'node:url';
import react from '@vitejs/plugin-react';
import { playwright } from '@vitest/browser-playwright';
import { defineConfig } from 'vitest/config';
import { findChromium } from './scripts/find_chromium.mjs';

const resolve = { alias: { '@': fileURLToPath(new URL('src', import.meta.url)) } };

export default defineConfig({
  test: {
    projects: [
      {
        resolve,
        test: {
          name: 'unit',
          include: ['{src,counter,scripts}/**/*.test.ts'],
          // Ten times quicker, but the files share module state: a test puts back what it changes.
          isolate: false,
        },
      },
      {
        resolve,
        plugins: [react()],
        // Found only while the tests run, it makes them start again, and some then fail.
        optimizeDeps: { include: ['react-dom/client'] },
        test: {
          name: 'browser',
          include: ['{src,counter,gallery}/**/*.test.tsx'],
          setupFiles: ['src/qelkitplugins_ui/common/base.ts'],
          maxWorkers: 4,
          sequence: { groupOrder: 1 },
          browser: {
            enabled: true,
            headless: true,
            screenshotFailures: false,
            viewport: { width: 1280, height: 800 },
            provider: playwright({ launchOptions: { executablePath: findChromium() } }),
            instances: [{ browser: 'chromium' }],
          },
        },
      },
    ],
  },
});
