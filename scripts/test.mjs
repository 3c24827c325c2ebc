/*
 * Runs the npm steps as child processes from the project root and exits with 1 if any of them
 * fails. One or two runners take steps from a shared queue, and the summary waits until the queue
 * is empty and the last step has ended.
 */
import { spawn } from 'node:child_process';
import { availableParallelism } from 'node:os';
import { SECOND_TRY } from './second_tries.mjs';
import { installBrowser, installPackages } from './setup.mjs';

process.chdir(new URL('..', import.meta.url).pathname);
installPackages();
installBrowser();

const lateSuccesses = [];

/** Runs a step and, once it has ended, shows what it said: others run beside it. */
const run = (step) =>
  new Promise((resolve) => {
    console.log(`"npm run ${step}" …`);
    const began = Date.now();
    // The child writes to a pipe, where tools commonly drop their colours, so they are forced if
    // this terminal shows them.
    const env = { ...process.env, ...(process.stdout.isTTY && { FORCE_COLOR: '1' }) };
    const child = spawn('npm', ['run', '--silent', step], { stdio: ['ignore', 'pipe', 'pipe'], env });
    const said = [];
    for (const stream of [child.stdout, child.stderr]) stream.on('data', (text) => said.push(text));
    child.on('close', (status) => {
      // Joined as bytes first, so that a character split between two chunks is decoded whole.
      const output = Buffer.concat(said);
      process.stdout.write(output);
      lateSuccesses.push(...`${output}`.split('\n').filter((line) => line.startsWith(SECOND_TRY)));
      const seconds = Math.round((Date.now() - began) / 1000);
      console.log(`\n"npm run ${step}" ${status === 0 ? 'passed' : 'FAILED'} after ${seconds} s.`);
      resolve(status === 0);
    });
  });

/** The longest first. The browsers of one step keep some four processors busy. */
const steps = ['test:e2e', 'test:browser', 'check', 'test:unit', 'build'];
const failed = [];
async function takeSteps() {
  // shift() takes a step before anything is awaited, so two runners never get the same one.
  for (let step = steps.shift(); step; step = steps.shift()) if (!(await run(step))) failed.push(step);
}
await Promise.all([takeSteps(), ...(availableParallelism() >= 8 ? [takeSteps()] : [])]);

if (lateSuccesses.length > 0) console.log(`\n${lateSuccesses.join('\n')}`);
if (failed.length > 0) {
  console.error(`\nFailed: ${failed.join(', ')}.`);
  process.exit(1);
}
