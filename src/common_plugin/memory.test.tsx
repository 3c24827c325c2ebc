/*
 * Checks through garbage collection that closed parts of the screen are let go: first a row whose
 * keypad has closed, then the page it stood on. A button is looked up while still on screen and
 * kept as a weak reference; after it has gone, polling forces collections until the reference is
 * empty. The page also registers with two host channels and the event bus, so what they hold of it
 * counts too.
 */
import { useState } from 'preact/compat';
import { expect, it } from 'vitest';
import { cdp, page, userEvent } from 'vitest/browser';
import { KQNumberInputOverlay, KQPopover, usePress } from '@/qelkitplugins_ui';
import { fakeHost } from '@/toolkit/host_link/fake_host';
import { Pages, pageContainer } from '@/toolkit/page_container';
import { effectTable, Lifecycle, pageOf, page as pageWith } from '@/toolkit/page_store';
import { render } from '@/toolkit/render_for_test';
import { QelEventBus } from './qel_event_bus';
import { RetailTelephoneChannel } from './service/channel/retail_telephone_channel';
import { RetailVirtualInputChannel } from './service/channel/retail_virtual_input_channel';

const tap = (name: string) => page.getByRole('button', { name, exact: true }).click();
/** `expect.element` would hold what it has seen until the test ends. */
const isShown = (text: string) => expect.poll(() => document.body.textContent?.includes(text));
/**
 * Hands out a weak reference alone, since a plain variable in the test would itself keep the
 * button alive. A name that no button has makes the `WeakRef` constructor throw.
 */
const held = (name: string) =>
  new WeakRef([...document.querySelectorAll('button')].find((item) => item.textContent === name) as Element);

/** What is left of an element that has gone from the screen. */
const leftOf = (element: WeakRef<Element>) =>
  expect.poll(
    async () => {
      // A weak reference empties only once its target is collected, so every attempt of the poll
      // asks for a collection first.
      await cdp().send('HeapProfiler.collectGarbage');
      return element.deref()?.textContent;
    },
    { timeout: 20_000 },
  );

const quiet = () => {};
const listener = { onChange: quiet, dismiss: quiet };
const limits = { minValue: 0, maxValue: 9, precisionBits: 0 };

const Tapped = ({ name, onTap }: { name: string; onTap: (on: Element) => void }) => (
  <button type="button" {...usePress((event) => onTap(event.currentTarget))}>
    {name}
  </button>
);

function Order() {
  const [hasRow, setHasRow] = useState(true);
  return (
    <>
      {hasRow && <Tapped name="数量" onTap={(row) => KQNumberInputOverlay.show(row, listener, limits)} />}
      <Tapped name="移除" onTap={() => setHasRow(false)} />
      <Tapped name="说明" onTap={(item) => KQPopover.showTipPopover(item, '提示', 200)} />
    </>
  );
}

const OrderPage = pageWith({
  initState: () => ({}),
  effects: effectTable<object>().on(Lifecycle.initState, (context) => {
    // Nothing here cancels these registrations: closing the page has to end them. `quiet` stands
    // outside the page and holds nothing of it.
    RetailVirtualInputChannel.register(context, quiet);
    RetailTelephoneChannel.register(context, quiet);
    QelEventBus.eventBus.on(Object, quiet, context);
  }),
  view: () => <Order />,
});

it('keeps no row whose keypad has closed, and no page that has closed', async () => {
  fakeHost();
  pageContainer.start({ '/': () => null, '//order': pageOf(OrderPage) });
  render(<Pages />);
  void pageContainer.push('//order');
  await tap('数量');
  await tap('5');
  await userEvent.keyboard('{Escape}');
  await isShown('5').toBe(false);
  const row = held('数量');
  // Unmounts the row that was handed to the keypad as its anchor, while the page itself stays
  // open.
  await tap('移除');
  await leftOf(row).toBeUndefined();

  await tap('说明');
  await isShown('提示').toBe(true);
  await userEvent.keyboard('{Escape}');
  await isShown('提示').toBe(false);
  // Must be taken before the pop, when the button can still be found.
  const last = held('说明');
  pageContainer.pop();
  await leftOf(last).toBeUndefined();
});
