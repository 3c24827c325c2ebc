import type { KQRefreshController } from './kq_refresh_controller';
import { atRest, type PullEvent, reducePull } from './pull_state';

type Task = ((controller: KQRefreshController) => unknown) | undefined;

export interface RefreshTasks {
  controller: KQRefreshController;
  onRefresh: Task;
  onLoad: Task;
}

/** What a refresh list is doing, and the running of its tasks. */
export class RefreshViewState {
  pull = atRest;

  constructor(
    private readonly _tasks: { readonly current: RefreshTasks },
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
    if (this._tasks.current.onRefresh) this.dispatch({ type: 'start', end: 'header' });
  }

  /** Only the controller ends a task; but one that breaks off would leave the list waiting for ever. */
  private async _run() {
    const { runs, task } = this.pull;
    const { controller, onRefresh, onLoad } = this._tasks.current;
    try {
      await (task === 'header' ? onRefresh : onLoad)?.(controller);
    } catch (error) {
      if (task && this.pull.runs === runs) this.dispatch({ type: 'finish', end: task, success: false });
      throw error;
    }
  }
}
