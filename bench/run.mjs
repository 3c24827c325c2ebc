import { startBrowser } from './browser.mjs';
import { startTablet } from './first_page.mjs';
import { fling } from './fling.mjs';
import { measures, withOrder } from './measures.mjs';

const ROUNDS = 11;
const FIRST_PAGE = 'first order page since the start, 5 ms a file';
const only = process.argv[2] ?? '';

const median = (values) => [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)];

/** Without a baseline: what counts is that no frame is blank. */
async function runFling(browser) {
  const page = await withOrder(2000)(browser, 'ours');
  const { frames, blank } = await fling(page);
  console.log(['fling through 2,000 lines, blank frames', blank, `of ${frames}`, '-'].join('\t'));
  await page.close();
}

/** Without a baseline, too: the plain page has no other to open. */
async function runFirstPage(browser) {
  const tablet = await startTablet();
  const opened = [];
  for (let round = 0; round < ROUNDS; round++) opened.push(await browser.openFirstPage(tablet.url));
  await tablet.close();
  const time = median(opened.map(({ time }) => time)).toFixed(1);
  console.log([FIRST_PAGE, time, `${opened[0].files} files`, '-'].join('\t'));
}

async function run(browser, { name, start, measure }) {
  const pages = { ours: await start(browser, 'ours'), plain: await start(browser, 'plain') };
  const times = { ours: [], plain: [] };
  for (let round = 0; round < ROUNDS; round++) {
    // In turns, so that a machine that slows down slows both.
    for (const which of round % 2 ? ['plain', 'ours'] : ['ours', 'plain']) {
      times[which].push(await measure(pages[which], browser, which, round));
    }
  }
  await Promise.all(Object.values(pages).map((page) => page?.close()));
  // What slows the machine for a while falls on both pages of a round.
  const ratio = median(times.ours.map((time, round) => time / times.plain[round]));
  console.log(
    [name, median(times.ours).toFixed(1), median(times.plain).toFixed(1), ratio.toFixed(2)].join('\t'),
  );
}

const browser = await startBrowser();
try {
  for (const measure of measures.filter(({ name }) => name.includes(only))) await run(browser, measure);
  if (FIRST_PAGE.includes(only)) await runFirstPage(browser);
  if ('fling'.includes(only)) await runFling(browser);
} finally {
  await browser.close();
}
