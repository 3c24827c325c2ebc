/*
 * Holds the drawings of controls, each with the size in whose coordinates its paths are written.
 * `KQPicture` makes the `svg` element from that size and calls `drawing` for what goes inside.
 */
import type { Picture } from './picture';

/**
 * SVG fills shapes with black by default, hence the `none`. Spread it first, so that a `fill`
 * after it wins, as in `shiftKey`.
 */
const round = { fill: 'none', strokeLinecap: 'round', strokeLinejoin: 'round' } as const;

const checkTick = (colour: string): Picture => ({
  width: 12,
  height: 9,
  drawing: () => <path {...round} stroke={colour} strokeWidth="1.8" d="M1.2 4.6l3.2 3.2 6.4-6.6" />,
});

const toastMark = (mark: string): Picture => ({
  width: 32,
  height: 32,
  drawing: () => (
    <g {...round} stroke="#fff" strokeWidth="2">
      <circle cx="16" cy="16" r="13" />
      <path d={mark} />
    </g>
  ),
});

const shiftKey = (fill: string): Picture => ({
  width: 40,
  height: 40,
  drawing: () => (
    <path {...round} fill={fill} stroke="#333" strokeWidth="2" d="M20 10l10 10.5h-5.5V30h-9v-9.5H10z" />
  ),
});

/**
 * Has no stroke of its own: the group around it sets colour and width.
 */
const deleteKey = () => (
  <>
    <path d="M9.2 1.5H24a1.5 1.5 0 0 1 1.5 1.5v12a1.5 1.5 0 0 1-1.5 1.5H9.2L2 9z" />
    <path d="M12.5 6l6 6M18.5 6l-6 6" />
  </>
);

export const controlPictures = {
  checkbox_nike_enabled: checkTick('#fff'),
  checkbox_nike_disabled: checkTick('#999'),
  checkbox_selected_normal_v3: {
    width: 24,
    height: 24,
    drawing: () => (
      <>
        <circle cx="12" cy="12" r="10" fill="#1989fa" />
        <path {...round} stroke="#fff" strokeWidth="2" d="M7 12.2l3.5 3.5 6.5-7" />
      </>
    ),
  },
  checkbox_unselected_normal_v3: {
    width: 24,
    height: 24,
    // Radius 9.5 plus half of the default stroke width of 1 reaches 10, the radius of the selected
    // disc, so both states look equally large.
    drawing: () => <circle cx="12" cy="12" r="9.5" fill="#fff" stroke="#ccc" />,
  },
  toast_success: toastMark('M10 16.6l4.2 4.2 8-8.8'),
  toast_error: toastMark('M11.5 11.5l9 9M20.5 11.5l-9 9'),
  refresh_down_arrow: {
    width: 20,
    height: 20,
    drawing: () => (
      <path {...round} stroke="#999" strokeWidth="1.5" d="M10 3.5v13M4.8 11.3l5.2 5.2 5.2-5.2" />
    ),
  },
  key_delete: {
    width: 40,
    height: 40,
    // Centres the shape, drawn for 27 by 18, in the 40 by 40 key: 6.5 + 13.5 = 20 and 11 + 9 = 20.
    drawing: () => (
      <g {...round} stroke="#333" strokeWidth="2" transform="translate(6.5 11)">
        {deleteKey()}
      </g>
    ),
  },
  key_uppercase: shiftKey('#333'),
  key_lowercase: shiftKey('none'),
  input_delete: {
    width: 27,
    height: 18,
    drawing: () => (
      <g {...round} stroke="#333" strokeWidth="1.6">
        {deleteKey()}
      </g>
    ),
  },
} satisfies Record<string, Picture>;
