/*
 * Checks what the widget sends for a single operation that the order has marked as disabled.
 */
import { expect, it, vi } from 'vitest';
import { render } from '@/toolkit/render_for_test';
import { DetailButton } from '@/trade_common_plugin/feature/order/model/detail/order_detail';
import { OrderDetailAction } from '@/trade_common_plugin/feature/order/widget/detail_iii/order_detail_action';
import { RightBtnWidget } from './right_btn_widget';

it('sends an operation once for a double tap, and lets the order say why it can’t be done', async () => {
  const dispatch = vi.fn(async () => {});
  // disable is set, and the tap is still expected to send the operation.
  const close = new DetailButton({ title: '关闭订单', event: 'operation?code=close', disable: true });
  const { getByRole } = render(
    <RightBtnWidget operations={[close]} showPrintDiagnosis={false} dispatch={dispatch} />,
  );
  await getByRole('button', { name: '关闭订单' }).dblClick();
  // Two clicks, one call: the guard around choose drops the second.
  expect(dispatch.mock.calls).toEqual([[OrderDetailAction.operate(close)]]);
});
