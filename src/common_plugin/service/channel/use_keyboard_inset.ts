import { useEffect, useLayoutEffect, useState } from 'react';
import { type KeyboardInfo, RetailKeyboardListener } from './retail_keyboard_listener';

/** The size of the web view without a keyboard. */
const full = { width: 0, height: 0 };

function measure() {
  full.height = innerWidth === full.width ? Math.max(full.height, innerHeight) : innerHeight;
  full.width = innerWidth;
}

// From the start: the first page that asks may open with the keyboard already there.
if (typeof window !== 'undefined') {
  measure();
  addEventListener('resize', measure);
}

/** Some tablets make the web view smaller for the keyboard: what that has already cleared must not be added. */
const coveredBy = ({ isShow, height }: KeyboardInfo) =>
  isShow ? Math.max(0, height - (full.height - innerHeight)) : 0;

/**
 * How many pixels at the bottom of the page lie under the soft keyboard. Give them to the scrolling area as
 * padding: the field that is being typed into then comes into view by itself.
 */
export function useKeyboardInset(): number {
  const [inset, setInset] = useState(0);
  useEffect(() => {
    let last: KeyboardInfo = { isShow: false, height: 0 };
    const update = () => setInset(coveredBy(last));
    const cancel = RetailKeyboardListener.setKeyboardListener((keyboard) => {
      last = keyboard;
      update();
    });
    addEventListener('resize', update);
    return () => {
      cancel();
      removeEventListener('resize', update);
    };
  }, []);
  useLayoutEffect(() => {
    if (inset > 0) document.activeElement?.scrollIntoView({ block: 'nearest' });
  }, [inset]);
  return inset;
}
