import type { ReactNode } from 'preact/compat';

// Functions: the page that draws a constant could never leave the memory.
const drawings = {
  /** A coupon that is worth money. */
  voucher: () => (
    <>
      <path
        fill="#fff1e6"
        stroke="#f56a00"
        d="M4 12h36v7a3.5 3.5 0 0 0 0 7v7H4v-7a3.5 3.5 0 0 0 0-7z"
        strokeWidth="1.5"
      />
      <path
        fill="none"
        stroke="#f56a00"
        d="m18 16 4 5 4-5m-4 5v8m-4-7h8m-8 3.5h8"
        strokeWidth="1.8"
        strokeLinecap="round"
      />
    </>
  ),
  /** A coupon for goods. */
  goods: () => (
    <>
      <path fill="#e5f2ff" stroke="#1989fa" d="M8 16h28v20H8z" strokeWidth="1.5" />
      <path
        fill="none"
        stroke="#1989fa"
        d="M6 12h32v5H6zm16 0v24m0-24c-3-7-11-6-8-1 1 1 5 1 8 1m0 0c3-7 11-6 8-1-1 1-5 1-8 1"
        strokeWidth="1.5"
      />
    </>
  ),
  /** A promo code. */
  code: () => (
    <>
      <rect fill="#e6f8ee" stroke="#07a14b" x="5" y="8" width="34" height="28" rx="3" strokeWidth="1.5" />
      <path
        stroke="#07a14b"
        d="M11 14v16m4-16v16m3-16v16m5-16v16m3-16v16m4-16v16m3-16v16"
        strokeWidth="1.8"
      />
    </>
  ),
} satisfies Record<string, () => ReactNode>;

/** What a coupon is for; it says nothing to a screen reader. */
export const VerifyPicture = ({ name, size = 44 }: { name: keyof typeof drawings; size?: number }) => (
  <svg viewBox="0 0 44 44" width={size} height={size} aria-hidden="true" style={{ flex: 'none' }}>
    {drawings[name]()}
  </svg>
);
