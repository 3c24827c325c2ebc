/*
 * Checks the numbers behind the loss chart: the labels and rates of its days, the steps of its
 * axis and the curve of its line.
 */
import { expect, it } from 'vitest';
import { LossStatisticItemModel } from '../model/loss_statistic_detail';
import { chartDays, scaleOf } from './chart_days';
import { smoothPath } from './smooth_path';

it('names days shortly, and takes a rate that is no number as 0', () => {
  const days = [
    ['2026-05-01', '12.5%'],
    ['2026-05-02', '3'],
    ['五一', '-'],
    [null, null],
  ].map(([recordDate, lossRate]) => new LossStatisticItemModel({ recordDate, lossRate }));
  expect(chartDays(days).map(({ date, rate }) => [date, rate])).toEqual([
    ['05-01', 12.5],
    ['05-02', 3],
    ['五一', 0],
    ['', 0],
  ]);
});

it.each([
  [-2, [1, 0.8, 0.6, 0.4, 0.2, 0]],
  [0, [1, 0.8, 0.6, 0.4, 0.2, 0]],
  [0.07, [0.08, 0.06, 0.04, 0.02, 0]],
  [3.4, [4, 3, 2, 1, 0]],
  [5, [5, 4, 3, 2, 1, 0]],
  [100, [100, 80, 60, 40, 20, 0]],
])('up to %s% the axis shows %o', (rate, scale) => {
  expect(scaleOf([{ date: '', rate }])).toEqual(scale);
});

it('a smooth line never leaves the range of the values beside it', () => {
  const values = [1, 0, 0, 5, 4, 0, 3];
  const curves = smoothPath(values)
    .split('C')
    .slice(1)
    .map((curve) => curve.split(' ').map(Number));
  // Each curve holds two control points and an end point as x y pairs, so the second and fourth
  // numbers are the control heights.
  for (const [index, [, leaving, , arriving, x, y]] of curves.entries()) {
    const sides = [values[index], values[index + 1]] as number[];
    expect([x, y]).toEqual([index + 1, values[index + 1]]);
    for (const height of [leaving, arriving]) {
      expect(height).toBeGreaterThanOrEqual(Math.min(...sides) - 1e-9);
      expect(height).toBeLessThanOrEqual(Math.max(...sides) + 1e-9);
    }
  }
});
