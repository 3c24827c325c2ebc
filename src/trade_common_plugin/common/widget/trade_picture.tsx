/*
 * Draws small inline SVG pictures by name. Each entry of PICTURES gives shapes for a view box of
 * 24 by 24, which TradePicture scales to the wanted size. The shapes are drawn in currentColor, so
 * the colour set on the svg, or else that of the text around it, reaches them.
 */
import type { ReactNode } from 'preact/compat';

/**
 * Spread on a group, from which the shapes within inherit it.
 */
const line = { fill: 'none', stroke: 'currentColor', strokeWidth: 1.5, strokeLinecap: 'round' } as const;

const STAR = 'M12 2.5l2.9 6 6.6.9-4.8 4.6 1.2 6.5L12 17.4l-5.9 3.1 1.2-6.5L2.5 9.4l6.6-.9z';

/**
 * satisfies checks the entries but keeps their exact keys, from which Props takes the allowed
 * names; a picture added here can be used by name at once.
 */
const PICTURES = {
  /** What lies behind is masked. */
  eye: () => (
    <g {...line}>
      <path d="M2.5 9.5c2.4 3.3 5.6 5 9.5 5s7.1-1.7 9.5-5M5.5 12.7l-1.7 2.2M10 14.4l-.6 2.7M14 14.4l.6 2.7M18.5 12.7l1.7 2.2" />
    </g>
  ),
  copy: () => (
    <g {...line}>
      <rect x="8" y="8" width="12" height="12" rx="2" />
      <path d="M16 4.5H6a2 2 0 0 0-2 2v10" />
    </g>
  ),
  location: () => (
    <g {...line}>
      <path d="M12 21c4.4-4.6 6.6-8.2 6.6-11a6.6 6.6 0 0 0-13.2 0c0 2.8 2.2 6.4 6.6 11z" />
      <circle cx="12" cy="10" r="2.3" />
    </g>
  ),
  // The wheels come after the body and are filled, so that they cover its outline where they
  // overlap.
  courier: () => (
    <g {...line}>
      <path d="M3 6h11v10H3zM14 9.5h4l3 3.2V16h-7" />
      <circle cx="7.5" cy="17" r="1.8" fill="#fff" />
      <circle cx="17" cy="17" r="1.8" fill="#fff" />
    </g>
  ),
  menu: () => (
    <g {...line}>
      <path d="M3 5h18M3 12h18M3 19h18" />
    </g>
  ),
  star: () => <path fill="currentColor" d={STAR} />,
} satisfies Record<string, () => ReactNode>;

interface Props {
  name: keyof typeof PICTURES;
  size: number;
  /** A CSS colour. Default: that of the text. */
  color?: string;
}

/** The small pictures of the order pages. They say nothing to a screen reader. */
export const TradePicture = ({ name, size, color }: Props) => (
  <svg viewBox="0 0 24 24" width={size} height={size} style={{ color, flex: 'none' }} aria-hidden="true">
    {PICTURES[name]()}
  </svg>
);
