/*
 * Drives the lot page through its actions against a demo host, and reads the outcome from the
 * page's state and from toasts. Each test sets an answer or a failure before the page starts,
 * since starting it sets off the load of lots, and waits for that load before acting.
 */
import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { startPage } from '@/toolkit/page_store';
import { LotCodeChoosePage } from './lot_code_choose_page';
import { LotCodeChooseAction } from './lot_code_choose_state';

const QUERY = 'korvex.retail.trade.lot.query.inventory/1.0.1';
const line = { orderNo: 'E1', itemId: 2, goodsId: 3, skuId: 4, lpnId: 41001 };
const { changeLotCodeNum, onSearchSubmit, selectLotCodeList } = LotCodeChooseAction;

async function open(lots: object[], args: object = {}) {
  const counter = demoHost();
  await counter.answer(QUERY, lots);
  const page = startPage(LotCodeChoosePage, { ...line, goodsNumber: 5, ...args });
  await vi.waitFor(() => expect(page.state.lots.value).not.toBeNull());
  const finish = async () => {
    await page.dispatch(selectLotCodeList());
    return (await counter.toasts()).at(-1);
  };
  return { page, finish };
}

it('keeps what was taken from lots that a search hides, and two lots of the same code apart', async () => {
  const { page, finish } = await open([
    { lot_code: 'NN2401', num: 12 },
    { lot_code: 'NN2402', num: 8 },
    { lot_code: 'NN2402', num: 9 },
  ]);
  expect(await finish()).toBe('请选择商品批号发货数量');
  page.dispatch(changeLotCodeNum({ place: 0, checkedNum: 3 }));
  expect(await finish()).toBe('发货数量不能小于购买数量');
  page.dispatch(onSearchSubmit('2402'));
  // Place 1 counts among all three lots, though the search hides the first. 3 + 12 makes 15, more
  // than the 5 that were bought.
  page.dispatch(changeLotCodeNum({ place: 1, checkedNum: 12 }));
  expect(page.state.selectedCount).toBe(15);
  expect(await finish()).toBe('发货数量不能大于购买数量');
  page.dispatch(changeLotCodeNum({ place: 1, checkedNum: 2 }));
  expect(page.state.selected.map(({ lotCode }) => lotCode)).toEqual(['NN2401', 'NN2402']);
  expect(page.state.selectedCount).toBe(5);
});

it('takes one from the only lot', async () => {
  // A string counts as absent, so `goodsNumber` falls back to 0; the one piece comes from the
  // load, not from an action.
  const { page } = await open([{ lot_code: 'NN2401', num: 12 }], { goodsNumber: 'five' });
  expect([page.state.selectedCount, page.state.goodsNumber]).toEqual([1, 0]);
});

it('asks again for lots that could not be read, and takes none that the clerk has not seen', async () => {
  const counter = demoHost();
  counter.fail(QUERY);
  const page = startPage(LotCodeChoosePage, { ...line, goodsNumber: 2 });
  await vi.waitFor(() => expect(page.state.lots.error).not.toBeNull());
  counter.answer(QUERY, [{ lot_code: 'NN2401', num: 12 }]);
  // One piece against two bought would bring up the toast for too few; its absence shows that this
  // press only loaded the lots.
  await page.dispatch(selectLotCodeList());
  expect(page.state.selectedCount).toBe(1);
  expect(await counter.toasts()).toEqual([]);
});
