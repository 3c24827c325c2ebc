import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { StockFlowService } from './stock_flow_service';

it('each movement begins where the one before it ended', async () => {
  const counter = demoHost();
  const { items } = await StockFlowService.requestStockFlowList({ page: 1, skuNo: 'S800001' });
  const befores = items?.slice(0, -1).map(({ before }) => before);
  expect(befores?.length).toBeGreaterThan(5);
  expect(befores).toEqual(items?.slice(1).map(({ after }) => after));
  await StockFlowService.requestStockFlowList({ page: 2, businessTypes: [5, 6] }).catch(() => null);
  const asked = await counter.sent('korvex.retail.stock.biz.stockbill.api/1.0.0/search');
  expect(asked).toEqual([
    { page_no: 1, page_size: 20, sku_no: 'S800001' },
    { page_no: 2, page_size: 20, business_types: '[5, 6]' },
  ]);
});

it('lists the kinds of orders by name', async () => {
  demoHost();
  const types = await StockFlowService.requestStockFlowBusinessTypeList();
  expect(types.map(({ businessDetailType }) => businessDetailType)).toEqual(expect.arrayContaining([21, 43]));
});
