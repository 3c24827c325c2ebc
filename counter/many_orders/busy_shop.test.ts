/*
 * Lets three clerks, each with a tablet, make orders in one shop at the same time on a fake clock,
 * then checks that no line number occurs twice in a list. The first two share a warehouse and so
 * take goods of different parity; the third works in another. A failure is thrown again with the
 * shop's story as its message.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import { HERE, THERE } from './books';
import { openShop } from './busy_shop';
import { Clerk, numbersIn } from './clerk';
import { lists } from './lists';
import { newTablet } from './tablet';

const { SEED = Date.now(), DAYS = 8 } = process.env;
const seeds = Array.from({ length: Number(DAYS) }, (_, day) => Number(SEED) + day);

it.each(seeds)('three tablets book each order once, whatever their requests meet (SEED=%i)', async (seed) => {
  const shop = await openShop(String(seed));
  const clerks = [
    new Clerk(shop, await newTablet(shop, 'Ann', HERE), 0),
    new Clerk(shop, await newTablet(shop, 'Ben', HERE), 1),
    new Clerk(shop, await newTablet(shop, 'Cem', THERE), 0),
  ];
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  try {
    let atWork = clerks.length;
    const day = Promise.all(clerks.map((one) => one.work().finally(() => atWork--)));
    // A clerk still waiting after twelve turns of an hour fails the test instead of hanging it.
    for (let hours = 0; atWork > 0; hours++) {
      expect(hours, 'a page that waits for ever').toBeLessThan(12);
      await vi.advanceTimersByTimeAsync(3_600_000);
    }
    await day;
    for (const [kind, list] of Object.entries(lists)) {
      const numbers = numbersIn(list);
      expect(numbers, kind).toEqual([...new Set(numbers)]);
    }
    shop.books.checkLedger('');
    expect(shop.story.join()).not.toMatch(/数据有误|演示店铺出错/);
  } catch (cause) {
    throw new Error(shop.story.join('\n'), { cause });
  }
});
