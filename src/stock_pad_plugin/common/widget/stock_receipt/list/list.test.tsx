/*
 * Renders parts of the order list and checks two things the clerk sees: the dash that stands in
 * for missing content in a row, and the time filter's popup leaving the orders behind it undimmed.
 * The second test mounts `Layers` with `appLayers` first, because that is the stack the popup is
 * shown in.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import { TimeRangeFilter } from '@/common_plugin/widget/time_range_filter/time_range_filter';
import { appLayers, Layers } from '@/toolkit/page_container';
import { render } from '@/toolkit/render_for_test';
import { timeListFilter } from './list_filter';
import { PageItemView } from './page_item_view';

it('shows "-" for what a row has nothing of', async () => {
  const contents = [{ title: '报损原因', content: null }];
  const item = { bizBillNo: 'CK1', status: { text: '待提交' }, contents, description: [] };
  const page = render(<PageItemView item={item} isSelected={false} onSelect={vi.fn()} />);
  await expect.element(page.getByRole('button')).toHaveTextContent('报损原因-');
});

it('lets the clerk see the orders while he chooses their time', async () => {
  const { container, ...page } = render(
    <Layers stack={appLayers}>
      <button type="button">全部时间</button>
    </Layers>,
  );
  // The stack is shared by the whole module, so a popup left open would outlive this test; the
  // hook runs even when an expectation fails.
  onTestFinished(() => appLayers.closeAll());
  void timeListFilter(new TimeRangeFilter(), { title: '出库时间', params: () => ({}) }).show(
    container.querySelector('button'),
  );
  await expect.element(page.getByText('出库时间')).toBeVisible();
  const barrier = document.querySelector('[data-barrier]') as HTMLElement;
  expect(getComputedStyle(barrier).backgroundColor).toBe('rgba(0, 0, 0, 0)');
});
