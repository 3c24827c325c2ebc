import { readdirSync } from 'node:fs';
import { playwright } from '@vitest/browser-playwright';
import type { Plugin } from 'vite';
import { defineConfig } from 'vitest/config';
import { findHeadless } from './scripts/find_chromium.mjs';
import { reading } from './vite.config.ts';

/** A busy machine is late now and then. */
const patience = { testTimeout: 30_000, expect: { poll: { timeout: 5000 } } };

const fileNames = ['src', 'counter', 'gallery'].flatMap((folder) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' }).map((name) => `${folder}/${name}`),
);

const twin = fileNames.find((name) => name.endsWith('.tsx') && fileNames.includes(name.slice(0, -1)));
if (twin) throw new Error(`Rename ${twin}: beside a .ts of the same name it is never type-checked.`);

/** An import doesn't tell whether it leads to a `.ts`, a `.tsx` or a folder, but what is cached of it does. */
const cacheByFileNames: Plugin = {
  name: 'cache-by-file-names',
  configureVitest({ experimental_defineCacheKeyGenerator: define }) {
    const key = fileNames.filter((name) => !name.endsWith('.ts')).join();
    define(() => key);
  },
};

export default defineConfig({
  test: {
    // Most tests read most of the app: what hasn't changed is not translated again.
    experimental: { fsModuleCache: true },
    reporters: ['default', './scripts/second_tries.mjs'],
    // What a test leaves behind shows only in some orders. Where one fails, its seed brings it back.
    sequence: { shuffle: { files: true } },
    projects: [
      {
        ...reading,
        plugins: [cacheByFileNames],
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
        optimizeDeps: { include: ['preact/compat', 'preact/compat/jsx-dev-runtime', 'preact/test-utils'] },
        test: {
          name: 'browser',
          include: ['{src,counter,gallery}/**/*.test.tsx'],
          setupFiles: ['src/qelkitplugins_ui/common/base.ts'],
          maxWorkers: 4,
          ...patience,
          // The browser is late, too; a fault is there each time.
          retry: 2,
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
