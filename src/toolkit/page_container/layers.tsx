/*
 * Draws a stack of layers over its content and marks each box with what the layers above do to it.
 * Layers draws again when the stack tells of a change, belowEach works out the marks, and LayerBox
 * turns an entry into a box with its barrier, view and shield. The marks become attributes, by
 * which useEscape, for one, finds the topmost barrier. A tap on a barrier goes back to the entry,
 * and if that closes, the stack changes and the round begins again.
 */
import { type CSSProperties, memo, type ReactNode, useCallback, useRef } from 'preact/compat';
import { useStore } from '@/toolkit/use_store';
import { ViewBoundary } from '@/toolkit/view_boundary';
import { useEscape } from './escape';
import { useFieldInSight } from './field_in_sight';
import { useKeptFocus, useRememberedFocus } from './focus';
import type { LayerEntry, LayerStack } from './layer_stack';
import style from './layers.module.css';
import { appLayers, OwnLayer, registerLayer, registerStack } from './open_layer';
import { useSecondTap } from './second_tap';

/** A page, or the whole app, with the layers that stand on top of it. */
export function Layers({ stack, children }: { stack: LayerStack; children?: ReactNode }) {
  const open = useStore(stack.subscribe, stack.entries);
  const register = useCallback(
    (element: HTMLElement | null) => {
      if (element) registerStack(element, stack);
    },
    [stack],
  );
  const content = useRef<HTMLDivElement>(null);
  const below = belowEach(open);
  useRememberedFocus(content, !!below[0]?.covered);
  // Escape and the field in sight are listened for on the whole document. If a Layers inside this
  // one did so too, one key press would be handled twice.
  const isOutermost = stack === appLayers;
  useEscape(isOutermost);
  useSecondTap(isOutermost);
  useFieldInSight(isOutermost);
  return (
    <div ref={register} className={style.layers} data-layers data-lifts={isOutermost || undefined}>
      <div
        ref={content}
        className={style.content}
        data-covered={below[0]?.covered}
        aria-hidden={below[0]?.blocked}
      >
        {children}
      </div>
      {open.map((entry, index) => (
        <LayerBox key={entry.id} entry={entry} closing={entry.closing} {...below[index + 1]} />
      ))}
    </div>
  );
}

/** What the layers above do to something; undefined rather than false, as attributes want it. */
interface Below {
  covered?: 'fully' | 'partly';
  blocked?: true;
}

/** First for the page itself, then for each of its layers. */
function belowEach(open: readonly LayerEntry[]): Below[] {
  const all: Below[] = [{}];
  // Goes from the newest layer down, so `all[0]` holds what the layers above add up to. With a
  // full page and then a modal open, the modal gives `[{ blocked }, {}]`, and the page makes that
  // `[{ covered: 'fully', blocked }, { blocked }, {}]`: one more item than there are layers, the
  // topmost with no marks.
  for (const entry of [...open].reverse()) {
    const { covered, blocked } = all[0] as Below;
    const covers = entry.covers ? (entry.isFullPage ? 'fully' : 'partly') : undefined;
    all.unshift({
      covered: covered === 'fully' ? covered : (covers ?? covered),
      blocked: entry.blocks || blocked,
    });
  }
  return all;
}

interface LayerBoxProps extends Below {
  entry: LayerEntry;
  /**
   * Handed over beside the entry, which changes in place: with the same entry as before, `memo`
   * would see no difference and skip the drawing.
   */
  closing: boolean;
}

const LayerBox = memo(function LayerBox({ entry, closing, covered, blocked }: LayerBoxProps) {
  const { kind, slot, leaving = 0, barrierColor, onTapBeside } = entry.options;
  const keepsFocus = kind === 'modal' || (kind === 'page' && !entry.isFullPage);
  const box = useRef<HTMLDivElement>(null);
  // Lets go as soon as the layer closes, not when its box is removed: it may stay mounted for a
  // while to move out.
  useKeptFocus(box, keepsFocus && !closing);
  useRememberedFocus(box, !!covered);
  const register = useCallback(
    (element: HTMLDivElement | null) => {
      box.current = element;
      if (element) registerLayer(element, entry);
    },
    [entry],
  );
  // The host draws this page itself. Its entry still counts in `belowEach`, so that what lies
  // below it is blocked.
  if (kind === 'outside') return null;
  return (
    <div
      ref={register}
      className={style.layer}
      tabIndex={keepsFocus ? -1 : undefined}
      data-layer={kind}
      data-slot={slot}
      data-full={entry.isFullPage || undefined}
      data-covered={covered}
      data-closing={closing || undefined}
      aria-hidden={blocked || closing || undefined}
      style={{ '--leaving': `${leaving}ms` } as CSSProperties}
    >
      {entry.barrier !== 'none' && (
        // biome-ignore lint/a11y/noStaticElementInteractions: Escape does the same for the keyboard
        // biome-ignore lint/a11y/useKeyWithClickEvents: Escape does the same for the keyboard
        <div
          className={style.barrier}
          data-barrier={entry.barrier}
          style={{ background: barrierColor }}
          onClick={(tap) => (onTapBeside ? onTapBeside(tap, entry) : entry.dismiss())}
        />
      )}
      <LayerContent entry={entry} />
      {entry.blocks && <div className={style.shield} />}
    </div>
  );
});

/** Drawn once: what stands in a layer doesn't change because another one opens. */
const LayerContent = memo(({ entry }: { entry: LayerEntry }) => (
  <ViewBoundary>
    <View entry={entry} />
  </ViewBoundary>
));

/**
 * A component of its own, so that `entry.view` runs beneath the ViewBoundary. Called directly in
 * `LayerContent`, a view that throws would do so above the boundary that should catch it.
 */
const View = ({ entry }: { entry: LayerEntry }) => <OwnLayer value={entry}>{entry.view(entry)}</OwnLayer>;
