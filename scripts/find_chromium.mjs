import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

const CHROMIUM = ['chromium', 'chromium-browser', 'google-chrome'];
/** Chromium without windows: tests take a third of the processor time in it. */
export const HEADLESS = 'chromium-headless-shell';

export const onPath = (names) =>
  (process.env.PATH ?? '')
    .split(delimiter)
    .flatMap((folder) => names.map((name) => join(folder, name)))
    .find(existsSync);

/** The browser for the benchmark: CHROMIUM, or the first one on PATH. */
export const findChromium = () => process.env.CHROMIUM || onPath(CHROMIUM);

/** The browser for the tests. */
export const findHeadless = () => process.env.CHROMIUM || onPath([HEADLESS]) || onPath(CHROMIUM);
