import { clamp } from '@/toolkit/clamp';

const springBack: KeyframeAnimationOptions = { duration: 250, easing: 'cubic-bezier(0.2, 0.8, 0.3, 1)' };

/**
 * The scrolling area and the frame around it. The browser scrolls; what goes beyond an end moves the whole frame,
 * so that no row is laid out or drawn again.
 */
export class PullFrame {
  private _offset = 0;
  private _motion: Animation | null = null;
  /** The scroll position under the finger; beyond the ends it goes on at the finger's speed. */
  private _held: number | null = null;

  constructor(
    private readonly _frame: HTMLElement,
    readonly scroller: HTMLElement,
    private readonly _onRest: () => void,
  ) {}

  /** How far the list is pulled down; negative when it is pulled up. */
  get offset() {
    return this._motion ? new DOMMatrix(getComputedStyle(this._frame).transform).m42 : this._offset;
  }

  get maxScroll() {
    return this.scroller.scrollHeight - this.scroller.clientHeight;
  }

  get isAtTop() {
    return this.scroller.scrollTop <= 0;
  }

  get isAtEnd() {
    return this.scroller.scrollTop >= this.maxScroll - 1;
  }

  /** Moves the list with the finger, until it is let go. */
  pullBy(distance: number, canPassEnd: boolean) {
    this._held = (this._held ?? this._position()) - distance;
    const inside = clamp(this._held, 0, this.maxScroll);
    if (!canPassEnd) this._held = Math.min(this._held, inside);
    const beyond = inside - this._held;
    this.scroller.scrollTop = inside;
    this._place(Math.sign(beyond) * this._resisted(Math.abs(beyond)));
  }

  letGo() {
    this._held = null;
    const from = this.offset;
    this._place(0);
    if (Math.abs(from) < 0.5) return this._onRest();
    const way = [{ transform: `translateY(${from}px)` }, { transform: 'none' }];
    this._motion = this._frame.animate(way, springBack);
    this._motion.onfinish = () => {
      this._motion = null;
      this._onRest();
    };
  }

  /** Gives the header or footer its room in the list, or takes it; what is on the screen moves from where it is. */
  resize(room: HTMLElement, height: number) {
    const change = height - (Number.parseFloat(room.style.height) || 0);
    if (change === 0) return;
    const { scroller, offset, isAtEnd } = this;
    const scrolled = scroller.scrollTop;
    const isHeader = room === scroller.firstElementChild;
    room.style.height = `${height}px`;
    if (isHeader && scrolled > 0) scroller.scrollTop = scrolled + change;
    if (!isHeader && change > 0) scroller.scrollTop = scrolled + Math.min(change, Math.max(0, -offset));
    this._place(offset - (isHeader ? change : 0) - scrolled + scroller.scrollTop);
    if (this._held === null) this.letGo();
    else this._held = this._position();
    if (change < 0) return;
    if (isHeader) this._scrollTo(0);
    else if (isAtEnd) this._scrollTo(this.maxScroll);
  }

  /** A short list that was pulled up to load more by itself goes back to its place. */
  hideFooter(extent: number) {
    if (this.maxScroll <= extent) this._scrollTo(0);
  }

  /** From far away the last screenful is enough: rows that only fly past need not be drawn. */
  private _scrollTo(top: number) {
    const { scroller } = this;
    const far = scroller.scrollTop - top;
    if (far === 0) return;
    if (far > scroller.clientHeight) scroller.scrollTop = top + scroller.clientHeight;
    scroller.scrollTo({ top, behavior: 'smooth' });
  }

  private _place(offset: number) {
    this._motion?.cancel();
    this._motion = null;
    this._offset = offset;
    this._frame.style.transform = offset ? `translateY(${offset}px)` : '';
  }

  private _position() {
    const { offset } = this;
    return this.scroller.scrollTop - Math.sign(offset) * this._unresisted(Math.abs(offset));
  }

  /** The list gives way less and less the further it is pulled. */
  private _resisted(distance: number) {
    const height = this.scroller.clientHeight || 1;
    return height * (1 - 1 / (1 + (0.52 * distance) / height));
  }

  private _unresisted(offset: number) {
    const height = this.scroller.clientHeight || 1;
    return ((1 / (1 - Math.min(offset / height, 0.99)) - 1) * height) / 0.52;
  }
}
