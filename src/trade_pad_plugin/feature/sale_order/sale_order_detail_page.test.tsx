/*
 * Renders the whole page and opens the relation picker from a button of the order, to check which
 * persons it offers.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { Velmor } from '@/mediator_common_plugin';
import { MemberPadService } from '@/mediator_pad_plugin';
import { appLayers, Layers } from '@/toolkit/page_container';
import { PageView } from '@/toolkit/page_store';
import { render } from '@/toolkit/render_for_test';
import { SaleOrder } from './sale_order_detail_page';

it('offers the relations that have an id where nobody is marked yet', async () => {
  const counter = demoHost();
  // 'x' can't be read as an id and falls back to 0, which the handler filters out; 611 stays.
  const getRelationTemplateList = async () => [
    { relationPersonId: 'x', relationAppellation: '爸爸' },
    { relationPersonId: 611, relationAppellation: '妈妈' },
  ];
  // Must be registered before the tap, because the handler then asks for the service.
  Velmor.registerService(MemberPadService, () => ({ getRelationTemplateList }));
  // Nothing follows selected=, so the list of marked persons is read as empty.
  const mark = { title: '标记', event: 'operation?code=birthday_relation&selected=' };
  await counter.answer('korvex.retailapp.sale.order.query.detail/1.0.0', {
    title: '',
    body: { sections: [[{ type: 'normalInfo', title: '关系人', buttons: [mark] }]] },
  });
  const { getByRole } = render(
    <Layers stack={appLayers}>
      <PageView page={SaleOrder} args={{ orderNo: 'E1' }} />
    </Layers>,
  );
  await expect.element(getByRole('heading', { name: '订单详情' })).toBeVisible();
  await getByRole('button', { name: '标记' }).click();
  await expect.element(getByRole('button', { name: '妈妈' })).toBeVisible();
  await expect.element(getByRole('button', { name: '爸爸' })).not.toBeInTheDocument();
});
