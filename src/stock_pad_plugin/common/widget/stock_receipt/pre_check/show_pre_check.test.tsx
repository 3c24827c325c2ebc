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
  orderItemIsMatchCheck: (_, { appAmount }) => appAmount === 0,
} as Partial<OrderEditKind<Order>> as OrderEditKind<Order>;

it.each([
  ['更新', (screen: Screen) => screen.getByRole('button', { name: '更新' }).click()],
  ['×', (screen: Screen) => screen.getByRole('button', { name: '关闭' }).click()],
  ["the system's back", async () => appLayers.dismissTop()],
])('hands back by %s what was mended, also to nothing where that can be sent', async (_, leave) => {
  const start = Object.assign(new Loaded(() => ({}) as never, false, null), { value: true as const });
  const order = copyWith(new OrderEditState({ detail: {} }) as Order, { start, shop: {} });
  const [line, other] = [1, 2].map((skuId) => new StockOutOrderGoods({ skuId, amountStr: '2' })) as [
    StockOutOrderGoods,
    StockOutOrderGoods,
  ];
  const update = vi.fn();
  const screen = render(<Layers stack={appLayers}>{null}</Layers>);
  const failedItems = [line, other];
  const closed = showPreCheck(null, kind, order, { failedItems, orderLines: () => failedItems, update });
  await screen.getByText('没有').first().click();
  expect(line.appAmount).toBe(2000);
  await leave(screen);
  appLayers.closeAll();
  await closed;
  expect(update.mock.calls).toEqual([[[expect.objectContaining({ uniqueId: line.uniqueId, appAmount: 0 })]]]);
});
