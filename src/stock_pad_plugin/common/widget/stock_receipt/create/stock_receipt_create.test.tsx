/*
 * Runs the create popup in a browser to pin down when a tap on the barrier may close it. One
 * minimal kind serves two orders in turn: the untouched one gives null, the one with a remark
 * outlives the tap and gives its header through the button.
 */
import { expect, it } from 'vitest';
import { page as browser, userEvent } from 'vitest/browser';
import { appLayers, Layers } from '@/toolkit/page_container';
import { render } from '@/toolkit/render_for_test';
import { OrderEditState } from '../edit_main/order_edit_state';
import { RemarkItem } from './header_items';
import { StockReceiptCreate } from './stock_receipt_create';

type Order = OrderEditState<{ remark: string | null }, never, object>;

const kind: Parameters<typeof StockReceiptCreate.edit<Order>>[1] = {
  bizType: 'orderOut',
  initState: () => ({ detail: { remark: null } }),
  init: async () => ({}),
  initReceiptView: ({ detail }, change) => ({
    title: '新建其他出库单',
    button: '下一步',
    rows: <RemarkItem detail={detail} change={change} />,
  }),
};

it('a tap beside a new order closes it only as long as nothing has been entered', async () => {
  render(<Layers stack={appLayers}>{null}</Layers>);
  const open = () => StockReceiptCreate.edit(null, kind, new OrderEditState({ detail: { remark: null } }));
  // Near the corner, as a click without a position goes to the centre, where the popup may lie.
  const tapBeside = () =>
    userEvent.click(document.querySelector('[data-barrier]') as Element, { position: { x: 5, y: 5 } });
  const untouched = open();
  await expect.element(browser.getByText('新建其他出库单')).toBeVisible();
  await tapBeside();
  expect(await untouched).toBeNull();

  const order = open();
  await browser.getByRole('textbox', { name: '备注' }).fill('急');
  // The typing went through `change`, which calls `keepOpen`, so this tap has to leave the popup
  // alone.
  await tapBeside();
  await browser.getByRole('button', { name: '下一步' }).click();
  expect(await order).toEqual({ remark: '急' });
});
