import { Component, type ReactNode } from 'preact/compat';

/** Takes only the room that is left, so that it pushes nothing away. */
const whiteBox = { flex: '1 1 0%', background: '#fff' };

interface Props {
  children: ReactNode;
  /** What stands in place of a view that fails. Default: a plain white box. */
  fallback?: ReactNode;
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
 * Only what its children draw is caught, not what the component that holds the boundary draws.
 */
export class ViewBoundary extends Component<Props, State> {
  /** Hears of each failure once. The app's error capture takes this place. */
  static onFailure = (error: unknown): void => console.error('A view failed to build:', error);

  override state: State = { failed: false, of: null };
  private _reported = '';

  static override getDerivedStateFromError(): State {
    return { failed: true, of: null };
  }

  static override getDerivedStateFromProps({ children }: Props, { failed, of }: State): State | null {
    if (!failed) return null;
    // Trying the same children again would fail again, this time in the boundary above.
    return of === null || of === children ? { failed, of: children } : { failed: false, of: null };
  }

  /** While the failure stays the same, drawing the view anew tells nothing new. */
  override componentDidCatch(error: unknown) {
    if (this._reported === String(error)) return;
    this._reported = String(error);
    ViewBoundary.onFailure(error);
  }

  override render() {
    const { children, fallback = <div style={whiteBox} data-failed /> } = this.props;
    return this.state.failed ? fallback : children;
  }
}
