/*
 * Checks the header of a transfer form in a real browser: which store can be changed when copying
 * or reviewing, and what becomes of the carrier after a visit to the logistics page. The forms are
 * rendered from `allotReceipt` and `LogisticsItems` with a mocked `change`, so the tests see both
 * the state of the buttons and every change the form would make.
 */
import { expect, it, vi } from 'vitest';
import { page } from 'vitest/browser';
import { QelNavigator } from '@/qel_route_plugin';
import { StockAllotStatus } from '@/stock_common_plugin/feature/stock_allot/model/allot_enum';
import { AllotOrder } from '@/stock_common_plugin/feature/stock_allot/model/allot_order';
import { render } from '@/toolkit/render_for_test';
import { StockReceiptOrderEditType } from '../../common/definition/stock_receipt_order_edit_type';
import { allotVariants } from './allot_variants';
import { buildBasicInfo } from './apply/allot_header';
import { allotReceipt } from './apply/allot_receipt';
import type { AllotShop } from './apply/allot_shop';
import { LogisticsItems } from './in_out/logistics_items';

const button = (name: string | RegExp) => page.getByRole('button', { name });

// The transfer goes from store 1 to store 2. Shop 1 is the sender and may change only the
// receiving side, shop 2 the reverse. Shop 3 is neither, so both sides are open and no way can be
// told.
it.each([
  ['the sender', 1, ['调入'], '申请调出'],
  ['the receiver', 2, ['调出'], '申请调入'],
  ['the head office', 3, ['调出', '调入'], undefined],
])('%s copies a transfer, and stays where it is', async (_, lpnId, free, way) => {
  const detail = new AllotOrder({ fromLpnId: 1, toLpnId: 2 });
  const shop = { lpnId, canInnerAllot: false } as AllotShop;
  const change = vi.fn();
  const order = { detail, shop, editType: StockReceiptOrderEditType.copy, isBegun: true };
  render(<form>{allotReceipt(order, change, allotVariants.apply).rows}</form>);
  for (const side of ['调出', '调入']) {
    const row = button(`${side}仓库/门店`);
    if (free.includes(side)) await expect.element(row).toBeEnabled();
    else await expect.element(row).toBeDisabled();
  }
  const shown = buildBasicInfo(detail, shop, allotVariants.apply);
  expect(shown.find(({ label }) => label === '调拨方式')?.value).toBe(way);
  // Where no way is told, the form has a button for it. Pressing it on a copy must leave the
  // stores as they are.
  if (!way) await button(/^申请调出/).click();
  // Covers the rendering as well: showing a copy must not change it either.
  expect(change).not.toHaveBeenCalled();
});

it.each(['apply', 'send'] as const)(
  'the other store stays open during the review unless the transfer is only applied for (%s)',
  async (name) => {
    // The shop below has id 1 and is the sender, which makes the receiving store the other one.
    // The status puts the transfer under review, and only the variant differs between the two
    // runs.
    const detail = new AllotOrder({ fromLpnId: 1, toLpnId: 2, status: StockAllotStatus.checkPending });
    const order = {
      detail,
      shop: { lpnId: 1 } as AllotShop,
      editType: StockReceiptOrderEditType.edit,
      isBegun: true,
    };
    render(<form>{allotReceipt(order, vi.fn(), allotVariants[name]).rows}</form>);
    const other = button('调入仓库/门店');
    if (name === 'apply') await expect.element(other).toBeDisabled();
    else await expect.element(other).toBeEnabled();
  },
);

it('keeps the carrier when the answer names no other one', async () => {
  // Stands in for the logistics page: its answer holds nothing but an extra company with a name,
  // while the order already has carrier 7.
  const push = vi.spyOn(QelNavigator, 'push').mockResolvedValue({ extra_company: { name: '同城速递' } });
  const order = new AllotOrder({ logisticsType: 1, logisticsCompanyId: 7, logisticsCompanyName: '顺路快运' });
  const change = vi.fn();
  render(<LogisticsItems order={order} change={change} />);
  await button(/^物流公司/).click();
  // The answer arrives through a promise after the click, so the check has to wait. Exactly one
  // call with null is expected, and none that carries another carrier.
  await vi.waitFor(() => expect(change).toHaveBeenCalledExactlyOnceWith(null));
  push.mockRestore();
});
