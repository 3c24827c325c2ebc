import { useLayoutEffect, useRef, useState } from 'preact/compat';
import { decimalOf, decimalText } from '@/toolkit/decimal';
import { interceptBack, type Layer, layerOf, openLayer } from '@/toolkit/page_container';
import { softKeyboard } from '@/toolkit/soft_keyboard';
import { hideSoftKeyboard } from '@/toolkit/text';
import { wait } from '@/toolkit/wait';
import { KQNumberInputKeyboard } from './kq_number_input_keyboard';
import style from './kq_number_input_overlay.module.css';

/** What the owner of a number field does with the keypad's number. */
export interface NumberInputListener {
  /** The number's text after each key; it may end with the point. */
  onChange(text: string): void;
  /**
   * The keypad has closed. Only a tap beside it, or Enter, confirms the number: the system's back doesn't, nor does a
   * field that goes away.
   */
  dismiss(isConfirmed: boolean): void;
}

export interface NumberInputOptions {
  minValue: number | string;
  maxValue: number | string;
  /** The greatest number of digits after the point; with 0 the keypad has no point. */
  precisionBits: number;
  /** Whether the number can be deleted altogether: the listener then gets an empty text. */
  allowEmpty?: boolean;
  /** What the number starts with. Default: 0. */
  value?: number | string;
}

type Ending = 'silently' | 'back';

let open: Layer<Ending> | undefined;
/** When it was last opened, typed on or closed. */
let usedAt = Number.NEGATIVE_INFINITY;
const markUsed = () => {
  usedAt = performance.now();
};

/** The floating number keypad beside a field. Only one is open in the whole app. */
export const KQNumberInputOverlay = {
  get isOpen() {
    return open !== undefined;
  },

  /**
   * Ends once nobody types any more: half a second after the keypad has closed, or after a second without a key, which
   * closes it. What opens by itself, as the question about a scan, waits for it: else the next digit would answer that.
   */
  async whenLeft() {
    const rest = () => usedAt + (open ? 1000 : 500) - performance.now();
    while (rest() > 0) await wait(rest());
    if (!open) return;
    open.close();
    // The listener has the number before anything else opens.
    await wait(0);
  },

  /** Opens the keypad. It closes with the field. */
  show(field: Element, listener: NumberInputListener, options: NumberInputOptions) {
    KQNumberInputOverlay.dismiss();
    const layer = openLayer<Ending>(field, { kind: 'floating', barrier: 'clear' }, (self) => (
      <FloatingKeypad {...{ field, options, listener }} layer={self} />
    ));
    open = layer;
    markUsed();
    void layer.closed.then(async (ending) => {
      markUsed();
      if (open === layer) open = undefined;
      if (ending === 'silently') return;
      // The keypad goes first: it still has to report the latest keys of a hardware keyboard.
      await null;
      listener.dismiss(ending !== 'back' && field.isConnected && !layerOf(field)?.closing);
      // Else the Enter that a scan gun types after a code would open the keypad again.
      if (field.contains(document.activeElement)) hideSoftKeyboard();
    });
  },

  /** Closes the keypad without telling its listener. */
  dismiss() {
    open?.close('silently');
    open = undefined;
  },
};

interface FloatingKeypadProps {
  field: Element;
  options: NumberInputOptions;
  listener: NumberInputListener;
  layer: Layer<Ending>;
}

function FloatingKeypad({ field, options, listener, layer }: FloatingKeypadProps) {
  const box = useRef<HTMLDivElement>(null);
  const hasTyped = useRef(false);
  const [place, setPlace] = useState(() => placeBeside(field));
  // The soft keyboard of the field before this one leaves only after the keypad has opened.
  useLayoutEffect(() => softKeyboard.subscribe(() => setPlace(placeBeside(field))), [field]);
  useLayoutEffect(() => interceptBack(box.current, () => layer.close('back')), [layer]);
  useLayoutEffect(() => {
    let frame = 0;
    const follow = () => {
      if (!field.isConnected) return layer.close();
      frame = requestAnimationFrame(follow);
      // A scan may put a line above the field: the next key must not move away from the finger.
      if (hasTyped.current) return;
      const { left, top } = field.getBoundingClientRect();
      const { style, offsetParent } = box.current as HTMLElement;
      const page = (offsetParent as Element).getBoundingClientRect();
      style.left = `${left - page.left + place.x}px`;
      style.top = `${Math.min(top + place.y, place.lowest) - page.top}px`;
    };
    follow();
    return () => cancelAnimationFrame(frame);
  }, [field, place, layer]);
  return (
    <div
      ref={box}
      className={style.floating}
      data-side={place.y > 0 ? 'below' : 'above'}
      data-edge={place.x >= 0 ? 'left' : 'right'}
    >
      <KQNumberInputKeyboard
        value={textOf(options.value ?? 0) || '0'}
        minValue={textOf(options.minValue)}
        maxValue={textOf(options.maxValue)}
        precisionBits={options.precisionBits}
        allowEmpty={options.allowEmpty}
        onChange={(text) => {
          hasTyped.current = true;
          markUsed();
          listener.onChange(text);
        }}
        onEnter={() => layer.close()}
      />
    </div>
  );
}

/** How high the keypad is, as its styles say. */
const HEIGHT = 266;

/**
 * Below the field if there is room, else above it; flush with its left edge if there is room, else with its right.
 * Where neither has the room it covers the field rather than leave the screen.
 */
function placeBeside(field: Element) {
  const { left, top, bottom, width, height } = field.getBoundingClientRect();
  const end = softKeyboard.room;
  const y = end - bottom > 256 ? height + 2 : Math.max(-260, -top);
  return {
    x: window.innerWidth - left > 240 ? 0 : width - 240,
    y,
    /** Lines that come in above may push the field off the screen, but not its keys. */
    lowest: Math.max(top + y, end - HEIGHT),
  };
}

/** A number's text without needless zeros; empty for what is no number. */
function textOf(value: number | string) {
  const number = decimalOf(value);
  return number ? decimalText(number) : '';
}
