import { expect, vi } from 'vitest';
import type { Loaded } from '@/common_plugin/load';
import type { PageArguments } from '@/toolkit/page_container';
import { type Page, startPage } from '@/toolkit/page_store';
import { BottomBarEffectAction } from '../edit/bottom_bar_state';
import { StockReceiptEditAction } from '../scan/scan_effects';

/** Only for unit tests: the editor of an order, and what a clerk does in all of them. */
export function openEditor<State>(editor: Page<State>, args: PageArguments = {}) {
  const page = startPage(editor, args);
  return {
    page,
    scan: (code: string) => page.dispatch(StockReceiptEditAction.onScanGunResult(code)),
    commit: () => page.dispatch(BottomBarEffectAction.onCommit()),
    draft: () => page.dispatch(BottomBarEffectAction.onDraft()),
  };
}

/** Opens it, and waits for the order. */
export async function startEditor<State extends { start: Loaded<unknown, unknown> }>(
  editor: Page<State>,
  args?: PageArguments,
) {
  const opened = openEditor(editor, args);
  const { page } = opened;
  await vi.waitFor(() => expect(page.state.start.error ?? page.state.start.value).toBe(true));
  return opened;
}
