import { type ReactNode, useCallback, useEffect, useRef, useSyncExternalStore } from 'react';
import type { Anchor, Layer, LayerOptions, LayerView } from './layer';
import { type LayerEntry, LayerStack } from './layer_stack';
import style from './layers.module.css';

/** What stands above all pages: toasts, the loading box, and what was opened without an anchor. */
export const appLayers = new LayerStack();

const stacks = new WeakMap<Element, LayerStack>();
const entries = new WeakMap<Element, LayerEntry>();

/** The layers of the page that an element stands in. */
export const layersOf = (anchor: Anchor): LayerStack =>
  stacks.get(anchor?.closest('[data-layers]') as Element) ?? appLayers;

/**
 * Opens something on top of the anchor's page:
 *
 *     const answer = await openLayer<boolean>(anchor, { kind: 'modal' }, (layer) => (
 *       <button type="button" onClick={() => layer.close(true)}>Yes</button>
 *     )).closed;
 */
export function openLayer<Result>(
  anchor: Anchor,
  options: LayerOptions,
  view: LayerView<Result>,
): Layer<Result> {
  const stack = options.slot ? appLayers : layersOf(anchor);
  const layer = stack.open(options, view);
  const owner = entries.get(anchor?.closest('[data-layer]') as Element);
  void owner?.closed.then(() => layer.close());
  return layer;
}

/** A page, or the whole app, with the layers that stand on top of it. */
export function Layers({ stack, children }: { stack: LayerStack; children?: ReactNode }) {
  const open = useSyncExternalStore(stack.subscribe, stack.entries);
  const register = useCallback(
    (element: HTMLElement | null) => {
      if (element) stacks.set(element, stack);
    },
    [stack],
  );
  const covered = open.some((entry) => entry.options.kind === 'page' && !entry.closing);
  const blocked = open.some((entry) => entry.blocks && !entry.closing);
  return (
    <div ref={register} className={style.layers} data-layers>
      <div className={style.content} data-covered={covered || undefined} aria-hidden={blocked || undefined}>
        {children}
      </div>
      {open.map((entry) => (
        <LayerBox key={entry.id} entry={entry} />
      ))}
    </div>
  );
}

function LayerBox({ entry }: { entry: LayerEntry }) {
  const { kind, barrier = 'none' } = entry.options;
  const box = useRef<HTMLDivElement>(null);
  useKeptFocus(box, kind === 'modal' && !entry.closing);
  const register = useCallback(
    (element: HTMLDivElement | null) => {
      box.current = element;
      if (element) entries.set(element, entry);
    },
    [entry],
  );
  return (
    <div
      ref={register}
      className={style.layer}
      tabIndex={kind === 'modal' ? -1 : undefined}
      data-layer={kind}
      data-closing={entry.closing || undefined}
    >
      {barrier !== 'none' && (
        // biome-ignore lint/a11y/noStaticElementInteractions: Escape does the same for the keyboard
        // biome-ignore lint/a11y/useKeyWithClickEvents: Escape does the same for the keyboard
        <div className={style.barrier} data-barrier={barrier} onClick={() => entry.dismiss()} />
      )}
      {entry.view(entry)}
    </div>
  );
}

/** Takes the focus into the box, keeps it there, and gives it back to where it was. */
function useKeptFocus(box: { current: HTMLElement | null }, keep: boolean) {
  useEffect(() => {
    if (!keep) return;
    const before = document.activeElement as HTMLElement | null;
    const isTop = () =>
      [...document.querySelectorAll('[data-layer="modal"]:not([data-closing])')].pop() === box.current;
    const takeBack = () => {
      if (isTop() && !box.current?.contains(document.activeElement))
        box.current?.focus({ preventScroll: true });
    };
    takeBack();
    document.addEventListener('focusin', takeBack);
    return () => {
      document.removeEventListener('focusin', takeBack);
      before?.focus({ preventScroll: true });
    };
  }, [box, keep]);
}
