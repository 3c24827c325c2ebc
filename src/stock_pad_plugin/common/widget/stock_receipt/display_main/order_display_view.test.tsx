/*
 * Renders a whole order page in a browser and follows one list through three refreshes fired on
 * the event bus: one with a new first order, one with the same orders, and one whose request
 * fails. The variables `orders` and `status` play the server: the test changes them before each
 * refresh, and the kind reads them when it is asked.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { QelEventBus } from '@/common_plugin/qel_event_bus';
import { demoHost } from '@/counter/demo_host';
import { ServiceError } from '@/qel_net_plugin';
import { appLayers, Layers } from '@/toolkit/page_container';
import { PageView } from '@/toolkit/page_store';
import { render } from '@/toolkit/render_for_test';
import { wait } from '@/toolkit/wait';
import { OrderDisplayAction } from '../../../definition/order_display_action';
import { orderDisplayPage } from './order_display_page';

/**
 * Twenty names in a row: `names(100)` gives DB100 to DB119.
 */
const names = (first: number) => Array.from({ length: 20 }, (_, at) => `DB${first + at}`);

it('after a job brings the order that opens into sight, or shows the old one anew where the list fails', async () => {
  demoHost();
  let orders: string[] | null = names(100);
  let status = '待审核';
  const TransferPage = orderDisplayPage<string, string, string>({
    title: '调拨单',
    hears: 'transfer',
    init: async () => 'shop',
    list: () => ({ emptyText: '暂无调拨单', filters: [] }),
    async requestList({ page }) {
      if (!orders) throw new ServiceError({ message: '系统繁忙' });
      return { items: page === 1 ? orders : [] };
    },
    keyOf: String,
    convertToPageItem: (bizBillNo) => ({ bizBillNo, status: { text: '' }, contents: [], description: [] }),
    requestOrderDetail: async (row) => `${row} ${status}`,
    detailTitle: () => '调拨单详情',
    convertDetail: ({ order }) => <h1>{order}</h1>,
  });
  const page = render(
    <div style={{ position: 'fixed', inset: 0 }}>
      <Layers stack={appLayers}>
        <PageView page={TransferPage} />
      </Layers>
    </div>,
  );
  onTestFinished(() => appLayers.closeAll());
  const row = (name: string) => page.getByRole('button', { name });
  // The name need only be a part of the heading, so "DB100" also finds "DB100 待审核".
  const opened = (name: string) => expect.element(page.getByRole('heading', { name })).toBeVisible();
  await opened('DB100');
  await expect.element(row('DB105')).toBeInTheDocument();
  row('DB105').element().scrollIntoView();
  await row('DB105').click();
  await opened('DB105');
  // Now DB99 to DB118: a new order stands first, above where the list was scrolled to for DB105.
  orders = names(99);
  QelEventBus.eventBus.fire(OrderDisplayAction.onListRefresh('transfer'));
  await opened('DB99');
  await expect.element(row('DB99')).toBeInViewport();

  // With the same order still open the list stays where the clerk has scrolled to.
  await userEvent.wheel(row('DB99'), { delta: { y: 5000 } });
  await expect.element(row('DB118')).toBeInViewport();
  status = '已审核';
  QelEventBus.eventBus.fire(OrderDisplayAction.onListRefresh('transfer'));
  await opened('DB99 已审核');
  // Gives a late jump of the list time to happen, which the next check would otherwise miss.
  await wait(300);
  await expect.element(row('DB118')).toBeInViewport();

  orders = null;
  status = '已作废';
  // The failed list request ends as an unhandled rejection. `preventDefault` keeps it from being
  // reported as an error, and the count at the end shows that it did come up.
  const heard = vi.fn((event: Event) => event.preventDefault());
  window.addEventListener('unhandledrejection', heard, { once: true });
  QelEventBus.eventBus.fire(OrderDisplayAction.onListRefresh('transfer'));
  await opened('DB99 已作废');
  expect(heard).toHaveBeenCalledOnce();
});
