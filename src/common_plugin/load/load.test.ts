/*
 * Checks the loaders of a page's state on a page that runs in the page store, with a server that
 * the tests answer by hand. An action makes a loader ask, the request waits in a queue, and the
 * test takes it out, answers or refuses it, and then looks at the state. As requests can be held
 * back, late, overtaken and failed answers are played through in a fixed order. The open functions
 * set up a page for one kind of loader: a single value, a list with a row opened beside it, or a
 * list with a search.
 */
import { expect, it } from 'vitest';
import { ServiceError } from '@/qel_net_plugin';
import {
  type Action,
  copyWith,
  type EffectContext,
  page,
  reducerTable,
  startPage,
} from '@/toolkit/page_store';
import { TextEditingController } from '@/toolkit/text';
import { loads, loadsPages, opensRow } from './index';

interface Request<Answer> {
  asked: string;
  /**
   * Resolves once the page has had time to take the answer, so a test may look at the state right
   * after awaiting it.
   */
  answer(answer: Answer): Promise<void>;
  refuse(): Promise<void>;
}

/** A server that the test answers for, request by request. */
function server<Answer>() {
  const requests: Request<Answer>[] = [];
  // A timer runs after the promise callbacks that are already queued and those they queue in turn,
  // so the loader's own awaits are through by then.
  const isTaken = () => new Promise<void>((resolve) => setTimeout(resolve));
  const ask = (asked: string) =>
    new Promise<Answer>((resolve, reject) => {
      const answer = (of: Answer) => {
        resolve(of);
        return isTaken();
      };
      const refuse = () => {
        reject(new ServiceError({ message: '断网了' }));
        return isTaken();
      };
      requests.push({ asked, answer, refuse });
    });
  return {
    ask,
    // Lists the requests that next() has not taken out yet. An empty list therefore proves that
    // the loader has asked for nothing more.
    asked: () => requests.map(({ asked }) => asked),
    // Takes the oldest request first. With none waiting it gives undefined in spite of the cast,
    // and the test fails where it uses it.
    next: () => requests.shift() as Request<Answer>,
  };
}

function openShift() {
  const { ask, ...from } = server<string>();
  // The shop comes from the state and the id from the action: shop "A" and id "1" make the request
  // "A1".
  const shift = loads('shift', ({ state }: EffectContext<ShiftState>, id: string) =>
    ask(`${state.shop}${id}`),
  );
  class ShiftState {
    shop = 'A';
    shift = shift.initial('1');
    heard: string[] = [];
  }
  const opened = startPage(
    page({
      initState: () => new ShiftState(),
      view: () => null,
      loads: [shift],
      reducers: reducerTable<ShiftState>().on(shift.loaded, (state, value) =>
        copyWith(state, { heard: [...state.heard, value] }),
      ),
    }),
  );
  return { ...from, shift, opened, dispatch: opened.dispatch, now: () => opened.state.shift };
}

it('loads as the page opens; something else takes the old value away at once', async () => {
  const { next, shift, dispatch, now, opened } = openShift();
  expect(now()).toMatchObject({ asked: '1', value: null, isLoading: true });
  const first = next();
  expect(first.asked).toBe('A1');
  await first.answer('early shift');
  expect(now()).toMatchObject({ value: 'early shift', isLoading: false });
  expect(opened.state.heard).toEqual(['early shift']);

  void dispatch(shift.load('2'));
  expect(now()).toMatchObject({ asked: '2', value: null, isLoading: true });
  // The new id has taken the old value away, so the failure goes into the field's error and isn't
  // thrown. That is why nobody has to catch the promise of this load.
  await next().refuse();
  expect(now()).toMatchObject({ value: null, isLoading: false, error: { message: '断网了' } });

  void dispatch(shift.reload());
  expect(now()).toMatchObject({ error: null, isLoading: true });
  await next().answer('late shift');
  expect(now()).toMatchObject({ asked: '2', value: 'late shift' });
});

it('lets a late answer or failure replace nothing newer', async () => {
  const { next, shift, dispatch, now } = openShift();
  void dispatch(shift.load('2'));
  void dispatch(shift.load('3'));
  // Taken out in the order in which they were asked, the first being the one from the opening of
  // the page, so that they can be answered in another order.
  const [first, second, third] = [next(), next(), next()];
  await third.answer('third');
  await first.answer('first');
  await second.refuse();
  expect(now()).toMatchObject({ value: 'third', error: null, isLoading: false });
});

