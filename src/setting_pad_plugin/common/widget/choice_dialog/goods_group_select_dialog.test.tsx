/*
 * Checks that ticking a group first looks at what lies below it. The rule names a subgroup from
 * the start: when the load succeeds the tick must be refused, and when it fails the tick must
 * stand.
 */
import { expect, it, onTestFinished } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { appLayers, Layers } from '@/toolkit/page_container';
import { render } from '@/toolkit/render_for_test';
import { SaleChannelEnum } from '../../definition/sale_channel_enum';
import { PrintRuleDataRelItem } from '../../model/print_rule_response';
import { GoodsGroupData } from '../../utils/goods_group_data';
import { showGoodsGroupSelectDialog } from './goods_group_select_dialog';

const BELOW = 'korvex.item.group.manage.sub.query/4.0.0';

/** The rule names a group below 生鲜, on a channel where nobody has asked yet what stands below that. */
async function openDialog() {
  const counter = demoHost();
  const page = render(
    <Layers stack={appLayers}>
      <h1>打印规则</h1>
    </Layers>,
  );
  // The layers are shared by the whole module, so a dialog left open would still be there in the
  // next test.
  onTestFinished(() => appLayers.closeAll());
  const channel = SaleChannelEnum.ONLINE;
  const relations = [new PrintRuleDataRelItem({ type: 1, dataId: 600101, dataType: channel })];
  const data = await GoodsGroupData.query(channel, relations);
  // Not awaited, because the promise settles only when the dialog closes.
  const chosen = showGoodsGroupSelectDialog(page.getByRole('heading').element(), { data, relations });
  const group = page.getByRole('checkbox', { name: '生鲜' });
  return { ...page, counter, chosen, group };
}

it('ticks no group together with one below it that had not been loaded', async () => {
  const { getByText, group } = await openDialog();
  await group.click();
  await expect.element(getByText('父子分组不能同时选中')).toBeVisible();
  await expect.element(group).not.toBeChecked();
});

it('ticks a group also when what stands below it cannot be loaded', async () => {
  const { counter, group } = await openDialog();
  // The failed load is passed on after the tick and may end as an unhandled rejection, which the
  // test runner would report as an error.
  window.addEventListener('unhandledrejection', (event) => event.preventDefault(), { once: true });
  counter.fail(BELOW);
  await group.click();
  await expect.element(group).toBeChecked();
});
