/*
 * Shows a floating list of card numbers next to the field they were looked up for and hands the
 * tapped one to the caller. `show` first dismisses the list before it, so the module variable
 * `open` refers to the newest layer at most. It is emptied again when that layer has closed,
 * whichever way that came about.
 */
import { useRef } from 'preact/compat';
import { usePlaceNear, usePress } from '@/qelkitplugins_ui';
import { type Layer, openLayer } from '@/toolkit/page_container';
import style from './select_card_number_overlay.module.css';

let open: Layer | undefined;

/** The numbers that end in the typed digits, below their field, which keeps the focus. */
export const SelectCardNumberOverlay = {
  show(field: Element, numbers: readonly string[], onPick: (number: string) => void) {
    SelectCardNumberOverlay.dismiss();
    const shown = openLayer(field, { kind: 'floating', barrier: 'clear' }, (layer) => (
      <Numbers
        field={field}
        numbers={numbers}
        onPick={(number) => {
          // Closing is asked for before the caller hears of the pick, so `onPick` need not dismiss
          // the list itself.
          layer.close();
          onPick(number);
        }}
      />
    ));
    open = shown;
    // An older layer may report its closing after a newer one has been stored. The comparison
    // keeps that late report from clearing the newer layer, which `dismiss` could then no longer
    // reach.
    void shown.closed.then(() => {
      if (open === shown) open = undefined;
    });
  },

  dismiss() {
    open?.close();
  },
};

interface Props {
  field: Element;
  numbers: readonly string[];
  onPick: (number: string) => void;
}

function Numbers({ field, numbers, onPick }: Props) {
  const box = useRef<HTMLUListElement>(null);
  usePlaceNear(field, box, { sides: ['bottom', 'top'], align: 'start', maxHeight: 387 });
  return (
    // A tap leaves the focus to the field.
    <ul ref={box} className={style.numbers} aria-label="卡号" onMouseDown={(event) => event.preventDefault()}>
      {numbers.map((number) => (
        <li key={number}>
          <CardNumber number={number} onPick={onPick} />
        </li>
      ))}
    </ul>
  );
}

/**
 * Sets off the last five digits, the part that can be typed instead of the whole number:
 * "6200012345" is drawn as "62000" and an emphasised "12345". A number of five digits or fewer has
 * nothing before the emphasis.
 */
const CardNumber = ({ number, onPick }: { number: string; onPick: (number: string) => void }) => (
  <button type="button" {...usePress(() => onPick(number))}>
    {number.slice(0, -5)}
    <em>{number.slice(-5)}</em>
  </button>
);
