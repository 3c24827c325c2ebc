/*
 * Draws small pictures of devices as inline SVG. A kind picks its drawing function from a table
 * keyed by `DeviceKind`, so a kind added to the union does not compile until it has a drawing. The
 * chosen function is called on each render, and its shapes go into one shared frame of 120 by 108
 * units. The height follows from the width in that proportion: a width of 60 gives 54.
 */
import type { ReactNode } from 'preact/compat';

export type DeviceKind = 'receipt' | 'label' | 'network' | 'bluetooth' | 'scale' | 'usb';

/**
 * SVG paints later shapes over earlier ones, so the place of this body within a drawing matters.
 * It begins at y 44: the receipt's paper reaches down to 54 and is drawn first, so its lower end
 * disappears behind the body.
 */
const Printer = () => (
  <>
    <rect x="18" y="44" width="84" height="44" rx="8" fill="#4b5563" />
    <rect x="26" y="52" width="68" height="6" rx="3" fill="#1f2937" />
    <circle cx="88" cy="74" r="4" fill="#11ad26" />
  </>
);

/** Made anew at each drawing: an element that is kept would keep the page that it last stood in. */
const pictures: Record<DeviceKind, () => ReactNode> = {
  receipt: () => (
    <>
      <path d="M34 10h52v44H34z" fill="#fff" stroke="#d1d5db" strokeWidth="2" />
      <path d="M42 22h36M42 31h28M42 40h32" stroke="#9ca3af" strokeWidth="3" />
      <Printer />
    </>
  ),
  label: () => (
    <>
      <rect x="36" y="20" width="48" height="34" rx="4" fill="#fff" stroke="#1989fa" strokeWidth="2" />
      <path d="M44 29h20M44 38h12M70 28v14M74 28v14M78 28v14" stroke="#9ca3af" strokeWidth="3" />
      <Printer />
    </>
  ),
  network: () => (
    <>
      <Printer />
      <path d="M60 88v12M30 100h60" stroke="#1989fa" strokeWidth="4" />
      <path d="M42 32a26 26 0 0 1 36 0M50 39a15 15 0 0 1 20 0" fill="none" stroke="#1989fa" strokeWidth="4" />
    </>
  ),
  bluetooth: () => (
    <>
      <Printer />
      <path d="M50 14l20 16-10 8V6l10 8-20 16" fill="none" stroke="#1989fa" strokeWidth="4" />
    </>
  ),
  scale: () => (
    <>
      <rect x="14" y="40" width="92" height="8" rx="4" fill="#9ca3af" />
      <path d="M24 52h72l8 38H16z" fill="#4b5563" />
      <rect x="42" y="62" width="36" height="16" rx="3" fill="#d1fae5" />
    </>
  ),
  usb: () => (
    <>
      <path d="M44 12h32v30H44z" fill="#fff" stroke="#4b5563" strokeWidth="4" />
      <path d="M52 22v8M68 22v8" stroke="#4b5563" strokeWidth="4" />
      <path d="M36 42h48v34a10 10 0 0 1-10 10H46a10 10 0 0 1-10-10z" fill="#4b5563" />
      <path d="M60 86v18" stroke="#4b5563" strokeWidth="6" />
    </>
  ),
};

/** A drawing that tells devices apart by what they do. It says nothing to a screen reader. */
export const DevicePicture = ({ kind, width }: { kind: DeviceKind; width: number }) => (
  <svg viewBox="0 0 120 108" width={width} height={(width * 108) / 120} aria-hidden="true">
    {pictures[kind]()}
  </svg>
);