it('keeps the value while it loads anew, and after a failure, which the caller hears of', async () => {
  const { next, shift, dispatch, now } = openShift();
  await next().answer('old');
  // The expectation is set up before the refusal, so that the rejection finds a handler when it
  // comes. Its text has the prefix of orNotRefreshed, as an old value is still on show.
  const reloaded = expect(dispatch(shift.reload())).rejects.toThrow('页面未刷新：断网了');
  expect(now()).toMatchObject({ value: 'old', isLoading: true });
  await next().refuse();
  await reloaded;
  expect(now()).toMatchObject({ value: 'old', isLoading: false });
});

it('loses no change that the page makes while an answer is on its way', async () => {
  const { next, asked, shift, dispatch, now } = openShift();
  await next().answer('old');
  const reloaded = dispatch(shift.reload());
  // Counts as an edit while the answer is on its way. The answer below may have been made without
  // it, so it is dropped and "A1" is asked for again; only "saved", with no edit since, replaces
  // the value.
  dispatch(shift.update((value) => `${value}, edited`));
  await next().answer('old');
  expect(now().value).toBe('old, edited');
  expect(asked()).toEqual(['A1']);
  await next().answer('saved');
  await reloaded;
  expect(now().value).toBe('saved');
});

interface Order {
  id: number;
  name: string;
}
const orderOf = (id: number): Order => ({ id, name: `Order ${id}` });
/**
 * The total counts the rows of this one reply, not of the whole list, which lets a test tell which
 * reply was kept last.
 */
const replyOf = (...ids: number[]) => ({ items: ids.map(orderOf), total: ids.length });

function openOrders() {
  // Lists and details have queues of their own, so that a test can hold one back while it answers
  // the other.
  const lists = server<ReturnType<typeof replyOf>>();
  const details = server<string>();
  const orders = loadsPages('orders', {
    ask: (_, filter: string, pageNo) => lists.ask(`${filter} ${pageNo}`),
    keyOf: ({ id }) => id,
  });
  // Without a choice of its own, this loader opens the first row of the list and asks for its
  // details by the row's id.
  const order = opensRow('order', orders, { ask: (_, { id }) => details.ask(String(id)) });
  class OrdersState {
    orders = orders.initial('all');
    order = order.initial();
  }
  const opened = startPage(
    page({
      initState: () => new OrdersState(),
      view: () => null,
      loads: [orders, order],
    }),
  );
  const { dispatch } = opened;
  const ids = () => opened.state.orders.items.map(({ id }) => id);
  return { lists, details, orders, order, dispatch, ids, now: () => opened.state };
}

it('gathers the rows of a list page by page, and asks again for a page that was empty or failed', async () => {
  const { lists, orders, dispatch, ids, now } = openOrders();
  // The first page is still on its way, so this asks for nothing: one request is waiting
  // afterwards, not two.
  void dispatch(orders.loadMore());
  expect(lists.asked()).toEqual(['all 1']);
  await lists.next().answer(replyOf(3, 2));
  // The message begins with the server's own words, without the prefix for a page that wasn't
  // refreshed: here rows were missing, not renewed.
  const failed = expect(dispatch(orders.loadMore())).rejects.toThrow(/^断网了/);
  await lists.next().refuse();
  await failed;
  expect(ids()).toEqual([3, 2]);

  void dispatch(orders.loadMore());
  dispatch(orders.update({ id: 3, name: 'Renamed' }));
  const second = lists.next();
  expect(second.asked).toBe('all 2');
  await second.answer(replyOf(2, 1));
  // Unlike a reload, a further page isn't asked for again because of an edit: its rows are added
  // to the edited ones, so the new name stays. Row 2, which comes a second time, is listed once.
  expect(lists.asked()).toEqual([]);
  expect(ids()).toEqual([3, 2, 1]);
  expect(now().orders).toMatchObject({ items: [{ name: 'Renamed' }, {}, {}], reply: { total: 2 } });

  // An empty page 3 completes the list but isn't counted as read, so the next loadMore() asks for
  // page 3 again and finds rows that have been added since.
  for (const _ of ['once', 'and again']) {
    void dispatch(orders.loadMore());
    expect(lists.asked()).toEqual(['all 3']);
    await lists.next().answer(replyOf());
    expect(now().orders.isComplete).toBe(true);
  }
  void dispatch(orders.loadMore());
  // Takes row 1 away while page 3 is on its way. The answer brings 1 and 0, but only 0 is added: a
  // row that the page has just removed must not return.
  dispatch(orders.update((rows) => rows.slice(0, 2)));
  await lists.next().answer(replyOf(1, 0));
  expect(ids()).toEqual([3, 2, 0]);

  void dispatch(orders.load('open'));
  // The rows of the other filter go at once, while the last reply stays until a new one comes.
  expect(now().orders).toMatchObject({ asked: 'open', items: [], reply: { total: 2 }, isLoading: true });
});

