import { playwright } from '@vitest/browser-playwright';
import { defineConfig } from 'vitest/config';
import { findHeadless } from './scripts/find_chromium.mjs';
import { reading } from './vite.config.ts';

/** A busy machine is late now and then; a fault is there each time. */
const patience = { testTimeout: 30_000, expect: { poll: { timeout: 5000 } }, retry: 2 };

export default defineConfig({
  test: {
    // Most tests read most of the app: what hasn't changed is not translated again.
    experimental: { fsModuleCache: true },
    projects: [
      {
        ...reading,
        test: {
          name: 'unit',
          include: ['{src,counter,scripts}/**/*.test.ts'],
          // Ten times quicker, but the files share module state: a test puts back what it changes.
          isolate: false,
          ...patience,
        },
      },
      {
        ...reading,
        // Found only while the tests run, it makes them start again, and some then fail.
        optimizeDeps: { include: ['preact/compat', 'preact/compat/jsx-dev-runtime'] },
        test: {
          name: 'browser',
          include: ['{src,counter,gallery}/**/*.test.tsx'],
          setupFiles: ['src/qelkitplugins_ui/common/base.ts'],
          maxWorkers: 4,
          ...patience,
          sequence: { groupOrder: 1 },
          browser: {
            enabled: true,
            headless: true,
            screenshotFailures: false,
            viewport: { width: 1280, height: 800 },
            provider: playwright({ launchOptions: { executablePath: findHeadless() } }),
            instances: [{ browser: 'chromium' }],
          },
        },
      },
    ],
  },
});
