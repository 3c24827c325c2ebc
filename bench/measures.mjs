/** The server's reply for an order, as text. */
const reply = (count, first = 0) =>
  JSON.stringify({
    lines: Array.from({ length: count }, (_, at) => at + first).map((id) => ({
      uniqueId: id,
      code: `69${String(id).padStart(11, '0')}`,
      name: ['纯棉短袖T恤', '高腰直筒牛仔裤', '有机全脂牛奶 250ml×12 家庭装', '保温杯'][id % 4],
      details: ['规格：标准', `商品编码：SP${id}`, '库存单位：件'].slice(0, 1 + (id % 3)),
      unit: '件',
      stock: (id * 37) % 500,
      count: 1 + (id % 9),
    })),
  });

const percentile = (values, share) => [...values].sort((a, b) => a - b)[Math.ceil(values.length * share) - 1];

/** A page with an order on it, open for all rounds of a measure. */
export const withOrder = (count) => async (browser, which) => {
  const page = await browser.open(which);
  await page.evaluate((text) => window.bench.open(text), reply(count));
  await page.waitForTimeout(500);
  return page;
};

/** A window that has just come to the front has work of its own. */
async function show(page) {
  await page.bringToFront();
  await page.waitForTimeout(500);
}

const afresh = async () => null;

/** One order after another, as through a day. The first pays for the change of windows, and isn't counted. */
async function open(page, _, __, round) {
  await show(page);
  const times = [];
  for (let at = 1; at <= 6; at++) {
    const text = reply(2000, 10_000 * (6 * round + at));
    times.push(await page.evaluate((text) => window.bench.open(text), text));
    await page.waitForTimeout(350);
  }
  return percentile(times.slice(1), 0.5);
}

/** After a short order: the fonts are loaded, but little of the code has run often. */
async function openFirst(_, browser, which) {
  const page = await withOrder(20)(browser, which);
  const time = await page.evaluate((text) => window.bench.open(text), reply(2000, 10_000));
  await page.close();
  return time;
}

async function change(page) {
  await show(page);
  await page.getByLabel('数量').nth(3).focus();
  await page.evaluate(() => {
    window.keys = [];
  });
  for (let key = 0; key < 12; key++) {
    await page.keyboard.press(key % 2 ? 'Backspace' : '7');
    await page.waitForTimeout(40);
  }
  return percentile((await page.evaluate(() => window.keys)).slice(2), 0.5);
}

/** Half of them are on the order already, some twice; the others are new. */
const codes = (round) =>
  Array.from({ length: 100 }, (_, at) => {
    const id = at % 2 ? at % 14 : 50_000 + 100 * round + at;
    return `69${String(id).padStart(11, '0')}`;
  });

const scan = (gap) => async (page, _, which, round) => {
  await show(page);
  const expected = await page.evaluate(() => window.bench.counts());
  const scanned = codes(round);
  const times = await page.evaluate(
    async ([codes, gap]) => {
      const shown = [];
      for (const code of codes) {
        shown.push(window.bench.scan(code));
        if (gap) await new Promise((resolve) => setTimeout(resolve, gap));
      }
      return Promise.all(shown);
    },
    [scanned, gap],
  );
  const counts = await page.evaluate(() => window.bench.counts());
  for (const code of scanned) expected[code] = (expected[code] ?? 0) + 1;
  for (const code of Object.keys({ ...expected, ...counts })) {
    if (counts[code] === expected[code]) continue;
    throw new Error(
      `A scan was lost or doubled (${which}): ${code} counts ${counts[code]}, not ${expected[code]}.`,
    );
  }
  return percentile(times, 0.95);
};

const start = (_, browser, which) => browser.timeStart(which === 'ours' ? 'app.html' : 'plain.html?start');

/** 5 MB as the server sends them: records of some 500 characters, with three ids beyond the browser's own numbers. */
function bigReply() {
  const record = (at) => {
    const id = 9007199254740993123n + BigInt(at);
    return `{"id":${id},"item_id":${id + 7n},"sku_id":${id + 9n},"sku_no":"SP${at}","name":"有机全脂牛奶 250ml×12 家庭装",
      "specifications":[{"name":"规格","value":"标准"},{"name":"颜色","value":"白色"}],"unit":"件","bar_codes":["69000${at}"],
      "picture":"images/goods/2024/05/17/${id}.jpg","price":1250,"cost":980,"stock":37,"occupied":3,"status":1,
      "created_at":1715911200000,"updated_at":1715914800000,"remark":null,"supplier":"默认供应商","category":"乳品"}`;
  };
  return `{"code":200,"message":null,"result":[${Array.from({ length: 9500 }, (_, at) => record(at))}]}`;
}

async function withBigReply(browser, which) {
  const page = await browser.open(which);
  await page.evaluate((text) => {
    window.reply = text;
  }, bigReply());
  return page;
}

/** Whether the browser still holds the last reply's memory differs by luck: it gives it back first. */
async function read(page) {
  await page.bringToFront();
  const devTools = await page.context().newCDPSession(page);
  await devTools.send('HeapProfiler.collectGarbage');
  await devTools.detach();
  return page.evaluate(() => window.bench.read(window.reply));
}

export const measures = [
  { name: 'start of the app to its first row', start: afresh, measure: start },
  { name: 'open an order of 2,000 lines', start: withOrder(2000), measure: open },
  { name: 'open the first order of 2,000 lines since the start', start: afresh, measure: openFirst },
  { name: 'change a quantity, 2,000 lines', start: withOrder(2000), measure: change },
  { name: 'change a quantity, 10,000 lines', start: withOrder(10_000), measure: change },
  { name: '100 scans, 50 ms apart, 95th percentile', start: withOrder(2000), measure: scan(50) },
  { name: '100 scans in one burst, 95th percentile', start: withOrder(2000), measure: scan(0) },
  {
    name: 'a reply of 5 MB through the host link',
    start: withBigReply,
    measure: read,
  },
];
