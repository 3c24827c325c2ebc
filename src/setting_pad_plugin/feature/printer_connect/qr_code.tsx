/*
 * Draws the QR code of a text as one SVG path, with one unit of the view box for each module.
 */
import { encodeQR } from 'qr';

/** A text to scan with a phone. */
export function QrCode({ text, size, label }: { text: string; size: number; label: string }) {
  const modules = encodeQR(text, 'raw');
  // A dark module at x 3, y 0 becomes M3 0h1v1h-1z, a unit square; light ones add nothing.
  const path = modules.flatMap((row, y) => row.flatMap((dark, x) => (dark ? `M${x} ${y}h1v1h-1z` : [])));
  return (
    <svg
      viewBox={`0 0 ${modules.length} ${modules.length}`}
      width={size}
      height={size}
      shapeRendering="crispEdges"
      role="img"
      aria-label={label}
    >
      <path d={path.join('')} />
    </svg>
  );
}
