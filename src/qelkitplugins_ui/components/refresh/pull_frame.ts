const springBack: KeyframeAnimationOptions = { duration: 250, easing: 'cubic-bezier(0.2, 0.8, 0.3, 1)' };

/**
 * The scrolling area and the frame around it. The browser scrolls; what goes beyond an end moves the whole frame,
 * so that the rows are neither laid out nor drawn again.
 */
export class PullFrame {
  private _offset = 0;
  private _motion: Animation | null = null;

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

  /** The scroll position under the finger: beyond the ends it goes on at the finger's speed. */
  get position() {
    const { offset } = this;
    return this.scroller.scrollTop - Math.sign(offset) * this._unresisted(Math.abs(offset));
  }

  moveTo(position: number, canPassEnd: boolean) {
    const inside = Math.min(Math.max(position, 0), this.maxScroll);
    const beyond = canPassEnd ? inside - position : Math.max(0, inside - position);
    this.scroller.scrollTop = inside;
    this.hold(Math.sign(beyond) * this._resisted(Math.abs(beyond)));
  }

  hold(offset: number) {
    this._motion?.cancel();
    this._motion = null;
    this._offset = offset;
    this._frame.style.transform = offset ? `translateY(${offset}px)` : '';
  }

  settle() {
    const from = this.offset;
    this.hold(0);
    if (Math.abs(from) < 0.5) return this._onRest();
    this._motion = this._frame.animate(
      [{ transform: `translateY(${from}px)` }, { transform: 'none' }],
      springBack,
    );
    this._motion.onfinish = () => {
      this._motion = null;
      this._onRest();
    };
  }

  /** Gives the header or footer its room in the list, or takes it; what is on the screen stays where it is. */
  resize(room: HTMLElement, height: number) {
    const change = height - room.offsetHeight;
    if (change === 0) return;
    const { scroller, offset } = this;
    const scrolled = scroller.scrollTop;
    const isHeader = room === scroller.firstElementChild;
    room.style.height = `${height}px`;
    if (isHeader && scrolled > 0) scroller.scrollTop = scrolled + change;
    if (!isHeader && change > 0) scroller.scrollTop = scrolled + Math.min(change, Math.max(0, -offset));
    const moved = (isHeader ? change : 0) + scrolled - scroller.scrollTop;
    this.hold(offset - moved);
    this.settle();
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
