/*
 * Takes the attribute page through one switch that succeeds, one that is refused and one whose
 * answer is lost. What is sent and what the page then shows are both checked, and the page is
 * opened anew in between, so that the state comes from a load and not from the earlier dispatch.
 */
import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { closeStarted, startPage } from '@/toolkit/page_store';
import { GoodsAttributeEditPage } from './goods_attribute_edit_page';
import { GoodsAttributeEditAction, groupsOf, searchProperty } from './goods_attribute_edit_state';

const CHANGE = 'korvex.item.prop.update.status/1.0.0';

async function open() {
  const page = startPage(GoodsAttributeEditPage);
  await vi.waitFor(() => expect(page.state.properties.value?.length).toBeGreaterThan(0));
  /** The row of the pearls, which are there twice. */
  const pearls = () => {
    // The search matches any name that contains the text, so the exact name still has to be picked
    // from the groups.
    const [found] = searchProperty('珍珠', page.state.properties.value ?? []);
    return found && groupsOf(found).find(({ textName }) => textName === '珍珠');
  };
  return { page, pearls };
}

it('turns off all values of a name, for good', async () => {
  const counter = demoHost();
  const { page, pearls } = await open();
  const row = pearls();
  if (!row) expect.fail('there are no pearls');
  expect(row.isOn).toBe(true);
  await page.dispatch(GoodsAttributeEditAction.updatePropertySwitch(row));
  const [sent] = (await counter.sent(CHANGE)) as { prop_text_id_list: { status: number }[] }[];
  // One row stands for two values here, so one switch has to send two statuses.
  expect(sent?.prop_text_id_list.map(({ status }) => status)).toEqual([0, 0]);
  expect(pearls()?.isOn).toBe(false);
  closeStarted();
  expect((await open()).pearls()?.isOn).toBe(false);

  await counter.refuse(CHANGE, { code: 500, message: '系统繁忙' });
  const again = await open();
  const off = again.pearls();
  if (off)
    await expect(again.page.dispatch(GoodsAttributeEditAction.updatePropertySwitch(off))).rejects.toThrow();
  expect(again.pearls()?.isOn).toBe(false);
  await counter.lose(CHANGE);
  if (off)
    await expect(again.page.dispatch(GoodsAttributeEditAction.updatePropertySwitch(off))).rejects.toThrow();
  // The rejection comes first and the row turns on some time later, hence the poll.
  await expect.poll(() => again.pearls()?.isOn).toBe(true);
});
