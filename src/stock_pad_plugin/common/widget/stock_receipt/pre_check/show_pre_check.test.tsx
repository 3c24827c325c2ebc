/*
 * Opens the pre-check popup with three failed lines, sets the first two to 0 and leaves by each of
 * three ways. Each time the order must get exactly the changed lines, in a single update, whether
 * they can be sent now or not.
 */
import { expect, it, vi } from 'vitest';
import { Loaded } from '@/common_plugin/load';
import { StockOutOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_out_order_goods';
import { appLayers, Layers } from '@/toolkit/page_container';
import { copyWith } from '@/toolkit/page_store';
import { render } from '@/toolkit/render_for_test';
import type { OrderEditKind } from '../edit_main';
import { OrderEditState } from '../edit_main';
import { showPreCheck } from './show_pre_check';

type Screen = ReturnType<typeof render>;
type Order = OrderEditState<object, StockOutOrderGoods, object>;

/** Of a stock check, say: nothing on the shelf is a count, too. */
const kind = {
  initGoodsSegment: () => [
    {
      title: '数量',
      cell: (_, row) => (
        <button type="button" onClick={() => row.change((now) => Object.assign(now, { appAmount: 0 }))}>
          没有
        </button>
      ),
    },
  ],
  orderItemIsMatchCheck: (_, { appAmount, skuId }) => appAmount === 0 && skuId !== 2,
} as Partial<OrderEditKind<Order>> as OrderEditKind<Order>;

it.each([
  ['更新', (screen: Screen) => screen.getByRole('button', { name: '更新' }).click()],
  ['×', (screen: Screen) => screen.getByRole('button', { name: '关闭' }).click()],
  ["the system's back", async () => appLayers.dismissTop()],
])('hands back by %s what was changed, also what still cannot be sent', async (_, leave) => {
  const start = Object.assign(new Loaded(() => ({}) as never, false, null), { value: true as const });
  const order = copyWith(new OrderEditState({ detail: {} }) as Order, { start, shop: {} });
  const failedItems = [1, 2, 3].map((skuId) => new StockOutOrderGoods({ skuId, amountStr: '2' }));
  const update = vi.fn();
  const screen = render(<Layers stack={appLayers}>{null}</Layers>);
  const closed = showPreCheck(null, kind, order, { failedItems, orderLines: () => failedItems, update });
  for (const line of [0, 1]) await screen.getByText('没有').nth(line).click();
  // The popup works on copies: the line that was passed in still has its "2", which reads 2000
  // here.
  expect(failedItems[0]?.appAmount).toBe(2000);
  await leave(screen);
  appLayers.closeAll();
  await closed;
  expect(update.mock.calls).toMatchObject([[[1, 2].map((skuId) => ({ skuId, appAmount: 0 }))]]);
});
