/*
 * Checks the arithmetic of zooming and the two gesture recognizers with plain numbers, without a
 * page or real pointer events. Points, pointer ids and times are passed in by hand, so the limits
 * for distance and time can be met exactly.
 */
import { expect, it } from 'vitest';
import { DoubleTapRecognizer } from './double_tap_recognizer';
import type { Point } from './point';
import { ScaleRecognizer } from './scale_recognizer';
import { ZoomedContent } from './zoomed_content';

const at = (x: number, y = 0): Point => ({ x, y });

it('keeps the held point under the fingers, and no edge of the frame empty', () => {
  const content = new ZoomedContent();
  // One gesture from hold to move, giving scale and offset, rounded because of floating point. The
  // content is shared, so a line below starts from where the one before left it: after [2, -0.25,
  // -1] the middle holds (0.375, 0.75), and moving it to (0.6, 0.7) gives 0.6 - 0.75 = -0.15 and
  // 0.7 - 1.5 = -0.8.
  const zoom = (point: Point, factor: number, to = point) => {
    content.hold(point);
    content.move(to, factor);
    return [content.scale, content.offset.x, content.offset.y].map((value) => Number(value.toFixed(3)));
  };
  expect(zoom(at(0.5, 0.5), 0.2)).toEqual([1, 0, 0]);
  expect(zoom(at(0.5, 0.5), 1, at(0.9, 0.9))).toEqual([1, 0, 0]);
  expect(zoom(at(0.25, 1), 2)).toEqual([2, -0.25, -1]);
  expect(zoom(at(0.5, 0.5), 1, at(0.6, 0.7))).toEqual([2, -0.15, -0.8]);
  expect(zoom(at(0, 0), 1, at(5, -5))).toEqual([2, 0, -1]);
  expect(zoom(at(0.5, 0.5), 1.2)).toEqual([2.4, -0.1, -1.3]);
});

it('starts when the fingers have moved far enough, and again when one comes or goes', () => {
  const told: unknown[] = [];
  const scaling = new ScaleRecognizer({
    onStart: ({ x }) => told.push(`start ${x}`),
    onUpdate: ({ x }, scale) => told.push(`${x} ×${scale}`),
  });
  const heard = () => told.splice(0);
  scaling.down(1, at(0));
  // Exactly 36 is not yet far enough; the limit must be exceeded.
  scaling.move(1, at(36));
  expect(heard()).toEqual([]);
  scaling.move(1, at(40));
  scaling.down(2, at(140));
  expect(heard()).toEqual(['start 40', '40 ×1']);
  // The middle goes from 90 to 140 and the span from 50 to 100, hence ×2.
  scaling.move(2, at(240));
  scaling.up(1);
  expect(heard()).toEqual(['start 140', '140 ×2']);
  // Ten are enough here, since the gesture was already accepted; only lifting the last finger
  // brings the limits back.
  scaling.move(2, at(250));
  expect(heard()).toEqual(['start 250', '250 ×1']);
  scaling.up(2);
  scaling.down(3, at(0));
  scaling.down(4, at(100));
  // Middle and span both grow by 18, within both limits; at 140 the span is 70 / 50 = 1.4.
  scaling.move(4, at(136));
  expect(heard()).toEqual([]);
  scaling.move(4, at(140));
  expect(heard()).toEqual(['start 70', '70 ×1.4']);
});

type Tap = [from: number, time: number, to?: number];

it.each<[string, Tap[], number]>([
  [
    'two quick taps',
    [
      [0, 0],
      [50, 200],
    ],
    1,
  ],
  [
    'four taps',
    [
      [0, 0],
      [0, 100],
      [0, 200],
      [0, 300],
    ],
    2,
  ],
  [
    'a slow second tap',
    [
      [0, 0],
      [0, 400],
    ],
    0,
  ],
  [
    'a slow tap before two quick ones',
    [
      [0, 0],
      [0, 400],
      [0, 500],
    ],
    1,
  ],
  [
    'a second tap elsewhere',
    [
      [0, 0],
      [101, 100],
    ],
    0,
  ],
  [
    'a finger that moves',
    [
      [0, 0],
      [0, 100, 19],
    ],
    0,
  ],
])('%s', (_what, taps, doubleTaps) => {
  const recognizer = new DoubleTapRecognizer();
  // The index serves as pointer id, and a finger lifts 10 ms after it came down, so a second tap
  // may begin up to 310 ms after the first.
  const seen = taps.filter(([from, time, to = from], pointer) => {
    recognizer.down(pointer, at(from), time);
    recognizer.move(pointer, at(to));
    return recognizer.up(pointer, time + 10);
  });
  expect(seen).toHaveLength(doubleTaps);
});
