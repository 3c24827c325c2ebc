import {
  type ComponentType,
  Fragment,
  memo,
  type ReactNode,
  useInsertionEffect,
  useState,
  useSyncExternalStore,
} from 'react';
import type { AnyComponent, ItemSource, RowKey, Rows, Slot, ViewProps } from './component';
import { findRow } from './find_row';
import { enterPage, leavePage } from './lifecycle';
import { isThere, MountedComponent } from './mounted_component';

/** Draws a component on its slice, and enters it on the page for as long as it stands there. */
export function MountedView({ make }: { make: () => MountedComponent }) {
  const [{ mounted, parts }] = useState(() => {
    const mounted = make();
    return { mounted, parts: partsOf(mounted) };
  });
  useSyncExternalStore(mounted.subscribe, mounted.redraws);
  // Insertion effects run for the whole commit before any other effect, so that a view may dispatch in its own.
  useInsertionEffect(() => mounted.watch(), [mounted]);
  const there = isThere(mounted.shown);
  useInsertionEffect(() => {
    if (!there) return;
    enterPage(mounted);
    return () => leavePage(mounted);
  }, [mounted, there]);
  if (!there) return null;
  const View = mounted.component.definition.view as ComponentType<ViewProps<unknown, string>>;
  return (
    // biome-ignore lint/complexity/noUselessFragments: its ref finds the view's element
    <Fragment ref={mounted.holdView}>
      <View state={mounted.shown} dispatch={mounted.dispatch} {...parts} />
    </Fragment>
  );
}

/** Made once: React passes over elements that are the same as before, so a redraw of the parent stays its own. */
function partsOf(mounted: MountedComponent): Pick<ViewProps<unknown, string>, 'slots' | 'rows'> {
  const slots: Record<string, ReactNode> = {};
  for (const [name, slot] of Object.entries(mounted.component.definition.slots ?? {})) {
    slots[name] = <SlotView key={name} owner={mounted} slot={slot} />;
  }
  return { slots, rows: new ComponentRows(mounted) };
}

function SlotView({ owner, slot }: { owner: MountedComponent; slot: Slot<unknown> }) {
  const make = () =>
    new MountedComponent(owner.store, slot.component, owner, (state) => slot.connector.get(state));
  return <MountedView make={make} />;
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

  readonly indexOf = (key: RowKey) => findRow(this._source, key);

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

const RowView = memo(
  function RowView({ owner, component, rowKey, index }: RowProps) {
    const make = () => {
      let position = index;
      return new MountedComponent(owner.store, component, owner, (state) => {
        const now = findRow(state as ItemSource, rowKey, position);
        if (now < 0) return undefined;
        position = now;
        return (state as ItemSource).getItemData(now);
      });
    };
    return <MountedView make={make} />;
  },
  // A row redraws by itself, and only when its item has changed.
  () => true,
);
