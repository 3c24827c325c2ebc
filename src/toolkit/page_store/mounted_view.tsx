/*
 * Turns a mounted component into elements that redraw one by one. The constructor makes the
 * component and its slot elements once; after mounting, a dispatch that changes the slice forces a
 * redraw. Rows are drawn through the same class, each reading its state from the list that its
 * owner holds.
 */
import { Component, type ComponentType, type ReactNode } from 'preact/compat';
import { FailedPage } from '@/toolkit/page_container';
import { KeyFinder } from '../key_finder';
import { ViewBoundary } from '../view_boundary';
import type { AnyComponent, ViewProps } from './component';
import { isThere, type MountedComponent } from './mounted_component';
import type { ItemSource, RowKey, Rows } from './rows';

interface Props {
  make: () => MountedComponent;
}

/**
 * Draws a component on its slice, and enters it on the page for as long as it stands there. It redraws by itself, and
 * only when its slice has changed: nothing that its parent hands over matters later.
 */
export class MountedView extends Component<Props> {
  private readonly _mounted: MountedComponent;
  /**
   * The same elements are handed over at each drawing; what stands in a slot redraws through its
   * own `watch`.
   */
  private readonly _slots: Record<string, ReactNode> = {};
  private readonly _rows: Rows;
  private _leave?: () => void;

  constructor(props: Props) {
    super(props);
    const mounted = props.make();
    this._mounted = mounted;
    this._rows = new ComponentRows(mounted);
    for (const [name, slot] of Object.entries(mounted.component.definition.slots ?? {})) {
      this._slots[name] = <MountedView key={name} make={() => mounted.inSlot(slot)} />;
    }
  }

  /**
   * Shuts out redraws that come from the parent. `forceUpdate` passes this by, so the component's
   * own redraws still happen.
   */
  override shouldComponentUpdate() {
    return false;
  }

  override componentDidMount() {
    this._leave = this._mounted.watch(() => this.forceUpdate());
  }

  override componentDidUpdate() {
    // Rows that were left waiting for this drawing read their slices now; those just taken away
    // have stopped watching.
    this._mounted.readRows();
  }

  override componentWillUnmount() {
    this._leave?.();
  }

  override render() {
    const { shown, component, dispatch, holdView, entersPage, isPage } = this._mounted;
    // Dropping the boundary releases its ref, so the component leaves the page. This view stays
    // and watches, ready for the slice to return.
    if (!isThere(shown)) return null;
    const View = component.definition.view as ComponentType<ViewProps<unknown, string>>;
    return (
      <ViewBoundary ref={entersPage ? holdView : undefined} fallback={isPage ? <FailedPage /> : undefined}>
        <View state={shown} dispatch={dispatch} slots={this._slots} rows={this._rows} />
      </ViewBoundary>
    );
  }
}

class ComponentRows implements Rows {
  constructor(private readonly _owner: MountedComponent) {}

  private get _source() {
    return this._owner.shown as ItemSource;
  }

  get count() {
    return this._source.itemCount;
  }

  readonly typeAt = (index: number) => this._source.getItemType(index);

  readonly keyAt = (index: number) => this._source.getItemKey(index);

  readonly indexOf = (key: RowKey) => new KeyFinder(this.count, this.keyAt).find(key);

  readonly draw = (index: number): ReactNode => {
    const type = this.typeAt(index);
    const component = this._owner.component.definition.rows?.[type] as AnyComponent | undefined;
    if (!component) throw new Error(`Row ${index} cannot be shown: \`rows\` has no component for "${type}".`);
    const key = this.keyAt(index);
    return <MountedView key={`${type} ${key}`} make={() => this._owner.asRow(component, key, index)} />;
  };

  readonly all = () => Array.from({ length: this.count }, (_, index) => this.draw(index));
}
