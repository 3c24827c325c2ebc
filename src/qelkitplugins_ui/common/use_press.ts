import type { KeyboardEvent, MouseEvent, PointerEvent, SyntheticEvent } from 'preact/compat';

type Press = (event: MouseEvent | KeyboardEvent) => void;

/** The touch that the innermost control has answered already. */
let answered: Event | null = null;

/**
 * Lets a control be pressed by finger, mouse and keyboard:
 *
 *     <button type="button" className={style.key} {...usePress(add)}>
 *
 * While it is held it has `data-pressed`, from the first frame on and without a redraw: `.key[data-pressed]`.
 * Of controls inside each other only the innermost is pressed. Without an action it takes no part at all.
 * An element that is no button needs a role and `tabIndex={0}` beside it.
 */
export function usePress(onPress: Press | null | undefined | false) {
  return onPress ? pressHandlers(onPress) : {};
}

function pressHandlers(onPress: Press) {
  return {
    onPointerDown(event: PointerEvent) {
      if (event.button !== 0 || answered === event) return;
      answered = event;
      hold(event);
    },
    onPointerUp: release,
    onPointerCancel: release,
    onPointerLeave: release,
    onBlur: release,
    onKeyUp: release,
    onKeyDown(event: KeyboardEvent) {
      if (event.target !== event.currentTarget || !['Enter', ' '].includes(event.key)) return;
      const isButton = event.currentTarget instanceof HTMLButtonElement;
      // A key that is held down would press a button again and again, and scroll the page under another element.
      if (event.repeat || !isButton) event.preventDefault();
      if (event.repeat) return;
      hold(event);
      if (!isButton) onPress(event);
    },
    onClick(event: MouseEvent<HTMLElement>) {
      event.stopPropagation();
      // A scan gun types Enter after each code: it would press the button that was tapped last.
      if (event.detail > 0) event.currentTarget.blur();
      onPress(event);
    },
  };
}

const hold = (event: SyntheticEvent) => event.currentTarget.setAttribute('data-pressed', '');

/** A quick tap ends before the next frame: two frames later it has been seen. */
function release(event: SyntheticEvent) {
  const element = event.currentTarget;
  if (!element.hasAttribute('data-pressed')) return;
  requestAnimationFrame(() => requestAnimationFrame(() => element.removeAttribute('data-pressed')));
}
