import { Component, type ReactNode } from 'react';

/** Takes only the room that is left, so that it pushes nothing away. */
const whiteBox = { flex: '1 1 0%', background: '#fff' };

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
    return this.state.failed ? <div style={whiteBox} data-failed /> : this.props.children;
  }
}
