/** Measures of the arrow, of the text with its button, and of what they keep from each other and the target. */
const arrow = { width: 30, height: 70 };
const panelWidth = 290;
const gap = 7;
const spacing = 16;
/** How far the panel reaches beyond the arrow, which comes out near its corner. */
const corner = 64 - arrow.width / 2;

interface Size {
  width: number;
  height: number;
}

interface Box extends Size {
  left: number;
  top: number;
}

/** In which part of the screen the target is: the arrow and the panel stand on the side of the middle. */
function positionOf(target: Box, screen: Size) {
  const half = target.top + target.height / 2 <= screen.height / 2 ? 'top' : 'bottom';
  const middle = screen.width / 2;
  if (target.left <= middle && middle <= target.left + target.width) return `${half}Center` as const;
  return `${half}${target.left < middle ? 'Left' : 'Right'}` as const;
}

const pictures = {
  topLeft: 'guide_arrow_up_left',
  topCenter: 'guide_arrow_up_left',
  topRight: 'guide_arrow_up_right',
  bottomLeft: 'guide_arrow_down_left',
  bottomCenter: 'guide_arrow_down_left',
  bottomRight: 'guide_arrow_down_right',
} as const;

/** Where the arrow and the panel with the text stand for a target, in pixels from the edges of the screen. */
export function placeGuidance(target: Box, screen: Size) {
  const position = positionOf(target, screen);
  const isTop = position.startsWith('top');
  const end = target.left + target.width;
  const middle = target.left + target.width / 2;
  const before = target.left - gap - arrow.width;
  const [left, panelLeft, align] = {
    Left: [end + gap, end + gap - corner, 'left'] as const,
    Center: [middle - arrow.width / 2, middle - panelWidth / 2, 'center'] as const,
    Right: [before, before + arrow.width + (isTop ? 0 : corner) - panelWidth, 'right'] as const,
  }[position.replace(/top|bottom/, '') as 'Left' | 'Center' | 'Right'];
  const top = isTop ? target.top + target.height + gap : target.top - gap - arrow.height - spacing;
  return {
    arrow: { picture: pictures[position], left, top },
    align,
    panel: {
      left: Math.max(0, Math.min(panelLeft, screen.width - panelWidth)),
      ...(isTop ? { top: top + arrow.height + spacing } : { bottom: screen.height - top + spacing / 2 }),
    },
  };
}
