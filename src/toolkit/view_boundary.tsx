import { Component, type ReactNode } from 'react';
import style from './view_boundary.module.css';

interface Props {
  children: ReactNode;
}

interface State {
  failed: boolean;
  /** The children that failed, so that new ones get their chance. */
  of: ReactNode;
}

/**
 * Keeps a view that fails to build from taking the rest of its page down: a plain white box stands in its place
 * until its parent draws it anew. Put one around whatever can fail alone: a page, a component of it, a row.
 *
 * It reports nothing itself: the root that the app is drawn into hears of each failure once (`onCaughtError`).
 * Only what its children draw is caught, not what the component that holds the boundary draws.
 */
export class ViewBoundary extends Component<Props, State> {
  override state: State = { failed: false, of: null };

  static getDerivedStateFromError(): State {
    return { failed: true, of: null };
  }

  static getDerivedStateFromProps({ children }: Props, { failed, of }: State): State | null {
    if (!failed) return null;
    // Trying the same children again would fail again, this time in the boundary above.
    return of === null || of === children ? { failed, of: children } : { failed: false, of: null };
  }

  override render() {
    return this.state.failed ? <div className={style.box} data-failed /> : this.props.children;
  }
}
