import { type RefObject, useLayoutEffect } from 'preact/compat';
import { tellStatusBar } from '@/toolkit/page_container';

/** The bars on the screen and under it, the top one last: whether each wants light icons. */
let bars: ReadonlyArray<{ isDark: boolean }> = [];
let told = false;

function change(next: typeof bars) {
  bars = next;
  const { isDark = false } = bars[bars.length - 1] ?? {};
  if (isDark === told) return;
  told = isDark;
  tellStatusBar({ lightIcons: isDark });
}

/** Over a dark bar the system's clock and battery are drawn in white. */
export function useStatusBarIcons(bar: RefObject<HTMLElement | null>, backgroundColor: string | undefined) {
  useLayoutEffect(() => {
    const own = {
      isDark: !!backgroundColor && isDark(getComputedStyle(bar.current as Element).backgroundColor),
    };
    change([...bars, own]);
    return () => change(bars.filter((other) => other !== own));
  }, [bar, backgroundColor]);
}

/** By relative luminance; what shines through is taken for white. */
function isDark(colour: string) {
  const [red = 0, green = 0, blue = 0, alpha = 1] = (colour.match(/[\d.]+/g) ?? []).map(Number);
  const [r, g, b] = [red, green, blue].map((part) => {
    const share = (part / 255) * alpha + 1 - alpha;
    return share <= 0.03928 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4;
  }) as [number, number, number];
  return 0.2126 * r + 0.7152 * g + 0.0722 * b < 0.179;
}
