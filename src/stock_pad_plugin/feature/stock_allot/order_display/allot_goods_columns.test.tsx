/*
 * Renders the goods table of a transfer in the real grid and checks two rules of its columns: when
 * lots are shown, and when a price carries a tip. `show` builds the order from JSON, so the tests
 * also pass through the parsing of the model.
 */
import { expect, it } from 'vitest';
import { GoodsGrid } from '@/common_plugin/widget/goods_grid';
import { StockAllotStatus } from '@/stock_common_plugin/feature/stock_allot/model/allot_enum';
import { AllotOrder } from '@/stock_common_plugin/feature/stock_allot/model/allot_order';
import { render } from '@/toolkit/render_for_test';
import { allotGoodsColumns } from './allot_goods_columns';

const { checkPending, inPending } = StockAllotStatus;

/** The table of a transfer at its own prices. */
function show(status: StockAllotStatus, items: object[]) {
  const lines = items.map((item) => ({ skuId: 1, unit: '盒', ...item }));
  const order = AllotOrder.fromJson({ status, price_type: 2, business_order_items: lines });
  const columns = allotGoodsColumns(order, async () => {});
  return render(<GoodsGrid columns={columns} lines={order.businessOrderItems ?? []} />);
}

it('shows the lots of a SKU once: where it has two lines, each has its own quantity alone', async () => {
  // Both lines belong to SKU 1, so neither can claim the lot and they show 3盒 and 2盒. `alone` is
  // the only line of SKU 2 and shows NN2401 with the lot's 5盒. The pattern below skips amounts
  // that start with zero.
  const [one, other] = [3000, 2000].map((actualOutNum) => ({
    ...{ actualOutNum, isLotCodeItem: 1 },
    outLotCodes: [{ lot_code: 'NN2401', stock_num_str: '5' }],
  }));
  const alone = { ...one, skuId: 2, actualOutNum: 5000 };
  const { container } = show(inPending, [one, alone, other] as object[]);
  expect(container.textContent?.match(/NN2401|[1-9]盒/g)).toEqual(['3盒', 'NN2401', '5盒', '2盒']);
});

// 25.2 and 25.20 differ as text but not as decimals, so there is no tip. A price that is null or
// masked cannot be compared and gives none either.
it.each([
  ['25.2', '24.5', 1],
  ['25.2', '25.20', 0],
  ['25.2', null, 0],
  ['***', '24.5', 0],
])('a price of %s, asked for as %s, has changed: %s', (now, before, tips) => {
  const line = { withTaxDeliveryPriceStr: now, originWithTaxDeliveryPriceStr: before };
  const { container } = show(checkPending, [line]);
  expect(container.querySelectorAll('[aria-label="说明"]')).toHaveLength(tips);
});
