import { useContext } from 'preact/compat';
import type { Anchor, LayerView } from './layer';
import type { LayerEntry } from './layer_stack';
import { layerOf, layersOf, OwnLayer, openLayer } from './open_layer';
import { OpenPage } from './open_page';
import { isDoubleTap, resultOf, swallowed } from './opening';
import { pageContainer } from './page_container';
import type { PageArguments } from './route';

/**
 * Opens a further page on top of the anchor's page, as a part of it: it closes with that page, and may be handed
 * live objects. Resolves with its result when it closes; null when it has none.
 *
 *     const rule = await openPage(anchor, '//device/print_rule_choose', { printId });
 *     const remark = await openPage<string>(anchor, (page) => <RemarkPage onSave={page.close} />);
 *
 * A name that is not ours opens a page of the host.
 */
export function openPage(anchor: Anchor, name: string, args?: PageArguments | null): Promise<unknown>;
export function openPage<Result>(anchor: Anchor, view: LayerView<Result>): Promise<Result | null>;
export function openPage(anchor: Anchor, page: string | LayerView, args: PageArguments | null = null) {
  if (typeof page !== 'string') return resultOf(openLayer(anchor, { kind: 'page' }, page));
  if (isDoubleTap(layersOf(anchor), page)) return swallowed();
  const build = pageContainer.builderOf(page);
  if (!build) return pageContainer.push(page, args);
  return resultOf(openLayer(anchor, { kind: 'page', name: page }, () => build(page, args, null)));
}

/**
 * Closes what the anchor stands in: the pop-up, the panel, the further page, else the page of the container.
 * Called twice, it closes nothing more.
 */
export function closePage(anchor: Anchor, result?: unknown) {
  const layer = layerOf(anchor);
  if (layer instanceof OpenPage) pageContainer.closeItself(layer, result);
  else layer?.close(result);
}

/**
 * Keeps the anchor's page on the screen for some milliseconds after it has closed, and resolves when it closes: for
 * what the host shows in the page, and must take away before the page goes.
 */
export async function lingerAfterClosing(anchor: Anchor, leaving: number): Promise<void> {
  const layer = layerOf(anchor);
  if (!layer) return new Promise(() => {});
  layer.leaving = Math.max(layer.leaving, leaving);
  await layer.closed;
}

/** Whether closing leads back to a page of ours, as a back arrow promises. */
export const canPop = (anchor: Anchor) => leadsBack(layerOf(anchor));

/** `canPop` for the component that asks, from its first drawing on. */
export const useCanPop = () => leadsBack(useContext(OwnLayer));

const leadsBack = (layer: LayerEntry | undefined) =>
  layer instanceof OpenPage ? pageContainer.isOpenedByUs(layer) : !!layer;

/** Whether the anchor's page is the one in use: under its own pop-ups it is, under a further page it isn't. */
export function isOnTop(anchor: Anchor): boolean {
  if (!anchor) return true;
  return (
    anchor.isConnected && !anchor.closest('[data-covered], [data-closing]') && !pageContainer.hostIsOnTop
  );
}

/** Whether the page in use is a further one of ours above the anchor's. */
export const isCovered = (anchor: Anchor) =>
  !!anchor?.closest('[data-covered]') && !pageContainer.hostIsOnTop;

/** The pop-up that the anchor stands in; null when it stands in its page itself. */
export function popUpOf(anchor: Anchor): Element | null {
  const layer = anchor?.closest('[data-layer]');
  return layer && layer.getAttribute('data-layer') !== 'page' ? layer : null;
}
