import { execFileSync } from 'node:child_process';
import { existsSync, readdirSync, statSync } from 'node:fs';
import { findHeadless, HEADLESS, onPath } from './find_chromium.mjs';

const changedAt = (path) => (existsSync(path) ? statSync(path).mtimeMs : 0);

/** Installs the packages of the lock file, unless the last install is newer than it. */
export function installPackages() {
  if (changedAt('node_modules/.package-lock.json') >= changedAt('package-lock.json')) return;
  console.log('Installing packages …');
  execFileSync('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error'], { stdio: 'inherit' });
}

const hasChineseFont = () =>
  ['/usr/share/fonts/truetype/wqy', '/usr/share/fonts/opentype/noto'].some(
    (folder) => existsSync(folder) && readdirSync(folder).length > 0,
  );

/** Only its errors are shown: it has a thousand lines to say about its success. */
function runAptGet(...args) {
  const asRoot = process.getuid?.() === 0 ? [] : ['sudo'];
  const [command, ...rest] = [...asRoot, 'env', 'DEBIAN_FRONTEND=noninteractive', 'apt-get', '-q', ...args];
  execFileSync(command, rest, { stdio: ['inherit', 'ignore', 'inherit'] });
}

/** Installs what the browser tests need from Debian's packages, where it is missing. */
export function installBrowser() {
  const hasBrowser = process.env.CHROMIUM || onPath([HEADLESS]);
  const missing = [...(hasBrowser ? [] : [HEADLESS]), ...(hasChineseFont() ? [] : ['fonts-wqy-microhei'])];
  if (missing.length === 0) return;
  console.log(`Installing ${missing.join(' and ')} with apt-get, which takes a minute or two …`);
  try {
    runAptGet('update');
    runAptGet('install', '-y', '--no-install-recommends', ...missing);
  } catch {
    // Any other Chromium does, more slowly.
    if (findHeadless() && hasChineseFont()) return;
    console.error(
      `Could not install ${missing.join(' and ')}, which the browser tests need. ` +
        'Install them by hand, or set CHROMIUM to the path of a Chromium browser.',
    );
    process.exit(1);
  }
}
