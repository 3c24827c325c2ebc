import { Listeners } from '../listeners';
/**
 * Elements that scroll sideways as one, such as a table's header and its rows. A page keeps the group in its state,
 * so the position outlives the views:
 *
 *     <div ref={group.attach} className={style.header}>…</div>
 *
 * Each has `data-more-left` and `data-more-right` while there is more of it on that side, for shadows.
 */
export class LinkedScrollGroup {
  private readonly _elements = new Set<HTMLElement>();
  private readonly _listeners = new Listeners();
  private _offset = 0;

  get offset() {
    return this._offset;
  }

  /** Scrolls all of them, 0 being the left end. */
  jumpTo(offset: number) {
    this._offset = offset;
    for (const element of this._elements) place(element, offset);
    this._listeners.tell();
  }

  /** For a `ref`: the element takes the group's position, and from then on shares it. */
  readonly attach = (element: HTMLElement | null) => {
    if (!element) return;
    this._elements.add(element);
    if (this._offset > 0) place(element, this._offset);
    const ends = new ResizeObserver(() => markEnds(element));
    ends.observe(element);
    for (const part of element.children) ends.observe(part);
    const follow = () => {
      markEnds(element);
      // The others answer with scroll events of their own, which say nothing new.
      if (Math.abs(element.scrollLeft - this._offset) >= 1) this._lead(element);
    };
    element.addEventListener('scroll', follow, { passive: true });
    return () => {
      this._elements.delete(element);
      ends.disconnect();
      element.removeEventListener('scroll', follow);
    };
  };

  /** Hears of every change of the position, for shadows at the edges. */
  readonly subscribe = this._listeners.add;

  private _lead(leader: HTMLElement) {
    this._offset = leader.scrollLeft;
    for (const element of this._elements) if (element !== leader) place(element, this._offset);
    this._listeners.tell();
  }
}

function markEnds(element: HTMLElement) {
  const { scrollLeft, clientWidth, scrollWidth } = element;
  element.toggleAttribute('data-more-left', scrollLeft >= 1);
  element.toggleAttribute('data-more-right', scrollWidth - clientWidth - scrollLeft >= 1);
}

function place(element: HTMLElement, offset: number) {
  if (Math.abs(element.scrollLeft - offset) >= 1) element.scrollLeft = offset;
}