it('goes on after pages whose rows have only moved there, and ends where a server repeats its last one', async () => {
  const { lists, orders, dispatch, ids, now } = openOrders();
  await lists.next().answer(replyOf(4, 3));
  // Rows that come again may just have moved on, so they don't end the list at first. After the
  // new rows 2 and 1, the repeats 4, 3 and then 2, 1 are remembered; when 2, 1 come once more, the
  // page holds nothing but remembered repeats, and the list is complete.
  const pages: [rows: number[], isComplete: boolean][] = [
    [[4, 3], false],
    [[2, 1], false],
    [[4, 3], false],
    [[2, 1], false],
    [[2, 1], true],
  ];
  for (const [rows, isComplete] of pages) {
    void dispatch(orders.loadMore());
    await lists.next().answer(replyOf(...rows));
    expect(now().orders.isComplete).toBe(isComplete);
  }
  expect(ids()).toEqual([4, 3, 2, 1]);
});

/** The list from order 9 down to 2. */
async function openFourPages() {
  const opened = openOrders();
  const answer = (...rows: number[]) => opened.lists.next().answer(replyOf(...rows));
  await answer(9, 8);
  for (const page of [
    [7, 6],
    [5, 4],
    [3, 2],
  ]) {
    // The page before has to be answered first, as a loadMore() during loading is ignored.
    void opened.dispatch(opened.orders.loadMore());
    await answer(...page);
  }
  return { ...opened, answer };
}

it('shows what has become of rows, with their page and the next, and stays as long as it was', async () => {
  const { lists, orders, dispatch, ids, now, answer } = await openFourPages();
  void dispatch(orders.renew([7]));
  // Row 7 is on page 2. The next page comes along, since a row that has moved down by now would be
  // there.
  expect(lists.asked()).toEqual(['all 2', 'all 3']);
  await answer(7, 6);
  await answer(5, 4);
  expect(lists.asked()).toEqual([]);
  expect(ids()).toEqual([9, 8, 7, 6, 5, 4, 3, 2]);

  // One of them stands behind those pages.
  void dispatch(orders.renew([2, 9]));
  await answer(9, 8);
  await answer(7, 6);
  // Row 9 was on page 1 and row 2 on page 4. Pages 1 and 2 came first, and as 2 was on neither,
  // the reading went on with 3 and 4.
  expect(lists.asked()).toEqual(['all 3', 'all 4']);
  await answer(5, 4);
  await answer(3, 2);

  const renewed = dispatch(orders.renew([4, 7]));
  // A new order on top has moved all others by one.
  await answer(8, 7);
  await answer(6, 5);
  await answer(4, 3);
  await renewed;
  expect(lists.asked()).toEqual([]);
  // Pages 2 to 4 now hold the rows 8 to 3. Row 2 has moved to page 5 and stays from before, and 10
  // is missing because page 1 wasn't asked for.
  expect(ids()).toEqual([9, 8, 7, 6, 5, 4, 3, 2]);

  const failed = expect(dispatch(orders.renew([9]))).rejects.toThrow('断网了');
  await answer(9, 8);
  // Page 1 has come, so page 2 is asked for a second time after its first refusal. The second
  // refusal ends the renewal, and the rows stay as they were.
  for (const _ of ['once', 'and again']) await lists.next().refuse();
  await failed;
  expect(ids()).toEqual([9, 8, 7, 6, 5, 4, 3, 2]);
  expect(now().orders).toMatchObject({ isComplete: false, isLoading: false });
  void dispatch(orders.loadMore());
  // The failed renewal of the first pages hasn't moved the end of the list: four pages are read,
  // and the fifth is next.
  expect(lists.asked()).toEqual(['all 5']);
  await answer(2, 1);
  expect(ids()).toEqual([9, 8, 7, 6, 5, 4, 3, 2, 1]);
});

