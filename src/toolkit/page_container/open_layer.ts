import { createContext } from 'preact/compat';
import type { BackHandler } from './back_handlers';
import type { Anchor, Layer, LayerOptions, LayerView } from './layer';
import { LayerEntry, LayerStack } from './layer_stack';

/** What stands above all pages: toasts, the loading box, and what was opened without an anchor. */
export const appLayers = new LayerStack();

const stacks = new WeakMap<Element, LayerStack>();
const entries = new WeakMap<Element, LayerEntry>();

/** Called by the views, for the element that a page's layers or a single layer stand in. */
export const registerStack = (element: Element, stack: LayerStack) => void stacks.set(element, stack);
export const registerLayer = (element: Element, entry: LayerEntry) => void entries.set(element, entry);

/** The layers of the page that an element stands in. */
export const layersOf = (anchor: Anchor): LayerStack =>
  stacks.get(anchor?.closest('[data-layers]') as Element) ?? appLayers;

/** The layer, or the page of the container, that an element stands in. */
export const layerOf = (anchor: Anchor): LayerEntry | undefined =>
  entries.get(anchor?.closest('[data-layer]') as Element);

/** `layerOf` for what is being drawn, which no element stands for yet. */
export const OwnLayer = createContext<LayerEntry | undefined>(undefined);

/**
 * Opens something on top of the anchor's page:
 *
 *     const answer = await openLayer<boolean>(anchor, { kind: 'modal' }, (layer) => (
 *       <button type="button" onClick={() => layer.close(true)}>Yes</button>
 *     )).closed;
 *
 * When that page, or the layer that the anchor stands in, has closed meanwhile, nothing opens and the answer is undefined.
 */
export function openLayer<Result>(
  anchor: Anchor,
  options: LayerOptions,
  view: LayerView<Result>,
): Layer<Result> {
  if (options.slot) return appLayers.open(options, view);
  const stack = layersOf(anchor);
  const below = layerOf(anchor);
  if (anchor && (!anchor.isConnected || below?.closing)) {
    const layer = new LayerEntry(stack, options, view);
    layer.close();
    return layer;
  }
  const layer = stack.open(options, view);
  below?.carry(layer);
  return layer;
}

/** Lets no more taps beside a layer close it: they would throw away what has been chosen or filled in since. */
export function keepOpen(anchor: Anchor) {
  const layer = layerOf(anchor);
  if (layer?.dismissible) layer.dismissible = 'back';
}

/**
 * Lets a page or layer take the system's back itself, to ask before an edit is lost:
 *
 *     useLayoutEffect(() => interceptBack(view.current, askToDiscard), [askToDiscard]);
 */
export function interceptBack(anchor: Anchor, handler: BackHandler): () => void {
  const box = anchor?.closest('[data-layer], [data-layers]') as Element;
  return (entries.get(box) ?? stacks.get(box) ?? appLayers).backHandlers.add(handler);
}
