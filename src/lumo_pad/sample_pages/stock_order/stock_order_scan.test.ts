/*
 * Checks how scans become order lines, both through the host's scanner and through the scan action
 * itself. The demo host can delay or refuse the search, and it records the requests and scanner
 * sounds that the tests compare.
 */
import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { goods } from '@/counter/shop/stock/goods';
import { StockReceiptEditAction } from '@/stock_pad_plugin/common/widget/stock_receipt/scan/scan_effects';
import { startPage } from '@/toolkit/page_store';
import { StockOrderPage } from './stock_order_page';

const SEARCH = 'korvex.retail.stock.search.sku.item/1.0.0/search';
const [APPLES, WATER] = [800001, 800015];
const barcode = (id: number) => goods.get(id).barcode;

/**
 * Does not wait for the page to start, so scans can come in before the order is ready. `amounts`
 * turns thousandths into units.
 */
function openOrder() {
  const counter = demoHost();
  const page = startPage(StockOrderPage, {});
  const amounts = () => page.state.goodsList.map(({ appAmount }) => appAmount / 1000);
  return { counter, page, amounts };
}

it('counts every scan, also those that come before the order is there, while the server is late', async () => {
  const { counter, amounts } = openOrder();
  await counter.delay(SEARCH, 50);
  // Even counts scan water and odd ones apples, which makes 15 of each out of 30.
  for (let count = 0; count < 30; count++) await counter.scan(barcode(count % 2 ? APPLES : WATER));
  await vi.waitFor(() => expect(amounts()).toEqual([15, 15]));
  // Thirty scans may cost only two searches, one for each code.
  expect(await counter.sent(SEARCH)).toHaveLength(2);
});

it('takes a thing by its whole number, and asks again for a code that was refused', async () => {
  const { counter, page, amounts } = openOrder();
  const scan = (code: string) => page.dispatch(StockReceiptEditAction.onScanGunResult(code));
  const sounds = async () => (await counter.calls('retail_scanner_channel')).map(({ method }) => method);
  await counter.refuse(SEARCH, { code: 1, message: '稍后再试' });
  // The refused scan has to reject and leave no answer behind, or the second scan of the same code
  // could not succeed.
  await expect(scan('EJ2401')).rejects.toThrow('稍后再试');
  await scan('EJ2401');
  expect(amounts()).toEqual([1]);
  expect(page.state.goodsList[0]?.appSerialNos).toEqual(['EJ2401']);
  expect(await sounds()).toEqual(['playVoiceError', 'playVoiceSuccess']);
});