it('keeps its place after a job: it is read as far as it was, at once, or stays where that fails', async () => {
  const { lists, orders, dispatch, ids, answer } = await openFourPages();
  const reload = () => dispatch(orders.reloadInPlace());
  dispatch(orders.update((rows) => rows.filter(({ id }) => id !== 7)));
  void reload();
  // All four pages are asked for before any has come, and the rows are replaced together when the
  // last one is there.
  expect(lists.asked()).toEqual(['all 1', 'all 2', 'all 3', 'all 4']);
  await answer(9, 8);
  await answer(6, 5);
  await answer(4, 3);
  await answer(2, 1);
  expect(ids()).toEqual([9, 8, 6, 5, 4, 3, 2, 1]);

  dispatch(orders.update((rows) => rows.filter(({ id }) => id !== 8)));
  const failed = expect(reload()).rejects.toThrow('断网了');
  await answer(11, 10);
  // Holds back pages 2 to 4. Page 2 is refused, asked for again because page 1 has come, and
  // refused again, which fails the whole reload while 3 and 4 are still out.
  const others = [2, 3, 4].map(() => lists.next());
  await others.shift()?.refuse();
  await lists.next().refuse();
  await failed;
  // Rows 11 and 10 from page 1 aren't shown: of a reload in place either all pages count or none.
  expect(ids()).toEqual([9, 6, 5, 4, 3, 2, 1]);
  for (const late of others) await late.answer(replyOf(9, 6));
  expect(ids()).toEqual([9, 6, 5, 4, 3, 2, 1]);
  // The next order has moved up to the last page.
  void dispatch(orders.loadMore());
  // One row was removed since the four pages were read, so seven of eight places are filled. Page
  // 4 is therefore read again, not page 5, or row 0 would be skipped.
  expect(lists.asked()).toEqual(['all 4']);
  await answer(1, 0);
  expect(ids()).toEqual([9, 6, 5, 4, 3, 2, 1, 0]);

  // Another list has no place yet.
  void dispatch(orders.load('open'));
  void reload();
  // The new filter has no rows yet, so the reload in place asks for its first page and not for
  // four.
  expect(lists.asked()).toEqual(['open 1', 'open 1']);
});

it('asks once more for pages that fail where others come, as long as the list is wanted', async () => {
  const { lists, orders, dispatch, ids, answer } = await openFourPages();
  const reloaded = dispatch(orders.reloadInPlace());
  await lists.next().refuse();
  await lists.next().refuse();
  // Pages 1 and 2 have failed, but no other page has come yet, so whether it is worth asking again
  // is still open.
  expect(lists.asked()).toEqual(['all 3', 'all 4']);
  await answer(6, 5);
  // Page 3 has come, which decides it: pages 1 and 2 are asked for once more, behind page 4 in the
  // queue. The rows are still put together by page and not by arrival.
  expect(lists.asked()).toEqual(['all 4', 'all 1', 'all 2']);
  await answer(4, 3);
  await answer(10, 9);
  await answer(8, 7);
  await reloaded;
  expect(ids()).toEqual([10, 9, 8, 7, 6, 5, 4, 3]);

  // Without a network the clerk hears of it at once.
  const failed = expect(dispatch(orders.reloadInPlace())).rejects.toThrow('断网了');
  for (const _ of [1, 2, 3, 4]) await lists.next().refuse();
  await failed;
  expect(lists.asked()).toEqual([]);

  void dispatch(orders.reloadInPlace());
  void dispatch(orders.load('open'));
  await answer(10, 9);
  await lists.next().refuse();
  // Page 2 has failed after page 1 came, but the list with the filter "open" has replaced this
  // one, so "all 2" isn't asked for again.
  expect(lists.asked()).toEqual(['all 3', 'all 4', 'open 1']);
});

