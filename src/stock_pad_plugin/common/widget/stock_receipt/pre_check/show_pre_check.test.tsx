import { expect, it, vi } from 'vitest';
import { render } from 'vitest-browser-preact';
import { Loaded } from '@/common_plugin/load';
import { StockOutOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_out_order_goods';
import { appLayers, Layers } from '@/toolkit/page_container';
import { copyWith } from '@/toolkit/page_store';
import type { OrderEditKind } from '../edit_main';
import { OrderEditState } from '../edit_main';
import { showPreCheck } from './show_pre_check';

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

it('hands back a mended line with nothing in it, where that can be sent', async () => {
  const start = Object.assign(new Loaded(() => ({}) as never, false, null), { value: true as const });
  const order = copyWith(new OrderEditState({ detail: {} }) as Order, { start, shop: {} });
  const line = new StockOutOrderGoods({ skuId: 1, amountStr: '2' });
  const update = vi.fn();
  const screen = await render(<Layers stack={appLayers}>{null}</Layers>);
  const closed = showPreCheck(null, kind, order, { failedItems: [line], orderLines: () => [line], update });
  await screen.getByText('没有').click();
  expect(line.appAmount).toBe(2000);
  await screen.getByRole('button', { name: '更新' }).click();
  await closed;
  expect(update).toHaveBeenCalledWith([expect.objectContaining({ uniqueId: line.uniqueId, appAmount: 0 })]);
});
