import { useRef } from 'preact/compat';
import { usePlaceNear } from '@/qelkitplugins_ui';
import { type Layer, openLayer } from '@/toolkit/page_container';
import style from './stock_keyboard_overlay.module.css';
import { StockKeyboardPanel } from './stock_keyboard_panel';

let open: Layer<string> | undefined;

/**
 * The keypad for a new stock, beside the figure that it changes. Only one is open in the whole app.
 *
 *     const stock = await StockKeyboardOverlay.show(cell, { precision: 3 });
 *     if (stock !== null) …
 */
export const StockKeyboardOverlay = {
  /** Resolves with the stock, as a text in units; with null when the clerk leaves it as it is. */
  async show(anchor: Element, { precision }: { precision: number }): Promise<string | null> {
    open?.close();
    open = openLayer<string>(
      anchor,
      { kind: 'floating', barrier: 'clear', dismissible: 'back' },
      (keyboard) => <Placed anchor={anchor} precision={precision} keyboard={keyboard} />,
    );
    return (await open.closed) ?? null;
  },
};

interface PlacedProps {
  anchor: Element;
  precision: number;
  keyboard: Layer<string>;
}

function Placed({ anchor, precision, keyboard }: PlacedProps) {
  const box = useRef<HTMLDivElement>(null);
  usePlaceNear(anchor, box, { sides: ['bottom', 'top'], align: 'start', gap: 2 });
  return (
    <div ref={box} className={style.floating}>
      <StockKeyboardPanel
        precision={precision}
        onConfirm={keyboard.close}
        onCancel={() => keyboard.close()}
      />
    </div>
  );
}