it.each<[string, (list: ReturnType<typeof openOrders>) => unknown]>([
  ['the first row', ({ orders, dispatch }) => dispatch(orders.renew([9]))],
  ['the list', ({ orders, dispatch }) => dispatch(orders.reload())],
])('reads %s again with a row far down whose renewal overtakes it', async (_, readAgain) => {
  const list = await openFourPages();
  const { lists, orders, dispatch, ids, answer } = list;
  void readAgain(list);
  void dispatch(orders.renew([3]));
  // The renewal of row 3 takes the last five requests; those before it belong to the reading that
  // it overtakes, two for the renewed row and one for the whole list. It starts at page 1 because
  // that reading hasn't come, and ends one page behind row 3.
  const overtaken = lists.asked().length - 5;
  expect(lists.asked().slice(overtaken)).toEqual(['all 1', 'all 2', 'all 3', 'all 4', 'all 5']);
  // These answers arrive too late and must not count, or the renewal would lose row 10.
  for (let page = 0; page < overtaken; page++) await answer(9, 8);
  // A new order on top has moved all others by one.
  await answer(10, 9);
  await answer(8, 7);
  await answer(6, 5);
  await answer(4, 3);
  await answer(2, 1);
  expect(lists.asked()).toEqual([]);
  expect(ids()).toEqual([10, 9, 8, 7, 6, 5, 4, 3, 2, 1]);
});

it('ticks rows for one job: the next begins with none, also while the list is late', async () => {
  const { lists, orders, dispatch, now } = openOrders();
  const ticked = () => now().orders.tickedItems.map(({ id }) => id);
  const answer = (...rows: number[]) => lists.next().answer(replyOf(...rows));
  await answer(4, 3);
  dispatch(orders.tick(orderOf(4)));
  dispatch(orders.tickAll(true));
  // A second tick takes the first one back, so of 4 and 3 only 3 is left.
  dispatch(orders.tick(orderOf(4)));
  expect(ticked()).toEqual([3]);

  void dispatch(orders.reload());
  // The ticks go as soon as the list is asked for, not when it arrives, so whatever is ticked from
  // here on belongs to the next job.
  expect(ticked()).toEqual([]);
  dispatch(orders.tick(orderOf(4)));
  await answer(5, 4);
  expect(ticked()).toEqual([4]);
  // A tick is no change that the answer could lack.
  expect(lists.asked()).toEqual([]);

  const failed = expect(dispatch(orders.reload())).rejects.toThrow('断网了');
  dispatch(orders.tick(orderOf(5)));
  await lists.next().refuse();
  await failed;
  expect(ticked()).toEqual([5]);

  // A renewal of single rows isn't a new list, so the tick on row 5 outlasts it.
  void dispatch(orders.renew([4]));
  await answer(5, 4);
  await answer();
  expect(ticked()).toEqual([5]);
  void dispatch(orders.load('open'));
  // Row 5 is in this list too, but its tick was given in the former one and doesn't come along.
  await answer(5, 4);
  expect(ticked()).toEqual([]);
});

it('keeps what is in use further down in the list that was late', async () => {
  const { lists, orders, dispatch, ids, now, answer } = await openFourPages();
  const reloaded = dispatch(orders.reload());
  dispatch(orders.tick(orderOf(6)));
  // A new order on top has moved all others by one.
  await answer(10, 9);
  await answer(8, 7);
  dispatch(orders.tick(orderOf(5)));
  // A reload reads on until the rows ticked meanwhile are there. Row 6 is missing on pages 1 and
  // 2, and page 3 brings it together with 5, which was ticked on the way.
  await answer(6, 5);
  await reloaded;
  expect(lists.asked()).toEqual([]);
  expect(ids()).toEqual([10, 9, 8, 7, 6, 5]);
  expect(now().orders.tickedItems).toEqual([orderOf(6), orderOf(5)]);

  // It is gone by now: nobody looks for it on all pages.
  void dispatch(orders.renew([9]));
  dispatch(orders.tick(orderOf(8)));
  await answer(10, 9);
  await answer(7, 6);
  await answer(5, 4);
  // Row 8 was on none of the three pages, as many as the list had, and is given up together with
  // its tick.
  expect(lists.asked()).toEqual([]);
  expect(now().orders.tickedItems).toEqual([orderOf(6), orderOf(5)]);

  // So it is with a row in which something is typed.
  void dispatch(orders.reload());
  // Row 7 isn't on page 1, so page 2 is read as well and the list ends there.
  dispatch(orders.hold(orderOf(7)));
  await answer(10, 9);
  await answer(8, 7);
  expect(lists.asked()).toEqual([]);
  expect(ids()).toEqual([10, 9, 8, 7]);
  // The hold was for the reload before. With nothing in use since, the first page is enough.
  void dispatch(orders.reload());
  await answer(10, 9);
  expect(ids()).toEqual([10, 9]);
});

