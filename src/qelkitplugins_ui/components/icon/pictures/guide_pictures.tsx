import type { Picture } from './picture';

/** An arrow whose tip is in the corner that it is named after. */
const arrow = (transform?: string): Picture => ({
  width: 30,
  height: 70,
  drawing: () => (
    <g transform={transform} fill="none" stroke="#fff" strokeWidth="2" strokeLinecap="round">
      <path d="M17 67C27 45 22 19 5 5" strokeDasharray="5 5" />
      <path d="M4.5 15.5L4 4l11.5 1.5" strokeLinejoin="round" />
    </g>
  ),
});

export const guidePictures = {
  guide_arrow_up_left: arrow(),
  guide_arrow_up_right: arrow('matrix(-1 0 0 1 30 0)'),
  guide_arrow_down_left: arrow('matrix(1 0 0 -1 0 70)'),
  guide_arrow_down_right: arrow('matrix(-1 0 0 -1 30 70)'),
} satisfies Record<string, Picture>;
