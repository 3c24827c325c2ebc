import { spawnSync } from 'node:child_process';
import { installBrowser, installPackages } from './setup.mjs';

process.chdir(new URL('..', import.meta.url).pathname);
installPackages();
installBrowser();

for (const step of ['check', 'test:unit', 'test:browser', 'test:e2e', 'build']) {
  const { status } = spawnSync('npm', ['run', '--silent', step], { stdio: 'inherit' });
  if (status !== 0) {
    console.error(`\n"npm run ${step}" failed.`);
    process.exit(status ?? 1);
  }
}
