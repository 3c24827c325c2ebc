/*
 * Runs the service against a demo host, which answers requests and keeps what was sent. One test
 * follows a SKU's stock from movement to movement and compares the requests; the other filters by
 * a single type and compares names.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { currentStore } from '@/counter/shop/organisation/stores';
import { listedGoods } from '@/counter/shop/stock/goods';
import { stockOf } from '@/counter/shop/stock/stock_of';
import { StockFlowService } from './stock_flow_service';

it('each movement begins where the one before it ended', async () => {
  const counter = demoHost();
  const { items } = await StockFlowService.requestStockFlowList({ page: 1, skuNo: 'S800001' });
  const [good] = listedGoods();
  // The latest movement comes first, so its end must be the stock that the shop has now.
  expect(items?.[0]?.after).toBe(stockOf(currentStore().id, good?.id ?? 0));
  const befores = items?.slice(0, -1).map(({ before }) => before);
  // Two empty lists would be equal too, so the comparison below needs some movements to mean
  // anything.
  expect(befores?.length).toBeGreaterThan(5);
  expect(befores).toEqual(items?.slice(1).map(({ after }) => after));
  // Only what this request sends matters, so a failed answer is ignored.
  await StockFlowService.requestStockFlowList({ page: 2, businessTypes: [5, 6] }).catch(() => null);
  const asked = await counter.sent('korvex.retail.stock.biz.stockbill.api/1.0.0/search');
  expect(asked).toEqual([
    { page_no: 1, page_size: 20, sku_no: 'S800001' },
    { page_no: 2, page_size: 20, business_types: '[5, 6]' },
  ]);
});

it('shows what was lost, by the type that is named so', async () => {
  demoHost();
  const types = await StockFlowService.requestStockFlowBusinessTypeList();
  const loss = types.find(({ businessDetailType }) => businessDetailType === 43);
  const { items } = await StockFlowService.requestStockFlowList({
    page: 1,
    skuNo: 'S800003',
    businessTypes: [43],
  });
  expect(new Set(items?.map(({ businessDetailName }) => businessDetailName))).toEqual(new Set([loss?.name]));
});
