/*
 * Tests the demo server through the channel, the way the app calls it: `ask` posts a path with
 * params and reads the reply's text. An extra call, `merge`, changes, removes and adds stores in
 * one go, so that work done twice or only in part shows in the records. Records, armed faults and
 * the journal are shared by all tests, so they are reset after each one.
 */
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { readJson, writeJson } from '@/toolkit/host_link';
import { answerApp } from '../host/answer';
import { arm, disarm } from '../host/faults';
import { clearJournal, sentTo } from '../host/journal';
import { resetKept } from '../host/kept';
import { apis } from '../shop';
import { stores } from '../shop/organisation/stores';
import { type Params, refuse } from '../shop/shop';

const MERGE = 'korvex.test.stores.merge/1.0.0';

/** Takes the names of stores together in the first, and closes the others, one after another. */
function merge({ ids, name }: Params) {
  const [first, ...others] = ids.map((id: number) => stores.get(id));
  first.name = name ?? first.name;
  for (const other of others) {
    // Checked inside the loop on purpose for these tests: with 41001, 41002 and 41005, the second
    // store is already merged and removed when the third refuses.
    if (other.status === 'close') refuse(1187, `${other.name} 已关闭`);
    first.name += `、${other.name}`;
    stores.remove(other.id);
  }
  // The status is set on the record that `add` returns, after it was added, so a change made that
  // late has to be undone as well.
  stores.add({ ...first, name: '新店' }).status = 'try';
  return first;
}

beforeEach(() => void apis.set(MERGE, merge));

const POINTS = 'korvex.retail.trade.selffetchpoint.name.query/1.0.0';
const ask = async (path: string, params: unknown = null) =>
  readJson((await answerApp('qel_net_plugin', 'POST', { path, params })) as string);

afterEach(() => {
  apis.delete(MERGE);
  disarm();
  clearJournal();
  resetKept();
});

describe('the demo server', () => {
  it('answers from the records as they are now', async () => {
    expect(await ask(POINTS, { store_statuses: ['try'] })).toMatchObject({
      code: 200,
      result: [{ id: 41003 }],
    });
    // Changed directly in the records, without a call: the next query has to see it.
    stores.get(41002).status = 'try';
    const added = stores.add({ name: '新店', role: 2, status: 'try', hqId: 41000, pickup: true });
    expect(await ask(POINTS, { store_statuses: ['try'] })).toMatchObject({
      result: [{ id: 41002 }, { id: 41003 }, { id: added.id, alias: '新店' }],
    });
    // Takes back both the changed status and the added store.
    resetKept();
    expect(await ask(POINTS, { store_statuses: ['try'] })).toMatchObject({ result: [{ id: 41003 }] });
  });

  it('refuses what it does not know', async () => {
    expect(await ask('korvex.none/1.0.0')).toMatchObject({ code: 404, result: null });
    // A method that the channel lacks rejects the call itself, while an unknown path gets a normal
    // reply with code 404.
    await expect(answerApp('qel_net_plugin', 'GET', null)).rejects.toMatchObject({ code: 'not_implemented' });
  });

  // Each row holds an id that names nothing, some of them nested, and the key that the refusal has
  // to mention.
  it.each([
    [{ sku_id: 0 }, 'sku_id'],
    [{ items: [{ sku_ids: [800001, 'undefined'] }] }, 'sku_ids'],
    [{ warehouse_id: Number.NaN }, 'warehouse_id'],
    [{ order: { biz_bill_no: '', serial_no: null } }, 'biz_bill_no'],
  ])('refuses ids of nothing: %j', async (params, key) => {
    // Written and read once first, so the params have the form in which they cross the link.
    const reply = await ask(POINTS, readJson(writeJson(params)));
    expect(reply).toMatchObject({ code: 400, message: expect.stringContaining(key) });
    // Not every empty value is refused: a `parent_id` of 0 and a `serial_no` of null pass.
    expect(await ask(POINTS, { parent_id: 0, order: { serial_no: null } })).toMatchObject({ code: 200 });
  });

  it('plays armed faults in order, once each, and goes back to answering', async () => {
    // A refusal is still a reply, with its own code and data; the broken call below rejects with a
    // network error instead.
    arm(POINTS, { outcome: { refusal: { code: 7, message: '稍后', error_data: [1] } } });
    arm(POINTS, { outcome: { result: 'armed' } });
    arm(POINTS, { outcome: { broken: true } });
    expect(await ask(POINTS)).toEqual({ code: 7, message: '稍后', result: null, error_data: [1] });
    expect(await ask(POINTS)).toMatchObject({ code: 200, result: 'armed' });
    await expect(ask(POINTS)).rejects.toMatchObject({ code: 'network' });
    // The three faults are used up, so the fourth call gets a real answer.
    expect(await ask(POINTS)).toMatchObject({ code: 200 });
  });

  it('answers a delayed call late, with what was true when it came', async () => {
    arm(POINTS, { delay: 20 });
    // Not awaited yet: the store is closed while this call is under way. The next call sees the
    // closed store, and the late one still answers null, as nothing matched when it came.
    const late = ask(POINTS, { store_statuses: ['close'] });
    stores.get(41001).status = 'close';
    expect(await ask(POINTS, { store_statuses: ['close'] })).toMatchObject({ result: [{ id: 41001 }] });
    expect(await late).toMatchObject({ result: null });
  });

  it('carries out a call with the same number once, also when its reply was lost', async () => {
    const params = { ids: [41001, 41002], idempotent_no: 'a:1' };
    // The call is carried out, and only its reply is lost.
    arm(MERGE, { outcome: { lost: true } });
    await expect(ask(MERGE, params)).rejects.toMatchObject({ code: 'network' });
    const booked = JSON.stringify(stores.rows);
    // One store was removed and one added, so there are still five.
    expect(stores.rows).toHaveLength(5);
    // Renamed by hand, so that the repeated call shows where its answer comes from: it has to
    // bring the first reply again, not the record as it is now.
    stores.get(41001).name = '改名';
    const first = { code: 200, result: { id: 41001, name: '青禾生活·湖滨店、青禾生活·城西店' } };
    expect(await ask(MERGE, params)).toMatchObject(first);
    // The merged name is put back, so any difference from the snapshot would be the work of the
    // second call.
    stores.get(41001).name = first.result.name;
    expect(JSON.stringify(stores.rows)).toBe(booked);
    // The journal holds both calls, though the merge ran once.
    expect(sentTo(MERGE)).toEqual([params, params]);
    // A new number is a new call, and is carried out.
    expect(await ask(MERGE, { ids: [41001, 41003], idempotent_no: 'a:2' })).toMatchObject({ code: 200 });
  });

  it('leaves no trace of a call that was refused or failed half-way, not even its number', async () => {
    const before = JSON.stringify(stores.rows);
    const store = stores.get(41001);
    const params = { ids: [41001, 41002, 41005], name: '合并', idempotent_no: 'a:1' };
    expect(await ask(MERGE, params)).toMatchObject({ code: 1187 });
    expect(await ask(MERGE, { ids: [41001, 41002, 0] })).toMatchObject({ code: 404 });
    expect(JSON.stringify(stores.rows)).toBe(before);
    // The same object, not an equal copy: a reference taken before the refused call still points
    // to the live record.
    expect(stores.get(41001)).toBe(store);
    stores.get(41005).status = 'valid';
    // The number of the refused call is free again: with 41005 now valid, the same params go
    // through instead of repeating the refusal.
    expect(await ask(MERGE, params)).toMatchObject({ code: 200, result: { id: 41001 } });
  });
});
