import { execFileSync } from 'node:child_process';
import { existsSync, readdirSync, statSync } from 'node:fs';
import { findChromium } from './find_chromium.mjs';

const run = (command, args, env = {}) =>
  execFileSync(command, args, { stdio: 'inherit', env: { ...process.env, ...env } });

const changedAt = (path) => (existsSync(path) ? statSync(path).mtimeMs : 0);

/** Installs the packages of the lock file, unless the last install is newer than it. */
export function installPackages() {
  if (changedAt('node_modules/.package-lock.json') >= changedAt('package-lock.json')) return;
  console.log('Installing packages …');
  run('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error']);
}

const hasChineseFont = () =>
  ['/usr/share/fonts/truetype/wqy', '/usr/share/fonts/opentype/noto'].some(
    (folder) => existsSync(folder) && readdirSync(folder).length > 0,
  );

/** Installs Chromium and a Chinese font from Debian's packages, where they are missing. */
export function installBrowser() {
  const missing = [
    ...(findChromium() ? [] : ['chromium']),
    ...(hasChineseFont() ? [] : ['fonts-wqy-microhei']),
  ];
  if (missing.length === 0) return;
  const asRoot = process.getuid?.() === 0 ? [] : ['sudo'];
  console.log(`Installing ${missing.join(' and ')} …`);
  try {
    for (const args of [
      ['update', '-q'],
      ['install', '-y', '-q', '--no-install-recommends', ...missing],
    ]) {
      const [command, ...rest] = [...asRoot, 'apt-get', ...args];
      run(command, rest, { DEBIAN_FRONTEND: 'noninteractive' });
    }
  } catch {
    console.error(
      `Could not install ${missing.join(' and ')}, which the browser tests need. ` +
        'Install them by hand, or set CHROMIUM to the path of a Chromium browser.',
    );
    process.exit(1);
  }
}
