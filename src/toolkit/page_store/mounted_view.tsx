import {
  type ComponentType,
  Fragment,
  memo,
  type ReactNode,
  useInsertionEffect,
  useState,
  useSyncExternalStore,
} from 'react';
import { findByKey } from '../find_by_key';
import { ViewBoundary } from '../view_boundary';
import type { AnyComponent, ItemSource, RowKey, Rows, ViewProps } from './component';
import { enterPage } from './lifecycle';
import { isThere, type MountedComponent } from './mounted_component';

/** Draws a component on its slice, and enters it on the page for as long as it stands there. */
export function MountedView({ make }: { make: () => MountedComponent }) {
  const [{ mounted, parts }] = useState(() => {
    const mounted = make();
    return { mounted, parts: partsOf(mounted) };
  });
  useSyncExternalStore(mounted.subscribe, mounted.redraws);
  const there = isThere(mounted.shown);
  // Insertion effects run for the whole commit before any other effect, so that a view may dispatch in its own.
  useInsertionEffect(() => {
    const leave = there ? enterPage(mounted) : undefined;
    const forget = mounted.watch();
    return () => {
      leave?.();
      forget();
    };
  }, [mounted, there]);
  if (!there) return null;
  const View = mounted.component.definition.view as ComponentType<ViewProps<unknown, string>>;
  return (
    // biome-ignore lint/complexity/noUselessFragments: its ref finds the view's element
    <Fragment ref={mounted.holdView}>
      <ViewBoundary>
        <View state={mounted.shown} dispatch={mounted.dispatch} {...parts} />
      </ViewBoundary>
    </Fragment>
  );
}

/** Made once: React passes over elements that are the same as before, so a redraw of the parent stays its own. */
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
