import { KQRefreshController } from './kq_refresh_controller';
import { listenForPulls } from './listen_for_pulls';
import { PullFrame } from './pull_frame';
import { atRest, type PullEvent, reducePull } from './pull_state';
import type { RefreshFooter, RefreshHeader } from './refresh_indicator';

export interface RefreshOptions {
  /** Given: it alone ends the tasks. Absent: a task ends with its promise. */
  controller?: KQRefreshController;
  /** Absent: no header. */
  onRefresh?: (controller: KQRefreshController) => unknown;
  /** Absent: no footer. */
  onLoad?: (controller: KQRefreshController) => unknown;
  header: RefreshHeader;
  footer: RefreshFooter;
}

/** What a refresh list is doing: it turns pulls into tasks, and runs them. */
export class RefreshViewState {
  pull = atRest;
  frame: PullFrame | null = null;
  readonly ownController = new KQRefreshController();

  constructor(
    private readonly _options: { readonly current: RefreshOptions },
    private readonly _redraw: () => void,
  ) {}

  dispatch(event: PullEvent) {
    const before = this.pull;
    this.pull = reducePull(before, event);
    if (this.pull === before) return;
    this._redraw();
    if (this.pull.runs !== before.runs) void this._run();
  }

  callRefresh() {
    if (this._options.current.onRefresh) this.dispatch({ type: 'start', end: 'header' });
  }

  attach(element: HTMLElement, scroller: HTMLElement) {
    const frame = new PullFrame(element, scroller, () => this.dispatch({ type: 'rest' }));
    this.frame = frame;
    return listenForPulls(frame, {
      canPassEnd: () => !this._loadsByItself,
      onPull: (offset) => this._pull(offset),
      onRelease: () => {
        this.dispatch({ type: 'release' });
        frame.letGo();
      },
      onPush: () => {
        if (this._canLoadByHand()) this.dispatch({ type: 'start', end: 'footer' });
      },
    });
  }

  private _pull(offset: number) {
    const { onRefresh, header, footer } = this._options.current;
    if (offset > 0 && onRefresh)
      this.dispatch({ type: 'pull', end: 'header', isFarEnough: offset > header.triggerDistance });
    if (offset < 0 && this._canLoadByHand())
      this.dispatch({ type: 'pull', end: 'footer', isFarEnough: -offset > footer.triggerDistance });
  }

  /** Its end is then no more than the end, unless it could not load more: whoever pulls there tries again. */
  private get _loadsByItself() {
    return !!this._options.current.footer.enableInfiniteLoad && this.pull.failed !== 'footer';
  }

  /** A list that doesn't fill its area has shown all there is. */
  private _canLoadByHand() {
    const { onLoad } = this._options.current;
    return onLoad !== undefined && !this._loadsByItself && (this.frame?.maxScroll ?? 0) > 0;
  }

  /** A task that breaks off ends in any case: the list would wait for ever. */
  private async _run() {
    const { runs, task } = this.pull;
    const { controller, onRefresh, onLoad } = this._options.current;
    const end = (success: boolean) => {
      if (task && this.pull.task === task && this.pull.runs === runs)
        this.dispatch({ type: 'finish', end: task, success });
    };
    try {
      const answer = (task === 'header' ? onRefresh : onLoad)?.(controller ?? this.ownController);
      await answer;
      if (!controller && answer instanceof Promise) end(true);
    } catch (error) {
      end(false);
      throw error;
    }
  }
}
