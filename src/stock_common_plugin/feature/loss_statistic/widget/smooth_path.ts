/**
 * The SVG path of a smooth line through values that stand one apart. It rises and falls only where they do, so that it
 * never dips below zero between two days without losses.
 */
export function smoothPath(values: readonly number[]): string {
  const rise = (index: number) => (values[index + 1] as number) - (values[index] as number);
  const inner = (index: number) => {
    const [before, after] = [rise(index - 1), rise(index)];
    if (before * after <= 0) return 0;
    const steepest = Math.min(Math.abs(before), Math.abs(after), Math.abs(before + after) / 4);
    return Math.sign(after) * 2 * steepest;
  };
  const last = values.length - 1;
  const slope = (index: number) => {
    if (index === 0) return (3 * rise(0) - inner(1)) / 2;
    return index === last ? (3 * rise(last - 1) - inner(last - 1)) / 2 : inner(index);
  };
  const curves = values.slice(1).map((value, index) => {
    const [from, x] = [values[index] as number, index + 1];
    const leaving = `${index + 1 / 3} ${from + slope(index) / 3}`;
    const arriving = `${x - 1 / 3} ${value - slope(x) / 3}`;
    return `C${leaving} ${arriving} ${x} ${value}`;
  });
  return `M0 ${values[0]}${curves.join('')}`;
}
