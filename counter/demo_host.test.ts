/*
 * Checks that the demo host gives each test an untouched shop, and that altered replies leave the
 * shop's records alone. The first test runs twice and leaves its changes behind, so the second run
 * fails if any survive. Queries go through `callServer` and so meet the armed faults and changes.
 */
import { expect, it } from 'vitest';
import { RetailVirtualInputChannel } from '@/common_plugin/service/channel/retail_virtual_input_channel';
import { callServer } from '@/qel_net_plugin';
import { effectTable, Lifecycle, page, startPage } from '@/toolkit/page_store';
import { demoHost } from './demo_host';
import { stores } from './shop/organisation/stores';

const POINTS = 'korvex.retail.trade.selffetchpoint.name.query/1.0.0';
const heard: unknown[] = [];

const ScanPage = page({
  initState: () => ({}),
  view: () => null,
  effects: effectTable<object>().on(Lifecycle.initState, (context) =>
    RetailVirtualInputChannel.register(context, (code) => heard.push(code)),
  ),
});

/** Both do the same: neither may find anything of the other. */
it.each(['a test', 'the next test'])('%s finds shop, hardware and faults untouched', async () => {
  const counter = demoHost();
  expect(await counter.sent(POINTS)).toEqual([]);
  startPage(ScanPage);
  expect(await counter.scan('690')).toBe(true);
  // `splice(0)` also empties the list, which both runs share.
  expect(heard.splice(0)).toEqual(['690']);

  const names = async () =>
    (await callServer(POINTS, { alias: '店' }, (found) => found as { alias: string }[])).map(
      ({ alias }) => alias,
    );
  expect(await names()).toHaveLength(4);
  stores.get(41001).name = '改名';
  stores.remove(41002);
  stores.add({ name: '新店', role: 2, status: 'try', hqId: 41000, pickup: true });
  // Of the four, the renamed store no longer matches 店 and another is removed; the new one makes
  // three.
  expect(await names()).toEqual(['青禾生活·南山店', '青禾生活·滨江店', '新店']);
  counter.fail(POINTS);
  // Only one failure is used up below; the other stays armed when the test ends.
  counter.fail(POINTS);
  await expect(names()).rejects.toThrow('网络');
  counter.set('store', 41003);
});

it('changes replies, but not the shop', async () => {
  const counter = demoHost();
  const names = () => callServer(POINTS, { alias: '湖滨' }, (found) => found as { alias: string }[]);
  const first = (await names())[0] as { alias: string };
  // `void` matters: `delete` gives true, which would replace the whole reply.
  counter.alter(POINTS, (found) => void delete found[0].alias);
  const { alias: _, ...rest } = first;
  expect(await names()).toEqual([rest]);
  expect(await names()).toEqual([rest]);
  counter.alter(POINTS, () => null);
  expect(await names()).toBeNull();
  // Returning undefined keeps the reply, here with its alias again.
  counter.alter(POINTS, () => {});
  expect(await names()).toEqual([first]);
});
