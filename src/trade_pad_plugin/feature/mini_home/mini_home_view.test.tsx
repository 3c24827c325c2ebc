/*
 * Runs the real page in a browser against the demo host and checks that the search text agrees
 * with what the list was asked for, across a switch to the till's orders and back.
 */
import { expect, it } from 'vitest';
import { userEvent } from 'vitest/browser';
import { demoHost } from '@/counter/demo_host';
import { appLayers, Layers } from '@/toolkit/page_container';
import { PageView } from '@/toolkit/page_store';
import { render } from '@/toolkit/render_for_test';
import { KQTradeMiniPosOrderPage } from './mini_home_page';

it('shows what the list is searched by again once it is back from the orders of the till', async () => {
  const counter = demoHost();
  // One entry is enough to count as a kept order, even an empty one, and so the button for the
  // switch appears.
  await counter.alter('retail_trade_channel/get_offline_orders', () => '[{}]');
  const { getByRole, getByPlaceholder } = render(
    <Layers stack={appLayers}>
      <PageView page={KQTradeMiniPosOrderPage} args={{ ARGS_TRADE_SEARCH_CONTENT: '牛奶' }} />
    </Layers>,
  );
  const search = getByPlaceholder('搜索订单号/商品名称/收货人姓名/手机号');
  await getByRole('button', { name: '切换至离线订单' }).click();
  await expect.element(search).toHaveValue('');
  await search.fill('面包');
  await getByRole('button', { name: '切换至在线订单' }).click();
  await expect.element(search).toHaveValue('牛奶');
  await search.fill(' E1 ');
  await userEvent.keyboard('{Enter}');
  // Polled, as the request goes out some time after the key press. It carries E1 without the
  // blanks typed around it.
  await expect
    .poll(() => counter.sent('korvex.retail.trademanager.order.list.search/1.0.1'))
    .toContainEqual({ page_no: 1, page_size: 20, search_field: 'E1' });
});
