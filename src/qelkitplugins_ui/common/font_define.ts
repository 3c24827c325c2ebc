/** The text sizes of the kit, in pixels. */
export class MobileThemeFontSize {
  readonly t2 = 10;
  readonly t3 = 12;
  readonly t4 = 13;
  readonly t5 = 14;
  readonly t6 = 15;
  readonly t7 = 16;
  readonly t8 = 17;
  readonly t9 = 18;
  readonly t10 = 20;
  readonly font24 = 24;
  readonly font20 = 20;
  readonly font16 = 16;
  readonly font14 = 14;
  readonly font12 = 12;
}

class FontSizes extends MobileThemeFontSize {
  /** Installs a set of sizes, here and as style-sheet variables. */
  set theme(sizes: MobileThemeFontSize) {
    Object.assign(this, sizes);
    for (const [token, size] of Object.entries(sizes)) {
      document.documentElement.style.setProperty(`--kq-${token}`, `${size}px`);
    }
  }
}

/** Text sizes for code; style sheets use the same names as variables: `font-size: var(--kq-t5)`. */
export const KQFontSize = new FontSizes();

/** Text weights; in style sheets `var(--kq-medium)` and so on. `weightMedium` is another name of `semibold`. */
export const KQFontWeight = {
  regular: 400,
  weightRegular: 400,
  medium: 500,
  semibold: 600,
  weightMedium: 600,
} as const;
