import { type ComponentType, memo, type ReactNode, useLayoutEffect, useState } from 'preact/compat';
import { findByKey } from '../find_by_key';
import { useRedraw } from '../use_redraw';
import { ViewBoundary } from '../view_boundary';
import type { AnyComponent, ItemSource, RowKey, Rows, ViewProps } from './component';
import { isThere, type MountedComponent } from './mounted_component';

/** Draws a component on its slice, and enters it on the page for as long as it stands there. */
export function MountedView({ make }: { make: () => MountedComponent }) {
  const [{ mounted, parts }] = useState(() => {
    const mounted = make();
    return { mounted, parts: partsOf(mounted) };
  });
  const redraw = useRedraw();
  useLayoutEffect(() => mounted.watch(redraw), [mounted, redraw]);
  if (!isThere(mounted.shown)) return null;
  const View = mounted.component.definition.view as ComponentType<ViewProps<unknown, string>>;
  return (
    <ViewBoundary ref={mounted.holdView}>
      <View state={mounted.shown} dispatch={mounted.dispatch} {...parts} />
    </ViewBoundary>
  );
}

/** Made once: drawing passes over elements that are the same as before, so a redraw of the parent stays its own. */
function partsOf(mounted: MountedComponent): Pick<ViewProps<unknown, string>, 'slots' | 'rows'> {
  const slots: Record<string, ReactNode> = {};
  for (const [name, slot] of Object.entries(mounted.component.definition.slots ?? {})) {
    slots[name] = <MountedView key={name} make={() => mounted.inSlot(slot)} />;
  }
  return { slots, rows: new ComponentRows(mounted) };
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

  readonly indexOf = (key: RowKey) => findByKey(this.count, this.keyAt, key);

  readonly draw = (index: number): ReactNode => {
    const type = this.typeAt(index);
    const component = this._owner.component.definition.rows?.[type] as AnyComponent | undefined;
    if (!component) throw new Error(`Row ${index} cannot be shown: \`rows\` has no component for "${type}".`);
    const key = this.keyAt(index);
    return (
      <RowView key={`${type} ${key}`} owner={this._owner} component={component} rowKey={key} index={index} />
    );
  };

  readonly all = () => Array.from({ length: this.count }, (_, index) => this.draw(index));
}

interface RowProps {
  owner: MountedComponent;
  component: AnyComponent;
  rowKey: RowKey;
  /** Where it stood when it was first drawn. */
  index: number;
}

/** A row redraws by itself, and only when its item has changed: nothing that its list hands over matters later. */
const RowView = memo(
  ({ owner, component, rowKey, index }: RowProps) => (
    <MountedView make={() => owner.asRow(component, rowKey, index)} />
  ),
  () => true,
);