it('takes a row without an id for none of the others', async () => {
  const { lists, orders, dispatch, now } = openOrders();
  const names = () => now().orders.items.map(({ name }) => name);
  const nameless = (name: string) => ({ id: 0, name });
  // Id 0 stands for no id. A and B share it and must still both be listed, and so must C from page
  // 2, while Order 3 is recognised as a repeat.
  await lists.next().answer({ items: [nameless('A'), nameless('B'), orderOf(3)], total: 3 });
  void dispatch(orders.loadMore());
  await lists.next().answer({ items: [nameless('C'), orderOf(3)], total: 3 });
  expect(names()).toEqual(['A', 'B', 'Order 3', 'C']);

  const [first, second] = now().orders.items as [Order, Order];
  // Without an id a row equals just itself: the same object is the same row, and two rows with id
  // 0 are not.
  expect([orders.isSame(first, first), orders.isSame(first, second)]).toEqual([true, false]);
  // Finds no row to replace, though three of them have id 0 as well.
  dispatch(orders.update(nameless('D')));
  expect(names()).toEqual(['A', 'B', 'Order 3', 'C']);

  void dispatch(orders.renew([3]));
  await lists.next().answer({ items: [nameless('A'), orderOf(3)], total: 3 });
  await lists.next().answer({ items: [nameless('C')], total: 3 });
  // B is gone because its page has been replaced as a whole. Rows without an id can't be matched
  // one by one.
  expect(names()).toEqual(['A', 'Order 3', 'C']);
});

function openSearch() {
  const lists = server<ReturnType<typeof replyOf>>();
  interface Filters {
    group: string;
    keyword: string | null;
  }
  const goods = loadsPages('goods', {
    // Puts the keyword into the request text, so that "food null 1" shows a list asked for without
    // a search.
    ask: (_, { group, keyword }: Filters, pageNo) => lists.ask(`${group} ${keyword} ${pageNo}`),
    keyOf: ({ id }) => id,
    searched: 'keyword',
  });
  const initState = () => ({
    goods: goods.initial({ group: 'food', keyword: null }),
    search: new TextEditingController(),
  });
  const opened = startPage(page({ initState, view: () => null, loads: [goods] }));
  const { dispatch } = opened;
  const { search } = opened.state;
  /** Loads another list, or the same again; gives what was asked for. */
  const ask = async (action: Action) => {
    const done = dispatch(action);
    // The request has to be answered before the action is awaited, since the action ends only with
    // its answer.
    const request = lists.next();
    await request.answer(replyOf(1));
    await done;
    return request.asked;
  };
  const drinks = () => goods.load({ ...opened.state.goods.asked, group: 'drinks' });
  return { lists, goods, dispatch, search, ask, drinks, now: () => opened.state.goods };
}

it.each([
  ['is emptied', ' '],
  ['has another text that nobody has submitted', 'te'],
])('a running search whose field %s has ended with the next list', async (_, text) => {
  const { lists, goods, search, ask, drinks, now } = openSearch();
  await lists.next().answer(replyOf(1));
  search.text = 'milk';
  // Nobody has submitted it.
  expect(await ask(drinks())).toBe('drinks null 1');
  const start = async () => {
    // The blank in front must not end the search: field and keyword are compared trimmed.
    search.text = ' milk';
    await ask(goods.load({ group: 'food', keyword: 'milk' }));
    expect(await ask(goods.reload())).toBe('food milk 1');
    search.text = text;
  };
  await start();
  // After a job the clerk goes on with what it has found.
  expect(await ask(goods.reloadInPlace())).toBe('food milk 1');
  // With a name for the filter the same reload drops the ended search: the field no longer says
  // "milk", so the keyword becomes null.
  expect(await ask(goods.reloadInPlace('news'))).toBe('food null 1');
  // Kept to compare identity: toBe fails for an equal copy, so what is asked for has to stay the
  // same object when nothing is taken out of it.
  const { asked } = now();
  await ask(goods.reloadInPlace('news'));
  // Another one would begin at its top.
  expect(now().asked).toBe(asked);
  for (const action of [drinks(), goods.reload()]) {
    await start();
    expect(await ask(action)).toMatch(' null 1');
  }
});

