/*
 * Builds the pictures for empty states as SVG nodes, each on a 160 by 160 square. onGround takes a
 * drawing and puts it into common scenery; the Picture that comes out draws everything anew at
 * each call. The coordinates are in the units of that square, and what is drawn later covers what
 * came before.
 */
import type { ReactNode } from 'preact/compat';
import type { Picture } from './picture';

/**
 * The ground and the dots come before the drawing, so it stands in front of them. Its strokes
 * inherit the round caps and joins from the outer group.
 */
const onGround = (drawing: () => ReactNode): Picture => ({
  width: 160,
  height: 160,
  drawing: () => (
    <g strokeLinecap="round" strokeLinejoin="round">
      <ellipse cx="80" cy="130" rx="56" ry="7" fill="#f0f2f5" />
      <g fill="#dfe4ea">
        <circle cx="30" cy="62" r="3" />
        <circle cx="130" cy="44" r="4" />
        <circle cx="137" cy="84" r="2.5" />
      </g>
      {drawing()}
    </g>
  ),
});

/**
 * Spans x 46 to 112 and y 34 to 130, so it ends at the middle of the ground's ellipse. The outline
 * cuts off the corner between (96, 34) and (112, 50), and the second path fills the fold there.
 */
const sheet = () => (
  <>
    <path d="M50 34h46l16 16v76a4 4 0 0 1-4 4H50a4 4 0 0 1-4-4V38a4 4 0 0 1 4-4z" fill="#eef2f7" />
    <path d="M96 34l16 16H100a4 4 0 0 1-4-4z" fill="#cfd8e3" />
  </>
);

/** What stands where there is nothing to show. */
export const emptyPictures = {
  data: onGround(() => (
    <>
      {sheet()}
      <g fill="none" stroke="#cfd8e3" strokeWidth="4">
        <path d="M58 56h24M58 68h42" />
      </g>
      <path d="M58 116V100h10v16zM74 116V86h10v30zM90 116V94h10v22z" fill="#b9d9fb" />
    </>
  )),
  goods: onGround(() => (
    <>
      <path d="M42 70h76v54a4 4 0 0 1-4 4H46a4 4 0 0 1-4-4z" fill="#eef2f7" />
      <path d="M80 70h38v54a4 4 0 0 1-4 4H80z" fill="#e3e9f0" />
      <path d="M42 70l-12-16 38-12 12 16z" fill="#cfd8e3" />
      <path d="M118 70l12-16-38-12-12 16z" fill="#dbe2ea" />
      <path d="M42 70l38-12 38 12z" fill="#bac6d4" />
      <path d="M54 108h16M54 116h10" fill="none" stroke="#b9d9fb" strokeWidth="4" />
    </>
  )),
  search: onGround(() => (
    <>
      {sheet()}
      <path d="M58 56h24M58 68h42M58 80h20" fill="none" stroke="#cfd8e3" strokeWidth="4" />
      <path d="M111 113l14 14" fill="none" stroke="#9cc8f7" strokeWidth="8" />
      <circle cx="97" cy="99" r="19" fill="#fff" stroke="#b9d9fb" strokeWidth="6" />
    </>
  )),
  other: onGround(() => (
    <>
      <path d="M52 52h56l16 40v32a4 4 0 0 1-4 4H40a4 4 0 0 1-4-4V92z" fill="#e3e9f0" />
      <path d="M58 60h44l12 32H46z" fill="#cfd8e3" />
      <path
        d="M36 92h26a4 4 0 0 1 4 4a6 6 0 0 0 6 6h16a6 6 0 0 0 6-6a4 4 0 0 1 4-4h26v32a4 4 0 0 1-4 4H40a4 4 0 0 1-4-4z"
        fill="#eef2f7"
      />
      <path d="M80 22v12M56 28l6 9M104 28l-6 9" fill="none" stroke="#b9d9fb" strokeWidth="4" />
    </>
  )),
} satisfies Record<string, Picture>;
