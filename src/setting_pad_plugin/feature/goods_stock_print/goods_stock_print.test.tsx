import { expect, it } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-preact';
import { fakeHost } from '@/toolkit/host_link/fake_host';
import { appLayers, Layers } from '@/toolkit/page_container';
import { PrinterGoodsStockManager } from './printer_goods_stock_manager';

const printer = (id: number, name: string) => ({
  id,
  name,
  equipment_number: `N${id}`,
  status_desc: '在线',
  peripheral_type: 1005,
});
const found = {
  items: [printer(1, '前台'), printer(2, '后厨')],
  paginator: { page: 1, page_size: 200, total_count: 2 },
};

it('prints at most 50 goods, and lets the clerk try again after a failure', async () => {
  await render(<Layers stack={appLayers} />);
  const printed = [false, true];
  const asked: unknown[] = [];
  fakeHost({
    trackEvent: true,
    POST: ({ path, params }: { path: string; params: { device_id: number } }) => {
      const isPrint = path.includes('goodsstock');
      if (isPrint) asked.push(params.device_id);
      return JSON.stringify({ code: 200, result: isPrint ? printed.shift() : found });
    },
  });
  const ids = Array.from({ length: 51 }, (_, id) => id + 1);
  await PrinterGoodsStockManager.showPrinterListDialog(null, ids, [7]);
  const done = PrinterGoodsStockManager.showPrinterListDialog(null, ids.slice(1), [7]);
  await page.getByRole('radio', { name: '后厨' }).click();
  await page.getByRole('button', { name: '打印', exact: true }).click();
  await expect.poll(() => asked).toEqual([2]);
  await page.getByRole('button', { name: '打印', exact: true }).click();
  await done;
  expect(asked).toEqual([2, 2]);
});