it('shows what an emptied search has found until all rows are there, and goes on with it where they fail', async () => {
  const { lists, goods, dispatch, search, ask, now } = openSearch();
  await lists.next().answer(replyOf(1));
  search.text = 'milk';
  await ask(goods.load({ group: 'food', keyword: 'milk' }));
  search.text = '';
  const failed = expect(dispatch(goods.reloadInPlace('news'))).rejects.toThrow('断网了');
  // Until the answer is there, the state still names the search that the visible rows belong to,
  // so a failure has nothing to undo.
  expect(now()).toMatchObject({ asked: { keyword: 'milk' }, items: [orderOf(1)] });
  await lists.next().refuse();
  await failed;
  void dispatch(goods.loadMore());
  // Page 2 has to belong to the rows on show. Had the keyword gone with the failed reload, rows of
  // two different lists would be mixed.
  expect(lists.next().asked).toBe('food milk 2');
});

it('opens the first row of each first page beside the list', async () => {
  const { lists, details, orders, order, dispatch, now } = openOrders();
  expect(now().order).toMatchObject({ asked: null, isLoading: true });
  await lists.next().answer(replyOf(3, 2));
  expect(now().order).toMatchObject({ asked: { id: 3 }, value: null, isLoading: true });
  // The request for row 3, which the list's answer has started. It is held back until row 2 has
  // been tapped and answered, and must not replace it then.
  const late = details.next();
  void dispatch(order.load(orderOf(2)));
  expect(orders.isSame(orderOf(2), now().order.asked)).toBe(true);
  await details.next().answer('goods of 2');
  await late.answer('goods of 3');
  expect(now().order.value).toBe('goods of 2');

  void dispatch(orders.load('none'));
  expect(now().order).toMatchObject({ asked: null, value: null, isLoading: true });
  await lists.next().refuse();
  // The list has failed, not the row: the row stops waiting and leaves the error to the list.
  expect(now().order).toMatchObject({ value: null, error: null, isLoading: false });
  void dispatch(orders.reload());
  expect(now().order.isLoading).toBe(true);
  await lists.next().answer(replyOf());
  expect(now().order).toMatchObject({ asked: null, isLoading: false });
});

it('keeps a row open that was tapped while the list loads anew, also one that the first page no longer has', async () => {
  const { lists, details, orders, order, dispatch, now } = openOrders();
  const open = () => now().order.asked?.id;
  await lists.next().answer(replyOf(4, 3, 2));
  void dispatch(order.load(orderOf(3)));
  void dispatch(orders.reload());
  await lists.next().answer(replyOf(4, 3, 2));
  // Row 3 was tapped before the reload, so it gives way to the first row of the new list.
  expect(open()).toBe(4);

  void dispatch(orders.reload());
  void dispatch(order.load(orderOf(2)));
  void dispatch(orders.reload());
  await lists.next().answer(replyOf(4, 3, 2));
  await lists.next().answer(replyOf(3, 2));
  // The tap came between two reloads and outlasts the newer one as well. The older answer is
  // ignored.
  expect(open()).toBe(2);
  // It may have changed since it was tapped.
  expect(details.asked()).toEqual(['4', '3', '4', '2', '2']);

  void dispatch(orders.reload());
  await lists.next().answer(replyOf(3, 2));
  expect(open()).toBe(3);
  void dispatch(orders.reload());
  void dispatch(order.load(orderOf(2)));
  await lists.next().answer(replyOf(5, 3));
  // Row 2 is missing among 5 and 3 but was tapped during this reload, so it stays open.
  expect(open()).toBe(2);

  void dispatch(orders.reload());
  void dispatch(order.load(orderOf(3)));
  void dispatch(orders.load('open'));
  await lists.next().refuse();
  await lists.next().answer(replyOf(5, 3));
  // The tap on 3 belonged to the list before. Another filter starts with its first row, even
  // though 3 is in it.
  expect(open()).toBe(5);
});

