import { fileURLToPath } from 'node:url';
import react from '@vitejs/plugin-react';
import { defineConfig } from 'vite';

const at = (path: string) => fileURLToPath(new URL(path, import.meta.url));

/**
 * `vite build` makes what the Android host ships: the app alone.
 * `vite build --mode counter` makes the counter with the app in it, and the gallery, for the end-to-end tests.
 * The development server offers all of them.
 */
export default defineConfig(({ command, mode }) => {
  const appAlone = command === 'build' && mode !== 'counter';
  return {
    root: appAlone ? at('src/lumo_pad') : at('.'),
    base: './',
    publicDir: appAlone ? false : at('counter/public'),
    resolve: { alias: { '@': at('src') } },
    plugins: [react()],
    server: { port: Number(process.env.PORT ?? 5173), strictPort: true },
    build: {
      target: 'chrome87',
      outDir: appAlone ? at('dist') : at('dist-counter'),
      emptyOutDir: true,
      rolldownOptions: {
        // Crash reports tell classes and functions by their names.
        output: { minify: { mangle: { keepNames: true } } },
        input: appAlone
          ? at('src/lumo_pad/index.html')
          : [at('index.html'), at('src/lumo_pad/index.html'), at('gallery/index.html')],
      },
    },
  };
});
