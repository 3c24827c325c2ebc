import { Bubble, type Side } from '@/qelkitplugins_ui';
import { type Anchor, type LayerView, openLayer } from '@/toolkit/page_container';

export type PopoverDirection = Side;

interface Options {
  /** The side of the anchor where it opens if there is room, else opposite; beside a wide anchor, below or above it. */
  direction?: PopoverDirection;
  /** Takes the limits' place; the height counts only with it. */
  width?: number;
  height?: number;
  /** Default: at most half the screen's height, each way. */
  constraints?: { minWidth?: number; maxWidth?: number; minHeight?: number; maxHeight?: number };
  arrowWidth?: number;
  arrowHeight?: number;
  /** Moves the point that it stands beside and aims at. */
  arrowDxOffset?: number;
  arrowDyOffset?: number;
  radius?: number;
  backgroundColor?: string;
  barrierColor?: string;
  shadow?: string;
}

/** Where it stands when there is no room on the side asked for. */
const others = {
  top: ['bottom'],
  bottom: ['top'],
  left: ['right', 'bottom', 'top'],
  right: ['left', 'bottom', 'top'],
} as const;

/**
 * Shows content in a bubble that points at its anchor. Resolves with what the content closes it with; null when
 * it was tapped away.
 *
 *     const unit = await showPopover<Unit>(cell, (popover) => <Units onChoose={popover.close} />, { width: 240 });
 */
export async function showPopover<Result>(
  anchor: Anchor,
  view: LayerView<Result>,
  options: Options = {},
): Promise<Result | null> {
  const { direction = 'bottom', arrowWidth = 24, arrowHeight = 12 } = options;
  const { barrierColor = 'rgba(0, 0, 0, 0.45)' } = options;
  const { maxWidth, maxHeight, ...size } = sizeOf(options);
  const popover = openLayer<Result>(
    anchor,
    { kind: 'modal', barrier: 'dimmed', barrierColor, leaving: 150 },
    (self) => (
      <Bubble
        anchor={anchor}
        place={{
          sides: [direction, ...others[direction]],
          aside: { x: options.arrowDxOffset, y: options.arrowDyOffset },
          edge: 10,
          clearance: arrowHeight,
          maxWidth,
          maxHeight,
        }}
        arrow={{ width: arrowWidth, height: arrowHeight }}
        color={options.backgroundColor ?? '#ffffff'}
        radius={options.radius}
        shadow={options.shadow ?? '0 0 24px rgba(0, 0, 0, 0.12)'}
        size={size}
      >
        {view(self)}
      </Bubble>
    ),
  );
  return (await popover.closed) ?? null;
}

function sizeOf({ width, height, constraints }: Options) {
  if (width !== undefined) return { ...constraints, width, height };
  return constraints ?? { maxWidth: innerHeight / 2, maxHeight: innerHeight / 2 };
}
