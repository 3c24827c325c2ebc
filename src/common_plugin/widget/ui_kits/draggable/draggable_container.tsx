import {
  closestCenter,
  DndContext,
  type DragEndEvent,
  KeyboardSensor,
  type Modifier,
  MouseSensor,
  TouchSensor,
  useSensor,
  useSensors,
} from '@dnd-kit/core';
import {
  arrayMove,
  rectSortingStrategy,
  SortableContext,
  sortableKeyboardCoordinates,
} from '@dnd-kit/sortable';
import type { ReactNode } from 'preact/compat';
import { knock } from '@/qelkitplugins_ui';
import { clamp } from '@/toolkit/clamp';
import { spokenTexts } from './spoken_texts';

/** A finger that moves further before the item is lifted scrolls the page. */
const longPress = { activationConstraint: { delay: 500, tolerance: 18 } };
/** Less is the trembling of a tap. */
const firstMovement = { activationConstraint: { distance: 5 } };
/** Enter is left to what the item does when it is tapped. */
const keys = {
  coordinateGetter: sortableKeyboardCoordinates,
  keyboardCodes: { start: ['Space'], end: ['Space', 'Enter', 'Tab'], cancel: ['Escape'] },
};

/** Beyond the end of its list, a lifted item would make the page longer, and that would scroll on for ever. */
const insideList: Modifier = ({ transform, draggingNodeRect: item, containerNodeRect: list }) =>
  item && list
    ? {
        ...transform,
        x: clamp(transform.x, list.left - item.left, list.right - item.right),
        y: clamp(transform.y, list.top - item.top, list.bottom - item.bottom),
      }
    : transform;

interface Props {
  /** Lays the items out, in rows or in a column. */
  className?: string;
  /** One for each `DraggableItem`, in their order. */
  keys: readonly string[];
  /**
   * Told once an item has been dropped at another place: the new order, and the places that it was taken from and put
   * to. Without it nothing can be lifted, as while a change is on its way.
   */
  onChanged?: (keys: string[], from: number, to: number) => void;
  /** An item is lifted by the first movement, in place of a long press. Only where nothing scrolls: no finger could. */
  liftsAtOnce?: boolean;
  /** The items, and after them what stays where it is. */
  children: ReactNode;
}

/**
 * Items that the user sorts: a long press lifts one, the others make room for it, and at its edges the page scrolls on.
 * The space bar lifts one, too.
 *
 *     <DraggableContainer className={style.groups} keys={ids} onChanged={(ids) => dispatch(GroupAction.sort(ids))}>
 *       {groups.map((group) => (
 *         <DraggableItem key={group.id} id={group.id} handle={(lift) => <button {...lift}>{group.name}</button>} />
 *       ))}
 *     </DraggableContainer>
 */
export function DraggableContainer(props: Props) {
  const { className, keys: order, onChanged, liftsAtOnce, children } = props;
  const press = liftsAtOnce ? firstMovement : longPress;
  const sensors = useSensors(
    useSensor(MouseSensor, press),
    useSensor(TouchSensor, press),
    useSensor(KeyboardSensor, keys),
  );
  const drop = ({ active, over }: DragEndEvent) => {
    const from = order.indexOf(String(active.id));
    const to = order.indexOf(String(over?.id));
    if (from >= 0 && to >= 0 && from !== to) onChanged?.(arrayMove([...order], from, to), from, to);
  };
  return (
    <DndContext
      sensors={sensors}
      collisionDetection={closestCenter}
      modifiers={[insideList]}
      accessibility={spokenTexts(order)}
      onDragStart={knock}
      onDragEnd={drop}
    >
      <SortableContext items={[...order]} strategy={rectSortingStrategy} disabled={!onChanged}>
        <ul className={className} style={{ touchAction: liftsAtOnce ? 'none' : undefined }}>
          {children}
        </ul>
      </SortableContext>
    </DndContext>
  );
}
