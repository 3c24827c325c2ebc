import {
  closestCenter,
  DndContext,
  type DragEndEvent,
  KeyboardSensor,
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
import style from './draggable.module.css';
import { spokenTexts } from './spoken_texts';

/** A finger that moves further before the item is lifted scrolls the page. */
const longPress = { activationConstraint: { delay: 500, tolerance: 18 } };
/** Enter is left to what the item does when it is tapped. */
const keys = {
  coordinateGetter: sortableKeyboardCoordinates,
  keyboardCodes: { start: ['Space'], end: ['Space', 'Enter', 'Tab'], cancel: ['Escape'] },
};

interface Props {
  /** One for each `DraggableItem`, in their order. */
  keys: readonly string[];
  /** Told once the item has been dropped at another place. */
  onChanged(keys: string[]): void;
  /** The items, and after them what stays where it is. */
  children: ReactNode;
}

/** Items in rows of equal places. A long press lifts one, and the others make room for it; so does the space bar. */
export function DraggableContainer({ keys: order, onChanged, children }: Props) {
  const sensors = useSensors(
    useSensor(MouseSensor, longPress),
    useSensor(TouchSensor, longPress),
    useSensor(KeyboardSensor, keys),
  );
  const drop = ({ active, over }: DragEndEvent) => {
    const from = order.indexOf(String(active.id));
    const to = order.indexOf(String(over?.id));
    if (from >= 0 && to >= 0 && from !== to) onChanged(arrayMove([...order], from, to));
  };
  return (
    <DndContext
      sensors={sensors}
      collisionDetection={closestCenter}
      autoScroll={false}
      accessibility={spokenTexts(order)}
      onDragStart={knock}
      onDragEnd={drop}
    >
      <SortableContext items={[...order]} strategy={rectSortingStrategy}>
        <ul className={style.container}>{children}</ul>
      </SortableContext>
    </DndContext>
  );
}