it('shows no row while its list loads anew, and that one again, as it is by then, where the list fails', async () => {
  const { lists, details, orders, order, dispatch, now } = openOrders();
  await lists.next().answer(replyOf(3, 2));
  await details.next().answer('goods of 3');
  void dispatch(order.load(orderOf(2)));
  await details.next().answer('goods of 2');
  void dispatch(orders.reload());
  expect(now().order).toMatchObject({ value: null, isLoading: true });
  const failed = expect(dispatch(orders.reload())).rejects.toThrow('断网了');
  // This answers the older reload, which the newer has overtaken, so the row goes on waiting.
  await lists.next().answer(replyOf(3, 2));
  expect(now().order).toMatchObject({ value: null, isLoading: true });
  await lists.next().refuse();
  await failed;
  // The failed list has made the loader ask for row 2 again, not for the first row, and the old
  // details aren't simply put back.
  await details.next().answer('goods of 2 now');
  expect(now().order).toMatchObject({ asked: { id: 2 }, value: 'goods of 2 now' });

  for (const _ of ['to an empty list', 'and from one']) {
    void dispatch(orders.reload());
    await lists.next().answer(replyOf());
    expect(now().order).toMatchObject({ asked: null, value: null, isLoading: false });
  }
  // An empty list is a value too, so its failed reload is thrown, unlike the failure of a list
  // that was never there.
  const failedAgain = expect(dispatch(orders.reload())).rejects.toThrow('断网了');
  expect(now().order.isLoading).toBe(true);
  await lists.next().refuse();
  await failedAgain;
  expect(now().order).toMatchObject({ asked: null, isLoading: false });
  // No row was open before the failure, so there is none to ask for again.
  expect(details.asked()).toEqual([]);
});

it('opens the first row again after a reload that has failed, whatever was tapped meanwhile', async () => {
  const { lists, orders, order, dispatch, now } = openOrders();
  await lists.next().answer(replyOf(3, 2, 1));
  const failed = expect(dispatch(orders.reload())).rejects.toThrow('断网了');
  void dispatch(order.load(orderOf(2)));
  await lists.next().refuse();
  await failed;
  void dispatch(order.load(orderOf(1)));
  void dispatch(orders.reload());
  await lists.next().answer(replyOf(3, 2, 1));
  // Both taps came before this reload: 2 during the failed one and 1 after it. Neither is carried
  // over, so the first row opens.
  expect(now().order.asked?.id).toBe(3);
});

it('keeps a row open when the older of two reloads answers after the newer has failed', async () => {
  const { lists, orders, order, dispatch, now } = openOrders();
  await lists.next().answer(replyOf(3, 2, 1));
  void dispatch(order.load(orderOf(2)));
  void dispatch(orders.reload());
  const failed = expect(dispatch(orders.reload())).rejects.toThrow('断网了');
  // Takes the older request out, so that the next one in the queue is the newer and can be refused
  // first.
  const older = lists.next();
  await lists.next().refuse();
  await failed;
  await older.answer(replyOf(3, 2, 1));
  expect(now().order.asked?.id).toBe(2);
});

it('gives the chosen row itself to a page of its own', async () => {
  const { ask, next } = server<ReturnType<typeof replyOf>>();
  const orders = loadsPages('orders', {
    ask: (_, __, pageNo) => ask(`${pageNo}`),
    keyOf: ({ id }) => id,
  });
  // With a choice and no request of its own, the row from the list becomes the value. Here the
  // state wants id 2, so of the rows 3 and 2 the second is opened, not the first.
  const order = opensRow('order', orders, {
    choose: ({ state }: EffectContext<{ wanted: number }>, rows) =>
      rows.find(({ id }) => id === state.wanted),
  });
  const initState = () => ({ wanted: 2, orders: orders.initial(), order: order.initial() });
  const opened = startPage(
    page({
      initState,
      view: () => null,
      loads: [orders, order],
    }),
  );
  await next().answer(replyOf(3, 2));
  expect(opened.state.order.value?.name).toBe('Order 2');
});
