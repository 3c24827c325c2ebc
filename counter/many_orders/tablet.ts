import { vi } from 'vitest';
import type { OrderGoods } from '@/stock_common_plugin/feature/product/model/order_goods';
import type { EditorName } from '@/stock_pad_plugin/order_editors';
import { HostError as Refusal } from '@/toolkit/host_link';
import { wait } from '@/toolkit/wait';
import { answerCopied } from '../demo_host';
import { disturb } from './bad_network';
import type { Shop } from './busy_shop';

/** What the host asks in a dialog. */
export interface Question {
  title: string;
  allButtons: string[];
}

/** A tablet of its own in a store: the app once more, with all that it remembers. */
export async function newTablet(shop: Shop, clerk: string, store: number) {
  vi.resetModules();
  const { HostError } = await import('@/toolkit/host_link');
  const { hostForTest } = await import('@/toolkit/host_link/fake_host');
  const { appLayers } = await import('@/toolkit/page_container');
  const { closeStarted } = await import('@/toolkit/page_store');
  const { forgetOpenRequests } = await import('@/common_plugin/service/open_requests');
  const { openEditor } = await import(
    '@/stock_pad_plugin/common/widget/stock_receipt/edit_main/start_editor'
  );
  const { enterUnits, orderEditors } = await import('@/stock_pad_plugin/order_editors');
  const { StockCheckConvert } = await import(
    '@/stock_pad_plugin/feature/stock_check_edit/stock_check_convert'
  );
  // It asks in a popup of its own.
  vi.spyOn(StockCheckConvert, 'confirm').mockResolvedValue(true);

  const tell = (what: string) => void shop.story.push(`${clerk}: ${what}`);
  const tablet = {
    store,
    tell,
    toasts: [] as string[],
    /** Gives the button that the clerk presses in a dialog. */
    answer: (_: Question): string | undefined => undefined,
    /** Waits, and closes the popups that come up. */
    async until(isOver: () => boolean) {
      do {
        await wait(1000);
        const [top] = appLayers.standing();
        if (top?.options.slot !== 'loading') top?.close();
      } while (!isOver());
    },
    /** Whether the page can be used: a request may still be under way when the loading box has ended. */
    isFree: () => appLayers.standing().length === 0,
    leave: closeStarted,
    /** Opens the editor of an order, with "重试" for what fails. */
    async open(kind: EditorName, billNo: string | undefined) {
      forgetOpenRequests();
      const { page: editor, argsOf } = orderEditors[kind];
      const order = openEditor(editor, billNo ? argsOf(billNo) : {});
      const { page } = order;
      await tablet.until(() => {
        if (page.state.start.error) page.dispatch(page.state.start.reload());
        return !!page.state.start.value;
      });
      const count = (line: OrderGoods, units: number) => void page.dispatch(enterUnits(kind, line, units));
      return { ...order, count };
    },
  };

  const kept = new Map<string, unknown>();
  // biome-ignore lint/suspicious/noExplicitAny: each call has arguments of its own
  const call = async (channel: string, method: string, args: any) => {
    if (method === 'showToast') tablet.toasts.push(args.message);
    if (method === 'showNormalDialogView') return { clickedButtonTitle: tablet.answer(args) };
    if (channel === 'qel_persistence_plugin')
      return method.startsWith('get') ? (kept.get(args.key) ?? null) : void kept.set(args.key, args.value);
    if (channel === 'qel_net_plugin') disturb(shop, args, tell);
    void shop.counter.set('store', store);
    return answerCopied(channel, method, args);
  };
  hostForTest((...what) =>
    call(...what).catch((error) => {
      const { code, message, details } = Refusal.of(error);
      throw new HostError(code, message, details);
    }),
  );
  return tablet;
}
