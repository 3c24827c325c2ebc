/*
 * Draws four editors in a browser with a line of long numbers, and measures that the fields show
 * them in full and that the last column has kept its place.
 */
import { expect, it, onTestFinished } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { BUSINESS } from '@/counter/shop/stock/business';
import { ORDER_STATUS, stockOrders } from '@/counter/shop/stock/stock_orders';
import { appLayers, Layers } from '@/toolkit/page_container';
import { PageView } from '@/toolkit/page_store';
import { render } from '@/toolkit/render_for_test';
import { type EditorName, orderEditors } from './order_editors';

const WATER = 800015;

const kinds: [name: EditorName, business: number, lastColumn: string][] = [
  ['报损', BUSINESS.loss, '零售价'],
  ['其他出库', BUSINESS.otherOut, '零售小计'],
  ['其他入库', BUSINESS.otherIn, '生产日期'],
  ['采购入库', BUSINESS.purchaseIn, '含税小计(元)'],
];

it.each(kinds)(
  '%s: long numbers can be read, and no column leaves for that',
  async (name, business, title) => {
    await demoHost().set('PRODUCT/product_lot_manage', true);
    const { billNo } = stockOrders.add({
      ...{
        id: stockOrders.nextId(),
        billNo: 'DJ9',
        business,
        status: ORDER_STATUS.draft,
        warehouseId: 41001,
      },
      ...{ createdAt: Date.now(), lines: [{ skuId: WATER, quantity: 123_456, cost: 1_234_567 }] },
    });
    const page = render(
      <Layers stack={appLayers}>
        <PageView page={orderEditors[name].page} args={orderEditors[name].argsOf(billNo)} />
      </Layers>,
    );
    onTestFinished(() => appLayers.closeAll());
    const amount = page.getByRole('textbox', { name: '数量' });
    // Amounts are in thousandths and costs in hundredths: 123_456 is shown as 123.456, and
    // 1_234_567 as 12345.67.
    await expect.element(amount).toHaveValue('123.456');
    const fields = [
      amount.element(),
      ...page.getByRole('button', { name: '12345.67', exact: true }).elements(),
    ];
    // Only 采购入库 shows the cost as a button. The count makes sure that the loop below measures what
    // it is meant to.
    expect(fields).toHaveLength(name === '采购入库' ? 2 : 1);
    // Content wider than its field would be cut off.
    for (const field of fields) expect(field.scrollWidth).toBeLessThanOrEqual(field.clientWidth);
    const heading = page.getByText(title, { exact: true }).element();
    const { right, top } = heading.getBoundingClientRect();
    // Asks what is on top just inside the right edge of the heading. If the column is covered, or
    // pushed out of the window, the answer is something else or null.
    expect(document.elementFromPoint(right - 1, top + 5)).toBe(heading);
  },
);
