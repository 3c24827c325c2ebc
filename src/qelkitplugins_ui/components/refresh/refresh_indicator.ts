import type { ReactNode } from 'preact/compat';
import type { PullMode } from './pull_state';

/** What a header or footer draws itself by. */
export interface Indication {
  readonly mode: PullMode;
  /** Whether letting go now starts the task. */
  readonly isFarEnough: boolean;
  /** Whether the last task was its own, and has failed. */
  readonly hasFailed: boolean;
  readonly noMore: boolean | undefined;
}

interface RefreshIndicator {
  /** The room that it takes in the list while its task runs. */
  readonly extent: number;
  /** How far the list must be pulled to start the task. */
  readonly triggerDistance: number;
  /** How long the end of the task is shown, in milliseconds. */
  readonly completeDuration: number;
  draw(indication: Indication): ReactNode;
}

export interface RefreshHeader extends RefreshIndicator {
  readonly bgColor?: string;
}

export interface RefreshFooter extends RefreshIndicator {
  /** Loads by itself, as long as the end of the list is in sight. */
  readonly enableInfiniteLoad?: boolean;
}
