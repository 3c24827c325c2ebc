/*
 * Plays 400 random turns of clerks and managers on one demo shop and has the books check it after
 * each. A turn begins something new or takes a step of something in `begun`; what the step returns
 * goes back there to be continued. Refusals by the shop count as normal endings, while other
 * errors stop the test with the seed and the latest deeds.
 */
import { expect, it, onTestFinished } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { ServiceError } from '@/qel_net_plugin';
import { StockDataPermissionUtils } from '@/stock_common_plugin/common/utils/stock_data_permission_utils';
import { StockCheckShotCutEffect } from '@/stock_common_plugin/feature/stock_check/widget/shot_cut/stock_check_shot_cut_effect';
import { Books, HERE, type Open } from './books';
import { allInOutOrders } from './in_out_orders';
import { manufacture } from './manufacture';
import { customerReturns } from './returns';
import { between, inner, transfers } from './transfers';

/** Counts one goods. */
const count = (books: Books) => async () => {
  const { id: skuId, skuNo } = books.someGoods();
  const order = StockCheckShotCutEffect.newOrder();
  const line = await StockCheckShotCutEffect.queryProductDetail(skuNo);
  line.appCheckAmount = books.roll(60);
  order.stockCheckItems = [line];
  await StockCheckShotCutEffect.stockCheckBatchCommit(order);
  // The app counts whole units and the books thousandths, so a count of 7 is booked as 7000. This
  // is the new level, not a change to it.
  books.bookCount(HERE, { skuId, amount: line.appCheckAmount * 1000 });
  return undefined;
};

/** Clerks and managers who begin something at random, or go on with what was begun. */
function clerks(counter: ReturnType<typeof demoHost>, books: Books) {
  const { roll, pick } = books;
  const transfer = transfers(books);
  const beginnings: Open = {
    ...allInOutOrders(books),
    ...manufacture(books),
    count: count(books),
    'take back from a customer': customerReturns(books),
    transfer: transfer(between),
    'quick transfer': transfer(inner),
    'change who reviews': async () => void (await counter.set('transferReview', pick(['none', 'byStore']))),
  };
  const begun: Open[] = [];

  /** Does something, and says what, and how the app said it ended. */
  return async () => {
    // Often it is what was begun last.
    const place = pick([-1, begun.length - 1, roll(begun.length || 1)]);
    // Place -1 finds nothing in the array and so means a new beginning, as does 0 while nothing
    // has been begun.
    const steps = begun[place] ?? beginnings;
    const name = pick(Object.keys(steps));
    try {
      const next = await steps[name]?.();
      // Runs after the step has succeeded, so a refused one leaves its entry to be tried again. It
      // must also come before the push: with `begun` empty and place 0, a later splice would
      // remove the entry just added.
      if (place >= 0) begun.splice(place, 1);
      if (next) begun.push(next);
      return name;
    } catch (error) {
      // What the shop refuses, but for its own faults.
      if (!(error instanceof ServiceError) || error.message.startsWith('演示店铺出错')) throw error;
      return `${name} (${error.message})`;
    }
  };
}

it('nothing appears or vanishes, whatever clerks and managers do', { timeout: 60_000 }, async () => {
  const counter = demoHost();
  await counter.set('taskQuestions', 0);
  // Who may not see prices may not change all lines.
  StockDataPermissionUtils.hasPurchasePricePermission = true;
  // The permission is a static flag, so it is put back even when the test fails.
  onTestFinished(() => {
    StockDataPermissionUtils.hasPurchasePricePermission = false;
  });
  const { SEED: seed = String(Date.now()) } = process.env;
  const books = new Books(counter, seed);
  const doSomething = clerks(counter, books);
  const done: string[] = [];
  // Read at the time of the call: a deed that throws is not yet in `done`, so the text then names
  // those before it, while the check after a turn includes the latest.
  const told = () => `seed ${seed}, at last ${done.slice(-4).join(', ')}`;
  for (let turn = 0; turn < 400; turn++) {
    done.push(
      await doSomething().catch((error) => {
        throw new Error(`${told()}, then a fault`, { cause: error });
      }),
    );
    books.check(told());
  }
  // Refused deeds end in their message in brackets and are dropped here. Equal names from
  // different kinds of order count once, and 16 different ones are needed.
  const wentWell = new Set(done.filter((deed) => !deed.endsWith(')')));
  expect(wentWell.size, `seed ${seed}`).toBeGreaterThan(15);
});
