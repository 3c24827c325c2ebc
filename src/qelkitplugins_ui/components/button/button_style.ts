export type KQButtonSize =
  'small' | 'normal' | 'large' | 'large2x' | 'primarySmall' | 'primaryNormal' | 'primaryLarge';

export type KQButtonType = 'fill' | 'ghost' | 'minor' | 'primary' | 'icon' | 'text';

/** `highlight` is the look of a pressed button; its owner chooses between the other two. */
export type KQButtonTypeState = 'normal' | 'highlight' | 'disable';

/** Colours that replace those of the type. A background that is left out leaves the box unfilled. */
export interface KQCustomButtonStyle {
  backgroundColor?: string;
  /** Default: the type's own. */
  highlightBackgroundColor?: string;
  disableBackgroundColor?: string;
  /** Default: the type's own. */
  borderColor?: string;
}

/** The colours of a type in the order normal, highlight, disable. */
interface Look {
  background: readonly [string, string, string];
  border: readonly [string, string, string];
  text: readonly [string, string, string];
}

const blue = '#1989fa';
const pressedBlue = '#1574d4';
const paleBlue = '#e5f2ff';
/** The title of a blue button that is disabled: pale, but the clerk still reads what he cannot do. */
const fadedBlue = '#75b8fc';
const fill = '#f7f7f7';
const veil = 'rgba(0, 0, 0, 0.059)';
const pressedVeil = 'rgba(0, 0, 0, 0.09)';
const line = '#e0e0e0';
const none = 'transparent';
const dark = ['#333', '#333', '#ccc'] as const;

const looks: Record<KQButtonType | 'smallGhost', Look> = {
  fill: {
    background: [blue, pressedBlue, paleBlue],
    border: [blue, pressedBlue, paleBlue],
    text: ['#fff', '#fff', fadedBlue],
  },
  ghost: {
    background: ['#fff', paleBlue, '#fff'],
    border: [blue, blue, paleBlue],
    text: [blue, blue, fadedBlue],
  },
  smallGhost: { background: ['#fff', fill, '#fff'], border: [line, line, line], text: dark },
  minor: { background: [veil, pressedVeil, fill], border: [veil, pressedVeil, fill], text: dark },
  primary: {
    background: [blue, pressedBlue, fill],
    border: [blue, pressedBlue, fill],
    text: ['#fff', '#fff', '#ccc'],
  },
  icon: { background: [none, pressedVeil, none], border: [none, pressedVeil, none], text: dark },
  text: { background: [none, none, none], border: [none, none, none], text: [blue, pressedBlue, '#ccc'] },
};

const states = ['normal', 'highlight', 'disable'] as const;

export function buttonColours(
  type: KQButtonType,
  size: KQButtonSize,
  state: KQButtonTypeState,
  custom?: KQCustomButtonStyle,
) {
  const look = looks[type === 'ghost' && size === 'small' ? 'smallGhost' : type];
  const at = states.indexOf(state);
  const own = { background: look.background[at], border: look.border[at], text: look.text[at] };
  if (!custom || type === 'text') return own;
  const background = {
    normal: custom.backgroundColor ?? none,
    highlight: custom.highlightBackgroundColor ?? own.background,
    disable: custom.disableBackgroundColor ?? none,
  }[state];
  return { ...own, background, border: customBorder(type, state, custom, background) ?? own.border };
}

function customBorder(
  type: KQButtonType,
  state: KQButtonTypeState,
  custom: KQCustomButtonStyle,
  background?: string,
) {
  if (state === 'normal')
    return custom.borderColor ?? (type === 'fill' || type === 'icon' ? background : undefined);
  return type === 'ghost' ? undefined : background;
}
