import type { DndContextProps, UniqueIdentifier } from '@dnd-kit/core';

/** What a screen reader says of the sorting. */
export function spokenTexts(keys: readonly string[]): DndContextProps['accessibility'] {
  const place = (id: UniqueIdentifier | undefined) => `第 ${keys.indexOf(String(id)) + 1} 个位置`;
  return {
    screenReaderInstructions: { draggable: '按空格键拿起，用方向键移动，再按空格键放下，按 Esc 键取消' },
    announcements: {
      // It is over its own place at once, and that is said.
      onDragStart: () => undefined,
      onDragOver: ({ over }) => (over ? `在${place(over.id)}` : undefined),
      onDragEnd: ({ over }) => (over ? `已放到${place(over.id)}` : '已放回原处'),
      onDragCancel: () => '已放回原处',
    },
  };
}
