import type { CSSProperties } from 'preact/compat';
import { type Anchor, type LayerOptions, type LayerView, openLayer } from '@/toolkit/page_container';
import { takeFocus } from '../../common/take_focus';
import style from './modal.module.css';

export type ModalAlignment = 'center' | 'centerRight' | 'bottomCenter';

export interface ModalOptions extends Pick<LayerOptions, 'barrierColor' | 'dismissible' | 'onTapBeside'> {
  /** Default: `modal`. The keys of a `floating` keypad take a tap at once. */
  kind?: 'modal' | 'floating';
  /** Default: in the middle. */
  alignment?: ModalAlignment;
  /** Where it comes from: an edge of the screen, out of its own middle, or from before the screen. */
  from: 'right' | 'bottom' | 'middle' | 'front';
  /** Milliseconds that it takes to come and to leave. */
  duration: number;
  role?: 'dialog' | 'alertdialog';
  /** What a screen reader calls it. */
  label?: string;
  /** Size and look of the box. */
  box?: CSSProperties;
}

/**
 * Opens a box that blocks the page below. It keeps clear of the soft keyboard, and its content closes it:
 *
 *     const line = await showModal<Line>(anchor, options, (box) => <Lines onChoose={box.close} />);
 *
 * Resolves with null when it was dismissed.
 */
export async function showModal<Result>(anchor: Anchor, options: ModalOptions, view: LayerView<Result>) {
  const { alignment = 'center', from, duration, role = 'dialog', label, box, ...layer } = options;
  const aria = { role, 'aria-modal': true, 'aria-label': label };
  const modal = openLayer<Result>(
    anchor,
    { kind: 'modal', barrier: 'dimmed', leaving: duration, ...layer },
    (self) => (
      <div className={style.place} data-alignment={alignment} data-from={from}>
        <div ref={enter} className={style.box} style={box} tabIndex={-1} {...aria}>
          {view(self)}
        </div>
      </div>
    ),
  );
  return (await modal.closed) ?? null;
}

/**
 * Tells the style sheet how far it is to the edges of the screen. In pixels: older web views move a box by a part of
 * its own size in the main thread, where the first drawing of its content makes it stutter.
 */
function enter(box: HTMLElement | null) {
  box?.style.setProperty('--to-right', `${innerWidth - box.offsetLeft}px`);
  box?.style.setProperty('--to-bottom', `${innerHeight - box.offsetTop}px`);
  takeFocus(box);
}
