/*
 * Renders the product grid in a browser and checks that the box for the good amount and
 * ManufacturedAmounts.of agree. It does so once after an entry is confirmed on a reloaded order,
 * and once after the plan has changed.
 */
import { expect, it, onTestFinished } from 'vitest';
import { userEvent } from 'vitest/browser';
import { GoodsGrid } from '@/common_plugin/widget/goods_grid';
import { ManufactureOrderStatus } from '@/stock_common_plugin/feature/manufacture/model/manufacture_enum';
import { ManufactureOrderDetail } from '@/stock_common_plugin/feature/manufacture/model/manufacture_order_detail';
import { appLayers, Layers } from '@/toolkit/page_container';
import { render } from '@/toolkit/render_for_test';
import { productColumns } from './manufacture_columns';
import { ManufacturedAmounts } from './manufactured_amounts';

it('shows the amount that will be booked, also one typed while the order was loaded anew', async () => {
  const amounts = new ManufacturedAmounts();
  const status = ManufactureOrderStatus.processing;
  const load = (planned: string) =>
    ManufactureOrderDetail.fromJson({
      bizBillNo: 'JG1',
      status,
      products: [{ skuId: 7, status, planInStockStr: planned }],
    });
  const view = (order: ManufactureOrderDetail) => (
    <Layers stack={appLayers}>
      <GoodsGrid
        columns={productColumns({ order, shop: { amounts, canEdit: true }, dispatch: async () => {} })}
        lines={order.products ?? []}
      />
    </Layers>
  );
  onTestFinished(() => appLayers.closeAll());
  const page = render(view(load('6')));
  const good = page.getByRole('textbox', { name: '数量' }).first();
  const shown = async (order: ManufactureOrderDetail, text: string) => {
    await expect.element(good).toHaveValue(text);
    expect(order.products?.map((line) => amounts.of(order, line).amountStr)).toEqual([text]);
  };
  await good.click();
  await page.getByRole('button', { name: '4', exact: true }).click();
  // An equal order made of new objects. The rerender comes between the key press and Enter, so the
  // cell has to survive with its keypad open for 64 to arrive.
  const again = load('6');
  page.rerender(view(again));
  await userEvent.keyboard('{Enter}');
  await shown(again, '64');
  // The plan is part of the key in ManufacturedAmounts: the 64 typed under JG1/7/6 is not found
  // under JG1/7/20, so the planned 20 shows.
  const replanned = load('20');
  page.rerender(view(replanned));
  await shown(replanned, '20');
});
