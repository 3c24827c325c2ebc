import { fileURLToPath } from 'node:url';
import { defineConfig, type Plugin, type UserConfig } from 'vite';

const at = (path: string) => fileURLToPath(new URL(path, import.meta.url));

/** How every file of ours is read, also by the tests. */
export const reading = {
  resolve: { alias: { '@/counter': at('counter'), '@': at('src') } },
  oxc: { jsx: { runtime: 'automatic', importSource: 'preact/compat' } },
} satisfies UserConfig;

/** In development a mistake that a shipped view passes over, such as an object among its children, is an error. */
const explainMistakes: Plugin = {
  name: 'explain-mistakes',
  apply: 'serve',
  transformIndexHtml: () => [
    { tag: 'script', attrs: { type: 'module', src: '/@id/preact/debug' }, injectTo: 'head-prepend' },
  ],
};

/** Once a file has become a `.tsx`, those that import it would go on asking for its `.ts`. */
const forgetOldNames: Plugin = {
  name: 'forget-old-names',
  hotUpdate({ type }) {
    if (type === 'delete') this.environment.moduleGraph.invalidateAll();
  },
};

/** In the app that ships, agreements, help pages and pictures would never come from a made-up host. */
const nameMissingHosts: Plugin = {
  name: 'name-missing-hosts',
  apply: (_, { mode }) => mode === 'production',
  transform: {
    filter: { code: 'import.meta.env.VITE_' },
    handler(code) {
      const names = [...code.matchAll(/import\.meta\.env\.(VITE_\w+)/g)].map(([, name = '']) => name);
      const missing = names.filter((name) => !this.environment.config.env[name]);
      if (missing.length > 0) this.warn(`Set ${missing.join(', ')}: this build has made-up addresses`);
    },
  },
};

/** What a build of each mode is made of, and where it goes. */
const builds: Record<string, { outDir: string; pages: string[] }> = {
  counter: { outDir: 'dist-counter', pages: ['index', 'gallery/index'] },
  bench: { outDir: 'dist-bench', pages: ['bench/pages/ours', 'bench/pages/plain', 'bench/pages/app'] },
};

/**
 * `vite build` makes what the Android host ships: the app alone.
 * `vite build --mode counter` makes the counter and the gallery for the end-to-end tests.
 * `vite build --mode tablet` then makes the app that its tablet shows: the one that ships, and the sample pages.
 * `vite build --mode bench` makes the pages that the benchmark compares.
 * The development server offers all of them.
 */
export default defineConfig(({ command, mode }) => {
  const appAlone = command === 'build' && !builds[mode];
  const { outDir, pages } = builds[mode] ?? {
    outDir: mode === 'tablet' ? 'dist-counter/src/lumo_pad' : 'dist',
    pages: ['src/lumo_pad/index'],
  };
  return {
    ...reading,
    plugins: [explainMistakes, forgetOldNames, nameMissingHosts],
    optimizeDeps: { include: ['preact/compat', 'preact/debug'] },
    root: appAlone ? at('src/lumo_pad') : at('.'),
    envDir: at('.'),
    base: './',
    publicDir: mode === 'bench' || appAlone ? false : at('counter/public'),
    server: { port: Number(process.env.PORT ?? 5173), strictPort: true },
    build: {
      target: 'chrome87',
      outDir: at(outDir),
      emptyOutDir: true,
      // Android's build tools leave out folders that begin with a dot, such as the one where it stands by default.
      license: appAlone && { fileName: 'licenses.md' },
      rolldownOptions: {
        // Fields of classes are set, not defined: for our target a helper would define each, at many times the cost.
        transform: { assumptions: { setPublicClassFields: true } },
        output: {
          // The Android host hands out each file by itself, so a page must not need many.
          codeSplitting: !appAlone || {
            groups: [
              { name: 'start', tags: ['$initial'], priority: 1 },
              { name: 'kit', minShareCount: 6 },
            ],
          },
          // Crash reports tell classes and functions by their names.
          minify: process.env.READABLE ? false : { mangle: { keepNames: true } },
        },
        input: pages.map((page) => at(`${page}.html`)),
      },
    },
  };
});
