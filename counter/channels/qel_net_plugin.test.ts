import { afterEach, describe, expect, it } from 'vitest';
import { readJson } from '@/toolkit/host_link';
import { answerApp } from '../host/answer';
import { arm, disarm } from '../host/faults';
import { resetKept } from '../host/kept';
import { stores } from '../shop/organisation/stores';

const POINTS = 'korvex.retail.trade.selffetchpoint.name.query/1.0.0';
const ask = async (path: string, params: unknown = null) =>
  readJson((await answerApp('qel_net_plugin', 'POST', { path, params })) as string);

afterEach(() => {
  disarm();
  resetKept();
});

describe('the demo server', () => {
  it('answers from the records as they are now', async () => {
    expect(await ask(POINTS, { store_statuses: ['try'] })).toMatchObject({
      code: 200,
      result: [{ id: 41003 }],
    });
    stores.get(41002).status = 'try';
    const added = stores.add({ name: '新店', role: 2, status: 'try', hqId: 41000, pickup: true });
    expect(await ask(POINTS, { store_statuses: ['try'] })).toMatchObject({
      result: [{ id: 41002 }, { id: 41003 }, { id: added.id, alias: '新店' }],
    });
    resetKept();
    expect(await ask(POINTS, { store_statuses: ['try'] })).toMatchObject({ result: [{ id: 41003 }] });
  });

  it('refuses what it does not know', async () => {
    expect(await ask('korvex.none/1.0.0')).toMatchObject({ code: 404, result: null });
    await expect(answerApp('qel_net_plugin', 'GET', null)).rejects.toMatchObject({ code: 'not_implemented' });
  });

  it('plays armed faults in order, once each, and goes back to answering', async () => {
    arm(POINTS, { outcome: { refusal: { code: 7, message: '稍后', error_data: [1] } } });
    arm(POINTS, { outcome: { result: 'armed' } });
    arm(POINTS, { outcome: { broken: true } });
    expect(await ask(POINTS)).toEqual({ code: 7, message: '稍后', result: null, error_data: [1] });
    expect(await ask(POINTS)).toMatchObject({ code: 200, result: 'armed' });
    await expect(ask(POINTS)).rejects.toMatchObject({ code: 'network' });
    expect(await ask(POINTS)).toMatchObject({ code: 200 });
  });

  it('answers a delayed call late, with what was true when it came', async () => {
    arm(POINTS, { delay: 20 });
    const late = ask(POINTS, { store_statuses: ['closed'] });
    stores.get(41001).status = 'closed';
    expect(await ask(POINTS, { store_statuses: ['closed'] })).toMatchObject({ result: [{ id: 41001 }] });
    expect(await late).toMatchObject({ result: [] });
  });
});
