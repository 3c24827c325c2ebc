import { useSortable } from '@dnd-kit/sortable';
import type { KeyboardEvent, ReactNode } from 'preact/compat';
import style from './draggable.module.css';

interface Props {
  id: string;
  className?: string;
  /** What lifts the item when it is pressed for long: a button that takes the ref and the description. */
  handle(lift: { ref(element: HTMLElement | null): void; 'aria-describedby': string }): ReactNode;
  /** What stands above it and lifts nothing. */
  children?: ReactNode;
}

export function DraggableItem({ id, className = '', handle, children }: Props) {
  const item = useSortable({ id });
  const { transform, transition } = item;
  // Escape puts it back, and must not close the panel around it as well.
  const keepPanel = (event: KeyboardEvent) => {
    if (item.isDragging && event.key === 'Escape') event.preventDefault();
  };
  return (
    <li
      ref={item.setNodeRef}
      className={`${style.item} ${className}`}
      onKeyDown={keepPanel}
      data-lifted={item.isDragging || undefined}
      style={{
        transform: transform ? `translate3d(${transform.x}px, ${transform.y}px, 0)` : undefined,
        transition,
      }}
    >
      <div {...item.listeners}>
        {handle({ ref: item.setActivatorNodeRef, 'aria-describedby': item.attributes['aria-describedby'] })}
      </div>
      {children}
    </li>
  );
}
