/*
 * Checks the small helpers for dates, keys, lists, maps, taps and photo addresses, mostly as
 * tables of input and result. The cases are independent of each other, and only the one about taps
 * replaces the clock. Several rows hold the edges: null, an empty text, a falsy value or a key
 * that is already there.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { toCamelCase, toSnakeCase } from '@/toolkit/key_case';
import { DateFormatUtils } from './date_format_utils';
import { throttle, throttleWithMillis } from './debounce_throttle';
import { ListExt } from './list_ext';
import { MapExt } from './map_ext';
import { parsePhotoUrl, reduceImageWithPath } from './photo_url';

afterEach(() => {
  vi.useRealTimers();
});

it('writes times in local time, and no time as none', () => {
  // Month 4 is May, as months count from 0. Built from local parts, so the expected texts hold in
  // whatever time zone the test runs.
  const time = new Date(2026, 4, 1, 9, 30, 5);
  const { toDate, toDateAndTime, toTodayTime, formatDate } = DateFormatUtils;
  expect([toDate(time), toDateAndTime(time.getTime()), toTodayTime(time), formatDate(0, 'ss')]).toEqual([
    '2026-05-01',
    '2026-05-01 09:30:05',
    '05-01 09:30',
    '00',
  ]);
  expect(toDateAndTime(null)).toBeNull();
});

// A day alone is read as midnight local time, because `timeOf` adds the time before parsing.
// Slashes fail its pattern; month 13 passes the pattern but not `Date.parse`.
it.each([
  ['2026-05-01', new Date(2026, 4, 1).getTime()],
  [' 2026-05-01 09:30:05', new Date(2026, 4, 1, 9, 30, 5).getTime()],
  ['2026/05/01', null],
  ['2026-13-01', null],
  ['', null],
  [null, null],
])('reads %j as a time, and what is no date as none', (text, time) => {
  expect(DateFormatUtils.timeOf(text)).toBe(time);
});

it.each([
  ['sku_list', 'skuList'],
  ['_id', 'id'],
  ['Page_Size', 'pageSize'],
  ['a__b', 'a_B'],
  ['item_1', 'item_1'],
  ['skuId', 'skuId'],
])('%s in camel case is %s', (snake, camel) => {
  expect(toCamelCase(snake)).toBe(camel);
});

// Not the reverse of camel case for every key: "a__b" becomes "a_B", and that becomes "a_b".
it.each([
  ['pageSize', 'page_size'],
  ['PageSize', 'page_size'],
  ['URL', 'u_r_l'],
  ['a_B', 'a_b'],
  ['sku_id', 'sku_id'],
])('%s in snake case is %s', (camel, snake) => {
  expect(toSnakeCase(camel)).toBe(snake);
});

it('changes keys in objects and in the objects of lists, and nothing else', () => {
  // The id is beyond what a number holds exactly, so a detour through one would show. The text
  // 'a_b' stays, as only keys are converted.
  const snake = {
    sku_list: [{ sku_id: 9007199254740993123n }, 5, 'a_b', null],
    unit_info: { is_main: true },
  };
  const camel = { skuList: [{ skuId: 9007199254740993123n }, 5, 'a_b', null], unitInfo: { isMain: true } };
  expect(MapExt.snakeToCamelCase(snake)).toEqual(camel);
  expect(MapExt.camelToSnakeCase(camel)).toEqual(snake);
});

it('gathers elements by key', () => {
  const [a1, b1, a2] = ['a1', 'b1', 'a2'];
  const keyOf = (element: string) => element[0];
  expect([...ListExt.groupBy([a1, b1, a2], keyOf)]).toEqual([
    ['a', [a1, a2]],
    ['b', [b1]],
  ]);
  // 'b0' was there before and keeps both its value and its place in front; b1 is dropped.
  expect([...ListExt.toMap([a1, b1, a2], keyOf, new Map([['b', 'b0']]))]).toEqual([
    ['b', 'b0'],
    ['a', a1],
  ]);
  expect(ListExt.distinctBy([a1, b1, a2], keyOf)).toEqual([a1, b1]);
  const toValue = vi.fn((element: string) => element.toUpperCase());
  expect([...ListExt.toMapValue([a1, a2], keyOf, toValue)]).toEqual([['a', 'A1']]);
  expect(toValue).toHaveBeenCalledOnce();
  // The 0 is a value although it is falsy: `getOrPut` asks whether the key is there, so 1 is not
  // put.
  const map = new Map([['a', 0]]);
  expect([MapExt.getOrPut(map, 'a', 1), MapExt.getOrPut(map, 'b', 2), map.size]).toEqual([0, 2, 2]);
});

it('lets one of several quick taps through', () => {
  vi.useFakeTimers();
  const [late, atOnce] = [vi.fn(), vi.fn()];
  const [tapLate, tapAtOnce] = [throttle(late), throttleWithMillis(atOnce)];
  const heard: string[] = [];
  // Taps at 0, 200, 499, 500 and 900 ms. The late handler acts at 500, and the tap right after
  // starts a new wait until 1000. The other acts at 0 and again at 900, the first tap at least 800
  // ms later.
  for (const wait of [0, 200, 299, 1, 400]) {
    vi.advanceTimersByTime(wait);
    // The clock of the tablet is set back again and again.
    vi.setSystemTime(0);
    tapLate();
    tapAtOnce();
    heard.push(`${late.mock.calls.length} ${atOnce.mock.calls.length}`);
  }
  expect(heard).toEqual(['0 1', '0 1', '0 1', '1 1', '1 2']);
});

const mirror = 'https://image-mirror.korvex.example/tea.png';

// Sizes are doubled, so 30.5 asks for 61, and a side of 0 is left out. An address with a query,
// without https or on another host gets no size, though the plain http one still moves to the
// mirror.
it.each([
  ['https://image.korvex.example/tea.png', 40, 30.5, `${mirror}?imageView2/0/w/80/h/61`],
  [mirror, 0, 50, `${mirror}?imageView2/0/h/100`],
  [mirror, 0, 0, mirror],
  [`${mirror}?v=1`, 40, 40, `${mirror}?v=1`],
  ['http://image.korvex.example/tea.png', 40, 40, 'http://image-mirror.korvex.example/tea.png'],
  ['https://another.example/tea.png', 40, 40, 'https://another.example/tea.png'],
])('%s at %j × %j is %s', (url, width, height, reduced) => {
  expect(reduceImageWithPath(url, { width, height })).toBe(reduced);
});

it('finds the address of a photo in whatever form it comes', () => {
  const reduced = `${mirror}?imageView2/0/w/160/h/160`;
  const photos = [
    null,
    '',
    mirror,
    `[{"url":"${mirror}"},{"url":"x"}]`,
    '[]',
    '[{"url":5}]',
    'abc',
    '/DCIM/a b#1.jpg',
  ];
  // Called through an arrow, since `map` would otherwise pass the index as the size. A list
  // without a usable url comes back as its own text.
  expect(photos.map((photo) => parsePhotoUrl(photo))).toEqual([
    '',
    '',
    reduced,
    reduced,
    '[]',
    '[{"url":5}]',
    'abc',
    '/device_file/DCIM/a%20b%231.jpg',
  ]);
});
