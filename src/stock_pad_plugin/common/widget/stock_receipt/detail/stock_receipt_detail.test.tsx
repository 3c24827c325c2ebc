/*
 * Brings an order to its end twice in a browser: the first load fails and leaves a hint to retry,
 * the second succeeds and ends the list.
 */
import { expect, it, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from '@/toolkit/render_for_test';
import { StockReceiptDetail } from './stock_receipt_detail';

it('says at its end that further lines could not be loaded, and asks again for them there', async () => {
  // `loadMore` doesn't catch the failed dispatch, so the rejection can reach the window, where the
  // test runner would count it as an error.
  window.addEventListener('unhandledrejection', (event) => event.preventDefault(), { once: true });
  const dispatch = vi.fn().mockRejectedValueOnce(new Error('No connection')).mockResolvedValue(true);
  const page = render(
    <div style={{ height: 400 }}>
      <StockReceiptDetail hasMore dispatch={dispatch}>
        <div style={{ height: 1000 }} />
      </StockReceiptDetail>
    </div>,
  );
  const list = page.container.querySelector('[tabindex]') as HTMLElement;
  // More than the list can scroll; the browser stops at its end.
  list.scrollTop = 1000;
  await expect.element(page.getByText('加载失败，上拉重试')).toBeInViewport();
  await userEvent.wheel(list, { delta: { y: 100 } });
  await expect.element(page.getByText('没有更多内容了')).toBeInViewport();
  expect(dispatch).toHaveBeenCalledTimes(2);
});
