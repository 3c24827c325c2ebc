/*
 * Renders the store list page in a browser on the demo host and checks that a search narrows the
 * list and that emptying the field brings the other stores back without another submit.
 */
import { expect, it } from 'vitest';
import { userEvent } from 'vitest/browser';
import { demoHost } from '@/counter/demo_host';
import { ShopCommonModule } from '@/shop_common_plugin/module/shop_common_module';
import { appLayers, Layers } from '@/toolkit/page_container';
import { PageView } from '@/toolkit/page_store';
import { render } from '@/toolkit/render_for_test';
import { VerifyStoreListPage } from './verify_store_list_page';

it('shows all stores again once the search field is emptied', async () => {
  // The host and the services come first, because the page asks for its stores as soon as it is
  // shown.
  demoHost();
  ShopCommonModule.setup();
  const { getByPlaceholder, getByRole, getByText } = render(
    <Layers stack={appLayers}>
      <PageView page={VerifyStoreListPage} />
    </Layers>,
  );
  const other = getByText('青禾生活·城西店');
  await expect.element(other).toBeVisible();
  await getByPlaceholder('搜索门店名称').fill('南山');
  await userEvent.keyboard('{Enter}');
  // Without this step the last check would pass even if the search had never changed the list.
  await expect.element(other).not.toBeInTheDocument();
  await getByRole('button', { name: '清空' }).click();
  await expect.element(other).toBeVisible();
});
