import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

/** The browser for the tests: CHROMIUM, or the first one on PATH. */
export function findChromium() {
  const names = ['chromium', 'chromium-browser', 'google-chrome'];
  const folders = (process.env.PATH ?? '').split(delimiter);
  return (
    process.env.CHROMIUM ||
    folders.flatMap((folder) => names.map((name) => join(folder, name))).find(existsSync)
  );
}
