/*
 * Opens the printer dialog over a bare page, whose heading serves as the anchor, and follows a
 * print through to the demo host's paper and the calls it received. One test fails first and tries
 * again in the same dialog; the others are refused before a dialog opens.
 */
import { expect, it, onTestFinished } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { papers } from '@/counter/host/printer';
import { printers } from '@/counter/shop/devices/printers';
import { offlineIdOf } from '@/counter/shop/goods/item_ids';
import { currentStore } from '@/counter/shop/organisation/stores';
import { listedSpus } from '@/counter/shop/stock/goods_search';
import type { Id } from '@/toolkit/model';
import { appLayers, Layers } from '@/toolkit/page_container';
import { render } from '@/toolkit/render_for_test';
import { PrinterGoodsStockManager } from './printer_goods_stock_manager';

const PRINT = 'korvex.retail.print.operate.goodsstock/1.0.0';

function openPage() {
  const page = render(
    <Layers stack={appLayers}>
      <h1>商品库存</h1>
    </Layers>,
  );
  // The layer stack is shared by the tests, so a dialog left open would still be there for the
  // next one.
  onTestFinished(() => appLayers.closeAll());
  const show = (goods: Id[]) =>
    PrinterGoodsStockManager.showPrinterListDialog(page.getByRole('heading').element(), goods, [
      currentStore().id,
    ]);
  return { ...page, show };
}

it('prints the stock of goods on the chosen printer, and stays open until that has worked', async () => {
  const counter = demoHost();
  const { getByRole, getByText, show } = openPage();
  const apples = listedSpus().find(([{ name }]) => name === '红富士苹果');
  // Not awaited yet: the promise settles when the dialog is closed, and the presses that close it
  // are still to come.
  const done = show([apples ? (offlineIdOf(apples[0]) ?? 0) : 0]);
  const kitchen = getByRole('radio', { name: '后厨小票机' });
  await kitchen.click();
  await getByRole('button', { name: '打印', exact: true }).click();
  await expect.element(getByText('打印失败，请重试')).toBeVisible();
  await expect.element(kitchen).toBeChecked();

  // Connecting the printer lets the second press succeed, which closes the dialog and settles
  // done.
  printers.get(3002).connected = true;
  await getByRole('button', { name: '打印', exact: true }).click();
  await done;
  expect(papers.value[0]?.lines).toEqual([
    ['打印机', '后厨小票机'],
    ['红富士苹果', '42.5千克'],
  ]);
  // Both tries reached the server, so the first failure was not a refusal by the page.
  expect(await counter.sent(PRINT)).toHaveLength(2);
});

// 51 is the first count above the limit of 50. Here the ids don't matter, as the check looks at
// the length alone.
it.each([
  [[], '请选择商品后再试'],
  [Array.from({ length: 51 }, (_, index) => index), '商品数量不能大于50'],
])('refuses what cannot be printed: %j', async (goods, reason) => {
  const counter = demoHost();
  const { getByText, show } = openPage();
  await show(goods);
  await expect.element(getByText(reason)).toBeVisible();
  expect(await counter.sent(PRINT)).toEqual([]);
});
